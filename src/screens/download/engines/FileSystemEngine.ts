import type { FileSystemEvents } from '@/platform/contracts/FileSystem';
import { fileSystem } from '@/platform/fileSystem';
import type { Subscription } from '@/platform/moduleTypes';
import { workFile } from '../model/workFolder';
import type { DownloadEngine, DownloadStartOptions } from './DownloadEngine';

type End = FileSystemEvents['file_download_end'];

/** Task id of a download with headers: a single request that cannot be paused. */
const REQUEST = '0';

/**
 * Downloads with the phone's file system module, after the other engines have failed. Each instance
 * handles one download.
 */
export class FileSystemEngine implements DownloadEngine {
  private job = Promise.resolve(0);
  private subscriptions: Subscription[] = [];
  private isStopped = false;
  private wasResumed = false;
  private reportFailure?: () => void;

  async start(options: DownloadStartOptions): Promise<string> {
    const { url, fileName, headers = {} } = options;
    const isRequest = Object.keys(headers).length > 0;
    const toFile = workFile(fileName);
    let [length, written] = [0, 0];

    this.job = fileSystem.download({ url, toFile, headers, interval: 1000 });
    this.job.catch(() => this.free());
    const taskId = this.job.then((job) => (isRequest ? REQUEST : String(job)));
    const idOf = ({ job }: { job: number }) => (isRequest ? REQUEST : String(job));
    this.listen('file_download_begin', (event) => {
      length ||= event.contentLength;
      options.begin({ taskId: idOf(event), size: event.contentLength, source: event.source });
    });
    this.listen('file_download_progress', (event) => {
      const speed = event.bytesWritten - written;
      written = event.bytesWritten;
      const progress = length ? Math.min(1, written / length) : 0;
      if (!isRequest) options.progress({ taskId: idOf(event), progress, speed });
    });
    this.listen('file_download_end', async (event) => {
      if (this.isStopped) return;
      this.free();
      if (isRequest ? isSuccess(event) : await this.isWhole(event, toFile, length)) {
        if (isRequest) options.progress({ taskId: REQUEST, progress: 1, speed: 0 });
        options.complete({ taskId: idOf(event) });
      } else {
        const { status, isOffline } = event;
        const errorMessage = status ? `HTTP ${status}` : event.error || '下载失败';
        this.reportFailure = () =>
          options.error({ taskId: idOf(event), errorMessage, status, isOffline });
        this.reportFailure();
      }
    });
    return taskId;
  }

  async pause(taskId: string): Promise<void> {
    if (taskId === REQUEST) return;
    this.isStopped = true;
    await fileSystem.stopDownload(await this.job);
  }

  async resume(taskId: string): Promise<void> {
    // A paused download may have failed, which is ignored until then.
    if (this.reportFailure) return this.reportFailure();
    if (taskId === REQUEST) return;
    this.isStopped = false;
    this.wasResumed = true;
    await fileSystem.resumeDownload(await this.job);
  }

  async remove(): Promise<void> {
    this.free();
    await fileSystem.stopDownload(await this.job);
  }

  /** A resumed download ends with status 206, even if the file is complete. */
  private async isWhole({ status }: End, file: string, length: number): Promise<boolean> {
    if (status !== 206 || !this.wasResumed || !length) return status === 200;
    return (await fileSystem.stat(file)).size === length;
  }

  /** Events may arrive before the call that returns the job's id. */
  private listen<K extends keyof FileSystemEvents>(
    name: K,
    take: (event: FileSystemEvents[K]) => void,
  ): void {
    const { job } = this;
    const subscription = fileSystem.on(name, (event) => {
      job.then(
        (mine) => event.job === mine && this.subscriptions.includes(subscription) && take(event),
        () => {},
      );
    });
    this.subscriptions.push(subscription);
  }

  private free(): void {
    for (const subscription of this.subscriptions) subscription.remove();
    this.subscriptions = [];
  }
}

const isSuccess = ({ status = 0 }: End): boolean => status >= 200 && status < 300;
