import { checkAndCreateDir, correctExtension, exists, getFileName, stat } from '@/media';
import { AppConfig } from '@/services/AppConfig';
import { quietly } from '@/services/quietly';
import { saveFailure } from '@/services/storageFull';
import { wait } from '@/services/waiting';
import { isBusy, isExpired, OfflineError } from '../engines/DownloadEngine';
import { DownloadGroup } from '../engines/DownloadGroup';
import { downloadM3u8ToMp4, segmentsOf } from '../hls/downloadM3u8ToMp4';
import { isLiveStream, notLive, recordLiveStream } from '../hls/recordLiveStream';
import type { M3u8Statistics } from '../hls/StreamFetcher';
import {
  clearTaskFiles,
  clearWorkFiles,
  silentFile,
  sizesOfWorkFiles,
  workFile,
} from '../model/workFolder';
import { findSavedFile } from '../plugins/findSavedFile';
import { downloadCompleteHandler } from './downloadCompleteHandler';
import { copyLocalFile, isLocalAddress } from './localFile';
import type { RunningTask, StepContext } from './RunningTask';

const LIVE_CHECK_DELAY_MS = 1000;

/** Users do not understand "HTTP 404" alone. */
const messageOf = (error: unknown): string => {
  const { message } = error as Error;
  if (isExpired(error)) return `链接已失效，请重新提取（${message}）`;
  return isBusy(error) ? `服务器繁忙，请稍后重试（${message}）` : message;
};

/** What a stream waits for after a failed request. */
const hintOf = (error: unknown): string => {
  if (error instanceof OfflineError) return '等待网络恢复...';
  return isBusy(error) ? '等待服务器响应...' : '';
};

/** One attempt to download and process a task. After `end()`, it no longer changes the task. */
export class TaskRun implements StepContext {
  /** True while downloading, when the run can be paused. */
  isFetching = true;
  private readonly downloads: DownloadGroup;
  private readonly aborter = new AbortController();
  /** Aborted by `end()`. It stops every step, whether that downloads, merges or converts. */
  readonly signal = this.aborter.signal;
  private work = Promise.resolve();
  private readonly warnings = new Set<string>();

  constructor(
    readonly task: RunningTask,
    uid: string,
  ) {
    this.downloads = new DownloadGroup(uid, this.signal);
  }

  /**
   * Resolves when the run has ended. It waits for `previousRun`, which may still use the same
   * files.
   */
  start(previousRun: Promise<void> | undefined): Promise<void> {
    this.task.setStatus(this.task.fetchingStatus);
    this.work = this.run(previousRun);
    return this.work;
  }

  pause(): void {
    this.downloads.pause();
  }

  resume(): void {
    this.downloads.resume();
  }

  /** Cancels the run, and resolves when its files are no longer in use. */
  async end(): Promise<void> {
    this.isFetching = false;
    this.aborter.abort();
    await this.work;
  }

  private async run(previousRun: Promise<void> | undefined): Promise<void> {
    const { task } = this;
    try {
      await previousRun;
      // Clearing the app's cache may have deleted this folder.
      await checkAndCreateDir(AppConfig.DownloadDir);
      if (this.signal.aborted) return;
      const saved = await findSavedFile(task);
      const { filePath, warnings } = saved
        ? { filePath: saved, warnings: [] }
        : await this.produce();
      const isStream = task.isM3u8Download() || task.hasRecording;
      task.complete(filePath, [...this.warnings, ...warnings].join('；'));
      // The steps may have changed the size.
      task.setSize(await stat(filePath).catch(() => task.size));
      if (isStream) await clearWorkFiles(segmentsOf(this.streamFile));
    } catch (error) {
      this.isFetching = false;
      const recorded = await sizesOfWorkFiles(segmentsOf(this.streamFile));
      if (this.signal.aborted) return;
      if (!recorded.size) task.setHasRecording(false);
      task.fail(saveFailure(error, messageOf(error)));
    }
  }

  private async produce(): Promise<{ filePath: string; warnings: string[] }> {
    const file = await this.fetchFile();
    this.endFetching();
    const downloaded = await correctExtension(file, this.task.type);
    return downloadCompleteHandler(this, downloaded);
  }

  private async fetchFile(): Promise<string> {
    const silent = silentFile(this.task.uid);
    if (await exists(silent)) {
      // Keeps the segments of a broadcast, too, as the sound may not be playable.
      await this.clearLeftovers(`${this.task.uid}.`);
      return silent;
    }
    const uri = this.task.uri.trim();
    if (this.task.isM3u8Download()) return this.fetchStream(uri);
    if (this.task.hasRecording) return this.record(uri);
    return isLocalAddress(uri) ? this.fetchLocalFile(uri) : this.download(uri);
  }

