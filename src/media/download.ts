import type { DownloadJobOptions, FileSystemEvents } from '@/platform/contracts/FileSystem';
import { fileSystem } from '@/platform/fileSystem';
import type { Subscription } from '@/platform/moduleTypes';
import { exists } from './files';

export interface DownloadCallbacks {
  onBegin?(event: { contentLength: number; jobId: number }): void;
  onProgress?(event: { contentLength: number; bytesWritten: number }): void;
}

/** The server responded with an error status. */
export class BadStatusError extends Error {
  constructor(status: number) {
    super(`下载失败（${status}）`);
  }
}

/** Downloads a file unless it already exists. It only appears once it is complete. */
export async function downloadFile(
  url: string,
  toFile: string,
  headers: Record<string, string> = {},
  callbacks: DownloadCallbacks = {},
): Promise<void> {
  if (await exists(toFile)) return;
  await transfer({ url, toFile, headers, interval: 300 }, callbacks);
}

/** Size of a remote file in bytes; 0 if the server does not send it. */
export const getRemoteFileSize = (url: string): Promise<number> => fileSystem.remoteSize(url);

function transfer(options: DownloadJobOptions, callbacks: DownloadCallbacks): Promise<void> {
  const subscriptions: Subscription[] = [];
  const done = new Promise<void>((resolve, reject) => {
    // Events may arrive before the response with the job's number, so wait for that.
    const listen = <K extends keyof FileSystemEvents>(
      name: K,
      listener: (event: FileSystemEvents[K]) => void,
    ) => {
      const listenToMine = (event: FileSystemEvents[K]) =>
        job.then(
          (mine) => event.job === mine && listener(event),
          () => {},
        );
      subscriptions.push(fileSystem.on(name, listenToMine));
    };
    listen('file_download_begin', ({ job: jobId, contentLength }) =>
      callbacks.onBegin?.({ contentLength, jobId }),
    );
    listen('file_download_progress', ({ contentLength, bytesWritten }) =>
      callbacks.onProgress?.({ contentLength, bytesWritten }),
    );
    listen('file_download_end', ({ status = 0, error }) => {
      if (status >= 200 && status < 300) resolve();
      else reject(error ? new Error(error) : new BadStatusError(status));
    });
    const job = fileSystem.download(options);
    job.catch(reject);
  });
  return done.finally(() => {
    for (const subscription of subscriptions) subscription.remove();
  });
}
