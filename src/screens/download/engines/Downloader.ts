import { quietly } from '@/services/quietly';
import { AriaEngine } from './AriaEngine';
import type { DownloadEngine, DownloadFailure, DownloadStartOptions } from './DownloadEngine';
import { FileSystemEngine } from './FileSystemEngine';
import { OkDownloadEngine } from './OkDownloadEngine';

/** The engine that a download is with. */
interface Attempt {
  engine: DownloadEngine;
  /** Its own id of the download. An engine that took over tells it late, so nobody else is asked for it. */
  taskId: Promise<string>;
  fail(report: DownloadFailure): void;
}

/** Brings one file: when an engine fails, the next one takes over. */
export class Downloader {
  readonly defaultDownloaderList: readonly DownloadEngine[] = [
    OkDownloadEngine,
    AriaEngine,
    new FileSystemEngine(),
  ];
  private downloaderList: DownloadEngine[] = [];
  private attempt?: Attempt;
  private isPaused = false;

  /** Resolves with the id of the first engine; `error` is called when the last one has failed. */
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

  /** Nothing is reported any more. */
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
      // A stopped transfer may end as a failed one.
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
      complete: pass(options.complete),
      error: fail,
    });
    return attempt;
  }
}
