import { wait } from '@/services/waiting';
import { workFile } from '../model/workFolder';
import {
  BUSY_DELAY_MS,
  type DownloadBegin,
  type DownloadProgress,
  errorOf,
  isBusy,
  OfflineError,
  staysBusy,
} from './DownloadEngine';
import { Downloader } from './Downloader';

export interface AwaitDownloadOptions {
  uid: string;
  url: string;
  fileName: string;
  headers?: Record<string, string>;
  begin?(info: DownloadBegin): void;
  progress?(info: DownloadProgress): void;
  signal?: AbortSignal;
  /** An attempt without progress for this long fails; 0 disables the timeout. */
  idleTimeoutMs?: number;
  /** Number of additional attempts after a failure. */
  maxRetries?: number;
  onRetry?(attempt: number, message: string): void;
}

export interface AwaitDownloadResult {
  taskId: string;
  filePath: string;
}

/** Downloads one file, and resolves when it is complete. */
export async function awaitDownloadWithDownloader(
  options: AwaitDownloadOptions,
): Promise<AwaitDownloadResult> {
  const { uid, maxRetries = 1 } = options;
  const startTime = Date.now();
  for (let attempt = 0; attempt <= maxRetries; attempt++) {
    try {
      return await attemptDownload(options, attempt ? `${uid}_retry_${attempt}` : uid);
    } catch (error) {
      const isLast = attempt === maxRetries || staysBusy(error, startTime);
      if (options.signal?.aborted || isLast) throw error;
      options.onRetry?.(attempt + 1, (error as Error).message);
      if (isBusy(error)) await wait(BUSY_DELAY_MS);
    }
  }
  throw new Error('下载失败');
}

async function attemptDownload(
  options: AwaitDownloadOptions,
  uid: string,
): Promise<AwaitDownloadResult> {
  const { url, fileName, headers, signal, idleTimeoutMs = 15000 } = options;
  if (signal?.aborted) throw new Error('已取消');
  const downloader = new Downloader();
  let lastActivity = Date.now();
  const isActive = () => {
    lastActivity = Date.now();
  };
  let stop = (_reason: Error) => {};
  const cancel = () => stop(new Error('已取消'));
  const watchIdleness = () => {
    if (idleTimeoutMs <= 0 || Date.now() - lastActivity <= idleTimeoutMs) return;
    stop(new OfflineError(`下载超时（${Math.floor(idleTimeoutMs / 1000)} 秒无进度）`));
  };
  const timer = setInterval(watchIdleness, 1000);
  signal?.addEventListener('abort', cancel);
  try {
    return await new Promise<AwaitDownloadResult>((resolve, reject) => {
      stop = (reason) => {
        downloader.remove();
        reject(reason);
      };
      downloader
        .start({
          uid,
          url,
          fileName,
          headers,
          complete: ({ taskId, filePath = workFile(fileName) }) => resolve({ taskId, filePath }),
          begin(info) {
            isActive();
            options.begin?.(info);
          },
          progress(info) {
            isActive();
            options.progress?.(info);
          },
          error: (failure) => reject(errorOf(failure)),
        })
        .then((id) => {
          if (!id || id === '-1') stop(new Error('下载任务创建失败'));
        })
        .catch(stop);
    });
  } finally {
    clearInterval(timer);
    signal?.removeEventListener('abort', cancel);
  }
}
