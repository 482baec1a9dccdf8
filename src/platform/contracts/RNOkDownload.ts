import type { DownloadSource } from './FileSystem';

export interface RNOkDownload {
  /** Finished files lie in this folder. */
  register(folder: string): void;
  start(options: {
    uid: string;
    url: string;
    fileName: string;
    headers?: Record<string, string>;
  }): { taskId: string };
  pause(taskId: string): void;
  resume(taskId: string): void;
  remove(taskId: string): void;
}

export interface RNOkDownloadEvents {
  okdownload_event: {
    uid: string;
    type: 'infoReady' | 'progress' | 'taskEnd';
    fileSize?: number;
    source?: DownloadSource;
    /** A fraction up to 1, or a percentage above; 0 while the length is unknown. */
    progress?: number;
    /** Bytes per second. */
    speed?: number;
    causeName?: string;
  };
}
