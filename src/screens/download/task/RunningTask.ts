import type { DownloadRecord, DownloadStatus } from '../model/DownloadRecord';

type Facts = Pick<
  DownloadRecord,
  | 'uid'
  | 'taskId'
  | 'title'
  | 'uri'
  | 'headers'
  | 'format'
  | 'poster'
  | 'plugins'
  | 'needMergedAudioUri'
  | 'videoCodec'
  | 'saveType'
  | 'saveTo'
  | 'duration'
  | 'size'
  | 'status'
>;

/** A task as its run sees it: what is to be done, and where to report. It cannot start or end itself. */
export interface RunningTask extends Readonly<Facts> {
  audioCodec?: string;
  /** The status that it has while its file is on its way. */
  readonly fetchingStatus: DownloadStatus;
  isM3u8Download(): boolean;
  setTaskId(taskId: string): void;
  setDuration(seconds: number): void;
  setSize(bytes: number): void;
  setProgress(progress: number): void;
  setSpeed(speed: number): void;
  setStatus(status: DownloadStatus): void;
  setStatusHint(hint: string): void;
  setMD5Unchanged(isUnchanged: boolean): void;
  becomeMp4(): void;
  complete(filePath: string, warningMessage: string): void;
  fail(errorMessage: string): void;
}

/** A run as the steps after its download see it. */
export interface StepContext {
  readonly task: RunningTask;
  /** Nothing that is still done concerns the task any more. */
  readonly isOver: boolean;
  setMergeAudioDownloadTask(cancel: () => void): void;
  clearMergeAudioDownloadTask(): void;
}
