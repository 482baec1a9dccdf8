import { workFile } from '../model/workFolder';
import {
  BUSY_DELAY_MS,
  type DownloadCallbacks,
  type DownloadStartOptions,
  errorOf,
  isTemporary,
} from './DownloadEngine';
import { Downloader } from './Downloader';

type FileOrder = Pick<DownloadStartOptions, 'url' | 'fileName' | 'headers'> &
  Partial<Pick<DownloadCallbacks, 'begin' | 'progress'>> & {
    onCreated?(taskId: string): void;
    /** Cancels only this download. */
    signal?: AbortSignal;
  };

/** How long the downloads of a stream wait for the network, or for a busy server. */
export const MAX_WAIT_MS = 45_000;

const cancelled = new Error('已取消');
const stopped = new Error('录制已结束');

/** The downloads of one `TaskRun`, which are paused, resumed and cancelled together. */
export class DownloadGroup {
  /** Set once the group is cancelled. */
  private reason?: Error;
  isPaused = false;
  /** When a stream without a playlist has arrived last, or the group was resumed. */
  lastArrival = Date.now();
  /** Set for a live stream: as it cannot continue later, a pause ends its recording. */
  endsOnPause = false;
  /** Set while a broadcast is probably over, when a pause ends it too. */
  isQuiet = false;
  /** The recording has ended: what was still arriving is dropped, and nothing more is downloaded. */
  isStopped = false;
  private count = 0;
  /** Each downloader with the function that rejects its promise. */
  private readonly running = new Map<Downloader, (error: Error) => void>();
  private readonly waiting = new Set<() => void>();

  /** `uid` must be different for every run, because events of an earlier run may still arrive. */
  constructor(
    private readonly uid: string,
    signal: AbortSignal,
  ) {
    signal.addEventListener('abort', () => this.cancel(cancelled));
  }

  /** Resolves with the path of the complete file. */
  async download({ onCreated, signal, ...order }: FileOrder): Promise<string> {
    await this.untilResumed();
    this.throwIfCancelled();
    if (this.isStopped) throw stopped;
    const downloader = new Downloader();
    const uid = this.count++ ? `${this.uid}_${this.count}` : this.uid;
    try {
      return await new Promise<string>((resolve, reject) => {
        this.running.set(downloader, reject);
        signal?.addEventListener('abort', () => {
          downloader.remove();
          reject(cancelled);
        });
        downloader
          .start({
            begin() {},
            progress() {},
            ...order,
            uid,
            complete: ({ filePath = workFile(order.fileName) }) => resolve(filePath),
            error: (failure) => reject(errorOf(failure)),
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

  /**
   * Repeats a download without a network, or while its server is busy. `lastArrival` tells when
   * something else has arrived from there.
   */
  async retry<T>(download: () => Promise<T>, lastArrival = () => 0): Promise<T> {
    for (const startTime = Date.now(); ; ) {
      try {
        return await download();
      } catch (error) {
        if (!this.mayRecover(error, Math.max(startTime, lastArrival()))) throw error;
        await this.wait(BUSY_DELAY_MS);
      }
    }
  }

  /** Whether it is worth waiting after a failure. The time of a pause does not count. */
  mayRecover(error: unknown, startTime = 0): boolean {
    const waited = Date.now() - Math.max(startTime, this.lastArrival);
    return isTemporary(error) && waited <= MAX_WAIT_MS;
  }

  /** Waits while the group is paused. */
  async untilResumed(): Promise<void> {
    while (this.isPaused && !this.reason && !this.isStopped) await this.wait();
  }

  /** Sleeps until the time has passed, or the group is paused, resumed or cancelled. */
  wait(milliseconds?: number): Promise<void> {
    if (this.isStopped) return Promise.resolve();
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
    if (this.endsOnPause || this.isQuiet) this.stop();
    for (const downloader of this.running.keys()) downloader.pause();
    this.wakeAll();
  }

  resume(): void {
    this.isPaused = false;
    this.lastArrival = Date.now();
    for (const downloader of this.running.keys()) downloader.resume();
    this.wakeAll();
  }

  /** Ends the recording of a live stream, and keeps what is complete. */
  stop(): void {
    this.isStopped = true;
    this.drop(stopped);
  }

  throwIfCancelled(): void {
    if (this.reason) throw this.reason;
  }

  /**
   * Like `Promise.all`, but the first failure cancels the group, and rejects after all work has
   * ended.
   */
  async all<T>(work: Promise<T>[]): Promise<T[]> {
    try {
      return await Promise.all(work);
    } catch (error) {
      this.cancel(error as Error);
      await Promise.allSettled(work);
      throw error;
    }
  }

  private cancel(reason: Error): void {
    this.reason ??= reason;
    this.drop(this.reason);
  }

  private drop(reason: Error): void {
    for (const [downloader, reject] of this.running) {
      downloader.remove();
      reject(reason);
    }
    this.wakeAll();
  }

  private wakeAll(): void {
    for (const wake of this.waiting) wake();
  }
}
