import type { DownloadTaskOptions, MediaKind, SaveTo } from './DownloadTaskOptions';
import { withoutIdentity } from './headers';

export type DownloadStatus =
  | 'pending'
  | 'downloading'
  /** A playlist is being fetched and made into one video. */
  | 'transcoding'
  | 'md5ing'
  | 'converting'
  | 'merging'
  | 'paused'
  | 'completed'
  | 'failed';

export const isFinished = ({ status }: { status: DownloadStatus }): boolean =>
  status === 'completed' || status === 'failed';

/** A task as it is stored. */
export interface DownloadRecord extends DownloadTaskOptions {
  uid: string;
  /** The engine's id; "-1" without one. */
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
  /** Seconds since 1970. */
  createTime: number;
  filePath?: string;
  errorMessage?: string;
  isPlaylist?: boolean;
  isMD5Unchanged?: boolean;
}

/** Headers that servers of media demand are needed for another try. */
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
  errorMessage: task.errorMessage || undefined,
  plugins: task.plugins,
  headers: headersToStore(task),
  isPlaylist: task.isPlaylist || undefined,
  isMD5Unchanged: task.isMD5Unchanged || undefined,
});

/** What a stored task comes back as: nothing runs any more after a start of the app. */
export function revive(record: DownloadRecord): DownloadRecord {
  if (!isFinished(record)) return { ...record, taskId: '', status: 'paused' };
  return { ...record, taskId: record.taskId === '-1' ? '' : record.taskId };
}
