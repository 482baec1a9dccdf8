import { makeAutoObservable } from 'mobx';
import {
  ANDROID_PUBLIC_DOWNLOAD_AUDIO_OPEN_DOCUMENT_ARG,
  extensionOf,
  generateUID,
  getFileName,
  getMediaDuration,
  getSourceFormat,
  openAlbum,
  openDocumentDir,
  unlink,
} from '@/media';
import { AppConfig } from '@/services/AppConfig';
import { quietly } from '@/services/quietly';
import { unixSeconds } from '@/services/unixSeconds';
import {
  type DownloadRecord,
  type DownloadStatus,
  isFinished,
  recordOf,
} from '../model/DownloadRecord';
import type {
  DownloadPlugin,
  DownloadTaskOptions,
  MediaKind,
  SaveTo,
} from '../model/DownloadTaskOptions';
import { writeRecord } from '../model/storedRecords';
import { clearTaskFiles, isWorkFile } from '../model/workFolder';
import { type ChangedFile, changeMD5 } from './changeMD5';
import type { RunningTask } from './RunningTask';
import { TaskRun } from './TaskRun';

/** Time without progress after which a download no longer shows its speed. */
const STALLED_MS = 3000;

let lastAsked: Promise<unknown> = Promise.resolve();

/**
 * Reads the duration in seconds. Calls are queued, because hundreds of tasks can be created at
 * once.
 */
function askDuration(uri: string): Promise<number> {
  const asked = lastAsked.then(() => getMediaDuration(uri));
  lastAsked = asked.catch(() => {});
  return asked;
}

/** Fields that are not observable, because no view depends on their changes. */
// biome-ignore format: a plain list
const unobserved = {
  uid: false, createTime: false, title: false, type: false, saveType: false, saveTo: false,
  uri: false, headers: false, poster: false, plugins: false, needMergedAudioUri: false,
  audioHeaders: false, format: false, filePath: false, savingPath: false,
  isPlaylist: false, run: false, runs: false, stalled: false,
} as const;

/** A single download, from its URL to the saved file. */
export class DownloadTaskStore implements RunningTask {
  readonly uid: string;
  /** Unix time in seconds; of a saved file, when it was saved last. */
  createTime: number;
  readonly title: string;
  readonly type: MediaKind;
  readonly saveType: MediaKind;
  readonly saveTo: SaveTo;
  readonly uri: string;
  headers?: Record<string, string>;
  readonly poster?: string;
  readonly plugins?: DownloadPlugin[];
  readonly needMergedAudioUri?: string;
  audioHeaders?: Record<string, string>;
  readonly isPlaylist: boolean;
  format: string;
  /** The app's own copy; the saved file is a separate one. */
  filePath?: string;
  savingPath?: string;

  /** The engine's task id; empty before the download starts. */
  taskId: string;
  /** Seconds. */
  duration?: number;
  saveFormat: string;
  /** Bytes. */
  size: number;
  /** From 0 to 1. */
  progress: number;
  /** Bytes per second. */
  speed = 0;
  status: DownloadStatus;
  errorMessage: string;
  /** Problems of a successful task. */
  warningMessage = '';
  /** Describes the current step in more detail than `status`. */
  statusHint = '';
  isMD5Unchanged: boolean;
  hasRecording: boolean;

  /** Set when its record is deleted; views may still refer to it. */
  isRemoved = false;
  private run?: TaskRun;
  private runs = 0;
  private stalled?: ReturnType<typeof setTimeout>;

