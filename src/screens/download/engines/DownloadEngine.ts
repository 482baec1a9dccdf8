import type { DownloadSource } from '@/platform/contracts/FileSystem';

export interface DownloadBegin {
  taskId: string;
  /** Bytes; 0 when the server tells no length. */
  size: number;
  source?: DownloadSource;
}

export interface DownloadProgress {
  taskId: string;
  /** From 0 to 1. */
  progress: number;
  /** Bytes per second. */
  speed: number;
}

export interface DownloadEnd {
  taskId: string;
  filePath?: string;
}

export interface DownloadFailure {
  taskId: string;
  errorMessage?: string;
}

export interface DownloadCallbacks {
  begin(info: DownloadBegin): void;
  progress(info: DownloadProgress): void;
  complete(info: DownloadEnd): void;
  error(info: DownloadFailure): void;
}

export interface DownloadStartOptions extends DownloadCallbacks {
  /** Tells the downloads of one engine apart. */
  uid: string;
  url: string;
  /** Its name in the work folder. */
  fileName: string;
  headers?: Record<string, string>;
}

/** One way to bring a remote file into the work folder. */
export interface DownloadEngine {
  /** Resolves with the id by which the engine knows the download. */
  start(options: DownloadStartOptions): Promise<string>;
  pause(taskId: string): Promise<void>;
  resume(taskId: string): Promise<void>;
  remove(taskId: string): Promise<void>;
}
