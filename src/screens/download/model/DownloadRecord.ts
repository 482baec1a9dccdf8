import { withoutIdentity } from '@/services/downloadHeaders';
import type { DownloadTaskOptions, MediaKind, SaveTo } from './DownloadTaskOptions';
import { withoutLogin } from './withoutLogin';

export type DownloadStatus =
  | 'pending'
  | 'downloading'
  /** Downloading a playlist and converting it to one video. */
  | 'transcoding'
  | 'md5ing'
  | 'converting'
  | 'merging'
  | 'paused'
  | 'completed'
  | 'failed';

/** Statuses that count towards the limit of simultaneous downloads. */
export const RUNNING_STATUSES: readonly DownloadStatus[] = [
  'downloading',
  'transcoding',
  'md5ing',
  'converting',
  'merging',
];

export const isFinished = ({ status }: { status: DownloadStatus }): boolean =>
  status === 'completed' || status === 'failed';

/** A task in the storage. */
export interface DownloadRecord extends DownloadTaskOptions {
  uid: string;
  /** The engine's task id, or "-1". */
  taskId: string;
  title: string;
  saveType: MediaKind;
  format: string;
  saveFormat: string;
  saveTo: SaveTo;
  /** Bytes. */
  size: number;
  progress: number;
  status: DownloadStatus;
  /** Unix time in seconds. */
  createTime: number;
  filePath?: string;
  /** The finished file while it is being saved; if the app ends then, it may be saved already. */
  savingPath?: string;
  errorMessage?: string;
  isPlaylist?: boolean;
  isMD5Unchanged?: boolean;
  /** Parts of a broadcast wait in the work folder, and exist nowhere else. */
  hasRecording?: boolean;
}

/** Keeps the headers that a retry requires, but no credentials. */
function headersToStore({ headers }: DownloadRecord): Record<string, string> | undefined {
  const kept = withoutIdentity(headers);
  return Object.keys(kept).length ? kept : undefined;
}

export const recordOf = (task: DownloadRecord): DownloadRecord => ({
  uid: task.uid,
  taskId: task.taskId || '-1',
  title: task.title,
  type: task.type,
  saveType: task.saveType,
  uri: task.uri,
  needMergedAudioUri: task.needMergedAudioUri,
  poster: task.poster,
  format: task.format,
  saveFormat: task.saveFormat,
  duration: task.duration,
  saveTo: task.saveTo,
  size: task.size,
  progress: task.status === 'completed' ? 1 : 0,
  status: task.status,
  createTime: task.createTime,
  filePath: task.filePath,
  savingPath: task.savingPath,
  errorMessage: task.errorMessage || undefined,
  plugins: task.plugins,
  headers: headersToStore(task),
  isPlaylist: task.isPlaylist || undefined,
  isMD5Unchanged: task.isMD5Unchanged || undefined,
  hasRecording: task.hasRecording || undefined,
});

/** Restores a task after a restart. Unfinished tasks are paused. */
export function restoreRecord(stored: DownloadRecord): DownloadRecord {
  const record = withoutLogin(stored);
  if (!isFinished(record)) return { ...record, taskId: '', status: 'paused' };
  return { ...record, taskId: record.taskId === '-1' ? '' : record.taskId };
}