  constructor(source: DownloadTaskOptions & Partial<DownloadRecord>) {
    const { uri, type } = source;
    this.uid = source.uid ?? generateUID();
    this.createTime = source.createTime ?? unixSeconds();
    this.title = source.title ?? '';
    this.type = type;
    this.saveType = source.saveType ?? type;
    this.saveTo = source.saveTo ?? 'album';
    this.uri = uri;
    this.headers = source.headers;
    this.poster = source.poster;
    this.needMergedAudioUri = source.needMergedAudioUri;
    this.audioHeaders = source.audioHeaders;
    this.duration = source.duration;
    this.format = source.format ?? source.sourceFormat ?? getSourceFormat(uri, type);
    this.filePath = source.filePath;
    this.savingPath = source.savingPath;
    this.taskId = source.taskId ?? '';
    this.saveFormat = source.saveFormat ?? this.format;
    this.size = source.size ?? 0;
    this.progress = source.progress ?? 0;
    this.status = source.status ?? 'pending';
    this.errorMessage = source.errorMessage ?? '';
    this.isMD5Unchanged = source.isMD5Unchanged ?? false;
    this.hasRecording = source.hasRecording ?? false;
    this.plugins = this.withMerge(source.plugins);
    // Stored separately, because `format` changes once the playlist is converted.
    this.isPlaylist =
      source.isPlaylist ||
      [this.format, this.saveFormat].includes('m3u8') ||
      /\.m3u8([?#]|$)/i.test(uri);
    makeAutoObservable<DownloadTaskStore, 'run' | 'runs' | 'stalled'>(this, unobserved, {
      autoBind: true,
    });
    // Not for hundreds of paused tasks at the start of the app.
    if (this.status === 'pending') this.findDuration();
  }

  get progressVisible(): boolean {
    return this.status === 'pending' || this.isInProgress;
  }

  get footerVisible(): boolean {
    return this.status !== 'pending';
  }

  get isInProgress(): boolean {
    return this.status !== 'pending' && !isFinished(this);
  }

  get footerShareVisible(): boolean {
    return this.status !== 'failed' && !this.isInProgress;
  }

  get sizeVisible(): boolean {
    return !['pending', 'failed', 'transcoding'].includes(this.status) && this.size > 0;
  }

  get openFileDirDescription(): string {
    if (this.plugins?.includes('modifyMD5') && !this.isMD5Unchanged) return '下载成功 MD5已修改';
    const isFile = this.saveTo === 'document' || this.saveType === 'audio';
    return `下载成功 去${isFile ? '文件' : '相册'}查看`;
  }

  get fetchingStatus(): DownloadStatus {
    return this.isPlaylist ? 'transcoding' : 'downloading';
  }

  isM3u8Download(): boolean {
    return this.isPlaylist;
  }

  /** Resolves when the task has completed, failed or been cancelled. */
  async start(): Promise<void> {
    if (this.isRemoved) return;
    const before = this.run?.end();
    this.runs += 1;
    this.run = new TaskRun(this, this.runs > 1 ? `${this.uid}_run_${this.runs}` : this.uid);
    await this.run.start(before);
  }

  /** Pauses a download. Other steps, like a conversion, cannot be paused. */
  pause(): void {
    if (this.status !== this.fetchingStatus || !this.run?.isFetching) return;
    this.status = 'paused';
    this.run.pause();
  }

  /** Continues a paused download, or starts a new attempt. */
  resume(): void {
    // The download may have ended while the task was waiting.
    if (this.status !== 'paused' && this.status !== 'pending') return;
    if (this.run?.isFetching) {
      this.status = this.fetchingStatus;
      this.run.resume();
    } else quietly(this.restart());
  }

  async restart(): Promise<void> {
    if (this.status !== 'pending') this.findDuration();
    this.forgetAttempt();
    await this.start();
  }

  /**
   * Puts the task into the status "pending". A paused download keeps its progress. The given
   * headers replace the stored ones, which have no credentials.
   */
  enqueue({
    headers = this.headers,
    audioHeaders = this.audioHeaders,
  }: Partial<DownloadTaskOptions> = {}): void {
    if (!this.run?.isFetching) this.forgetAttempt();
    this.headers = headers;
    this.audioHeaders = audioHeaders;
    this.status = 'pending';
    this.findDuration();
  }

  /** Ends a paused download, so that its files can be deleted. `resume` then starts it again. */
  async release(): Promise<void> {
    this.progress = 0;
    await this.run?.end();
  }

  /** Cancels the task and deletes its files. The caller has to remove the record. */
  async remove(): Promise<void> {
    this.isRemoved = true;
    await this.run?.end();
    await clearTaskFiles(this.uid);
    if (this.filePath) await unlink(this.filePath);
  }

  async openFileDir(): Promise<void> {
    if (this.saveType === 'audio') {
      await openDocumentDir(ANDROID_PUBLIC_DOWNLOAD_AUDIO_OPEN_DOCUMENT_ARG);
    } else if (this.saveTo === 'document') {
      await openDocumentDir(getFileName(AppConfig.DocumentDir));
    } else await openAlbum();
  }

  /** Saves a copy with a new MD5, and keeps the task's own file. */
  modifyMD5(): Promise<ChangedFile> {
    const { filePath, saveType, saveTo } = this;
    return changeMD5({ filePath, saveType, saveTo });
  }

  complete(filePath: string, warningMessage: string): void {
    const before = this.filePath;
    if (before && before !== filePath && isWorkFile(before)) quietly(unlink(before));
    this.filePath = filePath;
    // A step may have changed the format.
    this.saveFormat = extensionOf(filePath).slice(1) || this.saveFormat;
    this.warningMessage = warningMessage;
    this.hasRecording = false;
    this.savingPath = undefined;
    // Not rounded, because many pictures can be saved within a second.
    this.createTime = Date.now() / 1000;
    this.status = 'completed';
    // At once; otherwise, a restart would save the file again.
    writeRecord(recordOf(this));
  }

  fail(errorMessage: string): void {
    this.errorMessage = errorMessage;
    this.statusHint = '';
    this.status = 'failed';
  }

  /** Called when a playlist was converted to a video. */
  becomeMp4(): void {
    this.format = 'mp4';
    this.saveFormat = 'mp4';
    this.progress = 1;
  }

  setTaskId(taskId: string): void {
    this.taskId = taskId;
  }

  setDuration(seconds: number): void {
    this.duration = seconds;
  }

  setSize(bytes: number): void {
    this.size = bytes;
  }

  setProgress(progress: number): void {
    this.progress = progress;
  }

  /** Without a connection, no event tells that nothing arrives. */
  setSpeed(speed: number): void {
    this.speed = Math.round(speed);
    clearTimeout(this.stalled);
    if (speed > 0) this.stalled = setTimeout(this.setSpeed, STALLED_MS, 0);
  }

  setStatus(status: DownloadStatus): void {
    this.status = status;
  }

  setStatusHint(hint: string): void {
    this.statusHint = hint;
  }

  setHasRecording(hasRecording: boolean): void {
    this.hasRecording = hasRecording;
  }

  setSavingPath(filePath: string): void {
    this.savingPath = filePath;
    writeRecord(recordOf(this));
  }

  setMD5Unchanged(isUnchanged: boolean): void {
    this.isMD5Unchanged = isUnchanged;
  }

  private forgetAttempt(): void {
    this.taskId = '';
    this.progress = 0;
    this.speed = 0;
    this.errorMessage = '';
    this.warningMessage = '';
    this.statusHint = '';
  }

  /** Merges a separate sound first, even if the list of steps does not contain that. */
  private withMerge(plugins?: DownloadPlugin[]): DownloadPlugin[] | undefined {
    const isMissing = this.needMergedAudioUri && !plugins?.includes('videoMergeAudio');
    return plugins && isMissing && !isFinished(this) ? ['videoMergeAudio', ...plugins] : plugins;
  }

  /** That of a playlist is only known after its conversion. */
  private findDuration(): void {
    if (!this.duration && this.type !== 'image' && !this.isPlaylist)
      quietly(askDuration(this.uri).then(this.setDuration));
  }
}
