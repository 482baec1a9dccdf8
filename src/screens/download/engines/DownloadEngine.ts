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
  /** The HTTP status with which the server has refused the download. */
  status?: number;
  isOffline?: boolean;
}

/** The connection failed, so all other downloads would fail too, but may succeed later. */
export class OfflineError extends Error {
  constructor(message = '网络连接失败') {
    super(message);
  }
}

export const errorOf = ({
  errorMessage = '下载失败',
  status,
  isOffline,
}: Omit<DownloadFailure, 'taskId'>): Error =>
  isOffline ? new OfflineError(errorMessage) : Object.assign(new Error(errorMessage), { status });

/** The HTTP status with which a server has refused a download; otherwise 0. */
export const statusOf = (error: unknown): number =>
  (error as { status?: number } | undefined)?.status ?? 0;

/** Servers delete the playlist of a broadcast when it is over. */
export const isGone = (error: unknown): boolean => [404, 410].includes(statusOf(error));

/** Signed URLs are only valid for some hours, and credentials until the app ends. */
export const isExpired = (error: unknown): boolean =>
  [401, 403].includes(statusOf(error)) || isGone(error);

/** The server is overloaded, or limits the number of requests. */
export const isBusy = (error: unknown): boolean =>
  [408, 429].includes(statusOf(error)) || statusOf(error) >= 500;

export const BUSY_DELAY_MS = 8000;
const MAX_BUSY_MS = 15_000;

/**
 * Whether to give up a busy server. The phone itself retries for some seconds, or waits as the server
 * asks, which may take minutes.
 */
export const staysBusy = (error: unknown, startTime: number): boolean =>
  isBusy(error) && Date.now() - startTime > MAX_BUSY_MS;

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
