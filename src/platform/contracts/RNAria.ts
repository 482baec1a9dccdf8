import type { DownloadSource } from './FileSystem';
import type { RNOkDownload } from './RNOkDownload';

/**
 * The second download engine. `start` returns the `taskId` "-1" if it could not create the task.
 */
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
