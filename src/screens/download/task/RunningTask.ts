import type { DownloadRecord, DownloadStatus } from '../model/DownloadRecord';

type Facts = Pick<
  DownloadRecord,
  | 'uid'
  | 'taskId'
  | 'title'
  | 'type'
  | 'uri'
  | 'headers'
  | 'format'
  | 'poster'
  | 'plugins'
  | 'needMergedAudioUri'
  | 'audioHeaders'
  | 'saveType'
  | 'saveTo'
  | 'duration'
  | 'size'
  | 'status'
  | 'filePath'
  | 'savingPath'
  | 'hasRecording'
>;

/** The part of a task that `TaskRun` uses: its data, and methods to report progress. */
export interface RunningTask extends Readonly<Facts> {
  /** Status while the file is downloading. */
  readonly fetchingStatus: DownloadStatus;
  isM3u8Download(): boolean;
  setTaskId(taskId: string): void;
  setDuration(seconds: number): void;
  setSize(bytes: number): void;
  setProgress(progress: number): void;
  setSpeed(speed: number): void;
  setStatus(status: DownloadStatus): void;
  setStatusHint(hint: string): void;
  setHasRecording(hasRecording: boolean): void;
  setSavingPath(filePath: string): void;
  setMD5Unchanged(isUnchanged: boolean): void;
  becomeMp4(): void;
  complete(filePath: string, warningMessage: string): void;
  fail(errorMessage: string): void;
}

/** The part of a `TaskRun` that the steps after the download use. */
export interface StepContext {
  readonly task: RunningTask;
  /** Every step passes it on. Once it is aborted, steps must not change the task. */
  readonly signal: AbortSignal;
}