  private async fetchLocalFile(uri: string): Promise<string> {
    this.isFetching = false;
    const file = await copyLocalFile(uri, this.fileName);
    if (!file) throw new Error('本地文件不存在或已失效');
    this.task.setProgress(1);
    return file;
  }

  /**
   * Deletes the results of an attempt that the end of the app has interrupted, for which there may be
   * no room. `downloaded` is the start of the names of what this attempt continues with.
   */
  private clearLeftovers(downloaded: string): Promise<void> {
    const { uid, filePath = '' } = this.task;
    const saved = getFileName(filePath);
    return clearTaskFiles(uid, (name) => name === saved || name.startsWith(downloaded));
  }

  private get fileName(): string {
    return `${this.task.uid}.${this.task.format}`;
  }

  private async download(url: string, mayBeLive = this.task.type !== 'image'): Promise<string> {
    const { task, fileName } = this;
    await this.clearLeftovers(`${task.uid}.`);
    const live = new AbortController();
    let isUnchecked = mayBeLive;
    const downloaded = this.downloads.download({
      url,
      fileName,
      headers: task.headers,
      signal: live.signal,
      onCreated: (taskId) => task.setTaskId(task.taskId || taskId),
      begin: ({ taskId, size }) => {
        task.setTaskId(taskId);
        task.setSize(size);
        // Retries begin again.
        if (size <= 0 && isUnchecked) quietly(this.detectLiveStream(url, live));
        isUnchecked = false;
      },
      progress({ progress, speed }) {
        task.setProgress(progress);
        task.setSpeed(speed);
      },
    });
    try {
      const file = await downloaded;
      if (!this.signal.aborted) task.setProgress(1);
      return file;
    } catch (error) {
      if (!live.signal.aborted || this.signal.aborted) throw error;
      return this.record(url);
    } finally {
      // Ends the detection.
      live.abort();
    }
  }

  private async record(url: string): Promise<string> {
    try {
      return await this.fetchStream(url);
    } catch (error) {
      if (error !== notLive) throw error;
      this.task.setHasRecording(false);
      return this.download(url, false);
    }
  }

  /** An endless download could never be saved, and a pause would lose what has arrived. */
  private async detectLiveStream(url: string, live: AbortController): Promise<void> {
    // Most files without a stated size are small, and complete by then.
    await wait(LIVE_CHECK_DELAY_MS);
    if (!this.isFetching || this.signal.aborted) return;
    if (await isLiveStream(url, this.task.headers, live.signal)) live.abort();
  }

  private get streamFile(): string {
    return workFile(`${this.task.uid}.mp4`);
  }

  private async fetchStream(url: string): Promise<string> {
    const { task, downloads } = this;
    const outputPath = this.streamFile;
    await this.clearLeftovers(segmentsOf(outputPath));
    const options = {
      outputPath,
      downloads,
      headers: task.headers,
      onBroadcast: () => task.setHasRecording(true),
      onFailure: (error: unknown) => {
        const hint = hintOf(error);
        // The playlist of a broadcast that is probably over may be gone.
        if (!this.signal.aborted && (hint || !downloads.isQuiet)) task.setStatusHint(hint);
      },
      onQuiet: () => {
        if (!this.signal.aborted) task.setStatusHint('等待后续内容...');
      },
      onWarning: (text: string) => this.warnings.add(text),
      signal: this.signal,
      onFetched: () => {
        this.endFetching();
        // Takes minutes if the stream has to be encoded, and cannot be paused.
        if (this.signal.aborted) return;
        task.setStatusHint('');
        task.setStatus('merging');
      },
      onStatistics: ({ progress, size, bytesPerSecond }: M3u8Statistics) => {
        if (this.signal.aborted) return;
        task.setStatusHint('');
        task.setProgress(progress);
        if (size > 0) task.setSize(size);
        if (bytesPerSecond > 0) task.setSpeed(bytesPerSecond);
      },
    };
    const seconds = await (task.isM3u8Download()
      ? downloadM3u8ToMp4({ m3u8Url: url, ...options })
      : recordLiveStream({ url, ...options }));
    task.setDuration(seconds);
    if (!this.signal.aborted) task.becomeMp4();
    return outputPath;
  }

  /** Undoes a pause that came after the download had finished, even if it waits to go on already. */
  private readonly endFetching = (): void => {
    const { task } = this;
    this.isFetching = false;
    if (this.signal.aborted) return;
    if (task.status === 'paused' || task.status === 'pending') task.setStatus(task.fetchingStatus);
  };
}
