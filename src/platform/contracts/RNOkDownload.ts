import type { DownloadSource } from './FileSystem';

export interface RNOkDownload {
  /** Sets the folder for downloaded files. */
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
    /** A fraction if at most 1, otherwise a percentage; 0 while the file's size is unknown. */
    progress?: number;
    /** Bytes per second. */
    speed?: number;
    causeName?: string;
  };
}
