import type { DownloadSource } from './FileSystem';
import type { RNOkDownload } from './RNOkDownload';

/** The second download engine; `taskId` "-1" when no task could be made. */
export type RNAria = RNOkDownload;

export interface RNAriaEvents {
  aria_event: {
    uid: string;
    type: 'onTaskStart' | 'onTaskRunning' | 'onTaskComplete' | 'onTaskFail';
    speed?: number;
    /** 0 to 100. */
    percent?: number;
    fileSize?: number;
    source?: DownloadSource;
  };
}
