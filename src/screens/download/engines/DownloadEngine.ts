import type { DownloadSource } from '@/platform/contracts/FileSystem';

export interface DownloadBegin {
  taskId: string;
  /** Bytes; 0 if the server sends no length. */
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
  isOffline?: boolean;
}

/** The connection failed, so all other downloads would fail too, but may succeed later. */
export class OfflineError extends Error {
  constructor(message = '网络连接失败') {
    super(message);
  }
}

/** The server is overloaded, or limits the number of requests. */
export const isBusy = (error: unknown): boolean =>
  /HTTP (408|429|5\d\d)\b/.test((error as Error).message);

/** Before it reports a busy server, the phone has retried for some seconds. */
export const BUSY_DELAY_MS = 8000;

/** The next attempt may succeed, and continues with what has been downloaded. */
export const isTemporary = (error: unknown): boolean =>
  error instanceof OfflineError || isBusy(error);

export interface DownloadCallbacks {
  begin(info: DownloadBegin): void;
  progress(info: DownloadProgress): void;
  complete(info: DownloadEnd): void;
  error(info: DownloadFailure): void;
}

export interface DownloadStartOptions extends DownloadCallbacks {
  /** Identifies the download within the engine. */
  uid: string;
  url: string;
  /** File name in the work folder. */
  fileName: string;
  headers?: Record<string, string>;
}

/** Downloads remote files to the work folder. */
export interface DownloadEngine {
  /** Resolves with the engine's task id. */
  start(options: DownloadStartOptions): Promise<string>;
  pause(taskId: string): Promise<void>;
  resume(taskId: string): Promise<void>;
  remove(taskId: string): Promise<void>;
}
