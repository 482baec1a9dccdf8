import { workFile } from '../model/workFolder';
import type { DownloadBegin, DownloadEnd, DownloadProgress } from './DownloadEngine';
import { Downloader } from './Downloader';

export interface AwaitDownloadOptions {
  uid: string;
  url: string;
  fileName: string;
  headers?: Record<string, string>;
  begin?(info: DownloadBegin): void;
  progress?(info: DownloadProgress): void;
  /** Called for each attempt; `cancel` aborts the whole download. */
  onTaskCreated?(taskId: string, cancel: () => void): void;
  onTaskCleared?(): void;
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

class Cancelled extends Error {}

/** Downloads one file, and resolves when it is complete. */
export async function awaitDownloadWithDownloader(
  options: AwaitDownloadOptions,
): Promise<AwaitDownloadResult> {
  const { uid, maxRetries = 1 } = options;
  for (let attempt = 0; attempt <= maxRetries; attempt++) {
    try {
      return await attemptDownload(options, attempt ? `${uid}_retry_${attempt}` : uid);
    } catch (error) {
      if (error instanceof Cancelled || attempt === maxRetries) throw error;
      options.onRetry?.(attempt + 1, (error as Error).message);
    }
  }
  throw new Error('下载失败');
}

function attemptDownload(options: AwaitDownloadOptions, uid: string): Promise<AwaitDownloadResult> {
  const { url, fileName, headers, idleTimeoutMs = 15000 } = options;
  const downloader = new Downloader();
  let taskId = '';
  let lastActivity = Date.now();
  const isActive = () => {
    lastActivity = Date.now();
  };
  let timer: ReturnType<typeof setInterval>;

  const attempt = new Promise<AwaitDownloadResult>((resolve, reject) => {
    const stop = (reason: Error) => {
      downloader.remove();
      reject(reason);
    };
    const know = (id: string) => {
      const isNew = !taskId && !!id;
      taskId = id || taskId;
      if (isNew) options.onTaskCreated?.(id, () => stop(new Cancelled('已取消')));
    };
    timer = setInterval(() => {
      if (!taskId || idleTimeoutMs <= 0 || Date.now() - lastActivity <= idleTimeoutMs) return;
      stop(new Error(`下载超时（${Math.floor(idleTimeoutMs / 1000)} 秒无进度）`));
    }, 1000);

    const complete = ({ taskId: id, filePath = workFile(fileName) }: DownloadEnd) => {
      know(id);
      resolve({ taskId: id, filePath });
    };
    downloader
      .start({
        uid,
        url,
        fileName,
        headers,
        complete,
        begin(info) {
          isActive();
          know(info.taskId);
          options.begin?.(info);
        },
        progress(info) {
          isActive();
          options.progress?.(info);
        },
        error({ taskId: id, errorMessage }) {
          know(id);
          reject(new Error(errorMessage || '下载失败'));
        },
      })
      .then((id) => {
        if (!id || id === '-1') stop(new Error('下载任务创建失败'));
        else know(id);
      })
      .catch(stop);
  });
  return attempt.finally(() => {
    clearInterval(timer);
    options.onTaskCleared?.();
  });
}
