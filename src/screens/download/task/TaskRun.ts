import {
  cancelFFmpegSession,
  checkAndCreateDir,
  downloadM3u8ToMp4,
  isCancelled,
  stat,
} from '@/media/service';
import { AppConfig } from '@/services/AppConfig';
import type { DownloadTaskStore } from '../DownloadTaskStore';
import { Downloader } from '../engines/Downloader';
import { workFile } from '../workFolder';
import { isLocalAddress, takeLocalFile } from './localFile';
import { processFile } from './processFile';

const messageOf = (error: unknown, otherwise: string): string =>
  (error as Error | undefined)?.message || otherwise;

/** One go at a task. When it is over, nothing that it still does concerns the task any more. */
export class TaskRun {
  isOver = false;
  /** Whether the file is still on its way, and not one that a pause could not hold. */
  isFetching = true;
  private readonly downloader = new Downloader();
  private ffmpegSessionId?: string;
  private mergeAudioDownloadCancel?: () => void;
  private abandon = () => {};
  private work = Promise.resolve();

  constructor(
    readonly task: DownloadTaskStore,
    /** By another name than the runs before, whose last reports may be on their way. */
    private readonly uid: string,
  ) {}

  /** Resolves when the task has ended. `before` is an earlier run that may still be at the same files. */
  start(before: Promise<void> | undefined): Promise<void> {
    this.task.setStatus(this.task.isM3u8Download() ? 'transcoding' : 'downloading');
    this.work = this.go(before);
    return this.work;
  }

  pause(): void {
    this.downloader.pause();
  }

  resume(): void {
    this.downloader.resume();
  }

  /** Ends it at any moment; resolves when it has left its files. */
  async end(): Promise<void> {
    this.isOver = true;
    if (this.ffmpegSessionId) cancelFFmpegSession(this.ffmpegSessionId);
    this.mergeAudioDownloadCancel?.();
    this.downloader.remove();
    this.abandon();
    await this.work;
  }

  setMergeAudioDownloadTask(cancel: () => void): void {
    if (this.isOver) cancel();
    else this.mergeAudioDownloadCancel = cancel;
  }

  clearMergeAudioDownloadTask(): void {
    this.mergeAudioDownloadCancel = undefined;
  }

  private async go(before: Promise<void> | undefined): Promise<void> {
    const { task } = this;
    try {
      await before;
      // The user may have cleared the app's cache, and this folder with it.
      await checkAndCreateDir(AppConfig.DownloadDir);
      if (this.isOver) return;
      const downloaded = await this.bring();
      this.isFetching = false;
      // A pause that came too late holds nothing.
      if (task.status === 'paused') task.setStatus('downloading');
      const { filePath, warnings } = await processFile(this, downloaded);
      task.complete(filePath, warnings.join('；'));
      // The steps may have made a smaller or larger file of it.
      task.setSize(await stat(filePath).catch(() => task.size));
    } catch (error) {
      this.isFetching = false;
      if (!this.isOver) task.fail((error as Error).message);
    }
  }

  private bring(): Promise<string> {
    const uri = this.task.uri.trim();
    if (this.task.isM3u8Download()) return this.bringPlaylist(uri);
    return isLocalAddress(uri) ? this.bringLocalFile(uri) : this.download(uri);
  }

  private async bringLocalFile(uri: string): Promise<string> {
    this.isFetching = false;
    const file = await takeLocalFile(uri, this.fileName);
    if (!file) throw new Error('本地文件不存在或已失效');
    this.task.setProgress(1);
    return file;
  }

  private get fileName(): string {
    return `${this.task.uid}.${this.task.format}`;
  }

  private download(url: string): Promise<string> {
    const { task, downloader, fileName, uid } = this;
    return new Promise((resolve, reject) => {
      this.abandon = () => reject(new Error('已取消'));
      const started = downloader.start({
        ...{ uid, url, fileName, headers: task.headers },
        begin({ taskId, size }) {
          task.setTaskId(taskId);
          task.setSize(size);
        },
        progress({ progress, speed }) {
          task.setProgress(progress);
          task.setSpeed(speed);
        },
        complete({ filePath = workFile(fileName) }) {
          task.setProgress(1);
          resolve(filePath);
        },
        error: ({ errorMessage }) => reject(new Error(errorMessage || '下载失败')),
      });
      // The user was faster than the preparations.
      if (task.status === 'paused') downloader.pause();
      started
        .then((taskId) => {
          if (!taskId || taskId === '-1') throw new Error('下载任务创建失败');
          if (!this.isOver && !task.taskId) task.setTaskId(taskId);
        })
        .catch((error) => {
          downloader.remove();
          reject(new Error(messageOf(error, '下载失败')));
        });
    });
  }

  private async bringPlaylist(m3u8Url: string): Promise<string> {
    const { task } = this;
    const outputPath = workFile(`${task.uid}.mp4`);
    try {
      await downloadM3u8ToMp4({
        ...{ m3u8Url, outputPath, headers: task.headers },
        onSessionCreated: (id) => {
          this.ffmpegSessionId = id;
        },
        onStatistics: ({ progress, size, bytesPerSecond }) => {
          // Between its two runs of FFmpeg a cancellation meets none.
          if (this.isOver) return cancelFFmpegSession(this.ffmpegSessionId!);
          if (progress >= 0) task.setProgress(progress);
          if (size > 0) task.setSize(size);
          if (bytesPerSecond > 0) task.setSpeed(bytesPerSecond);
        },
      });
    } catch (error) {
      throw new Error(isCancelled(error) ? '' : messageOf(error, 'm3u8 下载失败'));
    } finally {
      this.ffmpegSessionId = undefined;
    }
    if (!this.isOver) task.becomeMp4();
    return outputPath;
  }
}
