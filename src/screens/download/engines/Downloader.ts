import { quietly } from '@/services/quietly';
import { AriaEngine } from './AriaEngine';
import type { DownloadEngine, DownloadFailure, DownloadStartOptions } from './DownloadEngine';
import { FileSystemEngine } from './FileSystemEngine';
import { OkDownloadEngine } from './OkDownloadEngine';

/** The engine that currently handles the download. */
interface Attempt {
  engine: DownloadEngine;
  /**
   * The engine's task id. The caller only gets that of the first engine, so the other methods use
   * this one.
   */
  taskId: Promise<string>;
  fail(report: DownloadFailure): void;
}

/** Downloads one file. If an engine fails, the next one takes over. */
export class Downloader {
  readonly defaultDownloaderList: readonly DownloadEngine[] = [
    OkDownloadEngine,
    AriaEngine,
    new FileSystemEngine(),
  ];
  private downloaderList: DownloadEngine[] = [];
  private attempt?: Attempt;
  private isPaused = false;

  /**
   * Resolves with the task id of the first engine. `error` is only called after the last engine has
   * failed.
   */
  start(options: DownloadStartOptions): Promise<string> {
    this.resetDownloadList();
    this.isPaused = false;
    return this.startNext(options).taskId;
  }

  pause(): void {
    this.isPaused = true;
    const { attempt } = this;
    quietly(attempt?.taskId.then((taskId) => attempt.engine.pause(taskId)));
  }

  resume(): void {
    this.isPaused = false;
    const { attempt } = this;
    attempt?.taskId
      .then((taskId) => attempt.engine.resume(taskId))
      .catch(({ message }) => attempt.fail({ taskId: '', errorMessage: message }));
  }

  /** Cancels the download; no callback is called afterwards. */
  remove(): void {
    const { attempt } = this;
    this.attempt = undefined;
    quietly(attempt?.taskId.then((taskId) => attempt.engine.remove(taskId)));
  }

  resetDownloadList(): void {
    this.downloaderList = [...this.defaultDownloaderList];
  }

  private startNext(options: DownloadStartOptions): Attempt {
    const engine = this.downloaderList.shift()!;
    const isMine = () => this.attempt === attempt;
    const pass =
      <T>(report: (info: T) => void) =>
      (info: T) => {
        if (isMine()) report(info);
      };
    const fail = (report: DownloadFailure) => {
      // Some engines report a paused download as failed.
      if (!isMine() || this.isPaused) return;
      if (!this.downloaderList.length) {
        this.attempt = undefined;
        options.error(report);
      } else {
        const next = this.startNext(options);
        next.taskId.catch(({ message }) => next.fail({ taskId: '', errorMessage: message }));
      }
    };
    const attempt: Attempt = { engine, fail, taskId: Promise.resolve('') };
    this.attempt = attempt;
    attempt.taskId = engine.start({
      ...options,
      begin: pass(options.begin),
      progress: pass(options.progress),
      complete: pass((end) => {
        // A pause that came too late must not make `resume` download the file again.
        this.attempt = undefined;
        options.complete(end);
      }),
      error: fail,
    });
    return attempt;
  }
}
