import { workFile } from '../model/workFolder';
import type { DownloadCallbacks, DownloadStartOptions } from './DownloadEngine';
import { Downloader } from './Downloader';

type FileOrder = Pick<DownloadStartOptions, 'url' | 'fileName' | 'headers'> &
  Partial<Pick<DownloadCallbacks, 'begin' | 'progress'>> & { onCreated?(taskId: string): void };

/** The downloads of one run of a task, which are paused, resumed and cancelled together. */
export class DownloadGroup {
  /** Why nothing is downloaded any more. */
  private reason?: Error;
  private isPaused = false;
  private count = 0;
  /** Each with what rejects its promise. */
  private readonly running = new Map<Downloader, (error: Error) => void>();
  private readonly waiting = new Set<() => void>();

  /** By another uid than the runs before, whose last reports may be on their way. */
  constructor(private readonly uid: string) {}

  /** Resolves with the path of the whole file. */
  async download({ onCreated, ...order }: FileOrder): Promise<string> {
    while (this.isPaused && !this.reason) await this.wait();
    this.throwIfCancelled();
    const downloader = new Downloader();
    const uid = this.count++ ? `${this.uid}_${this.count}` : this.uid;
    try {
      return await new Promise<string>((resolve, reject) => {
        this.running.set(downloader, reject);
        downloader
          .start({
            ...{ begin() {}, progress() {}, ...order, uid },
            complete: ({ filePath = workFile(order.fileName) }) => resolve(filePath),
            error: ({ errorMessage }) => reject(new Error(errorMessage || '下载失败')),
          })
          .then((taskId) => {
            if (!taskId || taskId === '-1') throw new Error('下载任务创建失败');
            if (!this.reason) onCreated?.(taskId);
          })
          .catch((error) => {
            downloader.remove();
            reject(new Error(error?.message || '下载失败'));
          });
      });
    } finally {
      this.running.delete(downloader);
    }
  }

  /** Ends early when the group is resumed or cancelled; without a time, only then. */
  wait(milliseconds?: number): Promise<void> {
    return new Promise((resolve) => {
      const wake = () => {
        clearTimeout(timer);
        this.waiting.delete(wake);
        resolve();
      };
      const timer = milliseconds === undefined ? undefined : setTimeout(wake, milliseconds);
      this.waiting.add(wake);
    });
  }

  pause(): void {
    this.isPaused = true;
    for (const downloader of this.running.keys()) downloader.pause();
  }

  resume(): void {
    this.isPaused = false;
    for (const downloader of this.running.keys()) downloader.resume();
    for (const wake of this.waiting) wake();
  }

  cancel(reason = new Error('已取消')): void {
    this.reason ??= reason;
    for (const [downloader, reject] of this.running) {
      downloader.remove();
      reject(this.reason);
    }
    for (const wake of this.waiting) wake();
  }

  throwIfCancelled(): void {
    if (this.reason) throw this.reason;
  }

  /** Like `Promise.all`, but the first failure cancels the group, and is told when all work has ended. */
  async all<T>(work: Promise<T>[]): Promise<T[]> {
    try {
      return await Promise.all(work);
    } catch (error) {
      this.cancel(error as Error);
      await Promise.allSettled(work);
      throw error;
    }
  }
}
