import { runInAction } from 'mobx';
import type { RNOkDownload } from '@/platform/contracts/RNOkDownload';
import { module } from '@/platform/module';
import type { Module } from '@/platform/moduleTypes';
import { AppConfig } from '@/services/AppConfig';
import { quietly } from '@/services/quietly';
import type { DownloadCallbacks, DownloadEngine, DownloadStartOptions } from './DownloadEngine';

export interface NativeRecord extends DownloadCallbacks {
  taskId: string;
}

export interface NativeEngineOptions<Report> {
  module: string;
  event: string;
  /** Error message if the phone lacks the module. */
  missing: string;
  /** Error message if the module returns the id "-1", which means that it created no task. */
  refused?: string;
  /** Passes an event to the callbacks of the download. Returns true for the last event. */
  pass(record: NativeRecord, report: Report): boolean;
}

/** A download engine in a native module, which runs in the background and sends events. */
export class NativeEngine<Report extends { uid: string }> implements DownloadEngine {
  private readonly records = new Map<string, NativeRecord>();
  /** Events that arrived before the start call returned: a small file may be complete by then. */
  private readonly early = new Map<string, Report[]>();
  private readonly native: Module<RNOkDownload, Record<string, Report>> | undefined;
  private readonly registered: Promise<void> | undefined;

  constructor(private readonly options: NativeEngineOptions<Report>) {
    this.native = module(options.module);
    this.native?.on(options.event, (report) => this.take(report));
    this.registered = this.native?.register(AppConfig.DownloadDir);
    quietly(this.registered);
  }

  async start(options: DownloadStartOptions): Promise<string> {
    const { uid, url, fileName, headers } = options;
    const { native } = this;
    const { missing, refused } = this.options;
    if (!native) {
      options.error({ taskId: uid, errorMessage: missing });
      return uid;
    }
    const early: Report[] = [];
    this.early.set(uid, early);
    this.records.delete(uid);
    try {
      await this.registered;
      const { taskId } = await native.start({ uid, url, fileName, headers });
      if (taskId !== '-1') this.records.set(uid, { ...options, taskId });
      else if (refused) options.error({ taskId: uid, errorMessage: refused });
      return taskId;
    } finally {
      this.early.delete(uid);
      for (const report of early) this.take(report);
    }
  }

  async pause(taskId: string): Promise<void> {
    await this.native?.pause(taskId);
  }

  async resume(taskId: string): Promise<void> {
    await this.native?.resume(taskId);
  }

  async remove(taskId: string): Promise<void> {
    await this.native?.remove(taskId);
  }

  private take(report: Report): void {
    const early = this.early.get(report.uid);
    if (early) return void early.push(report);
    const record = this.records.get(report.uid);
    // Batches the changes, so that the screen renders once.
    if (record && runInAction(() => this.options.pass(record, report))) {
      this.records.delete(report.uid);
    }
  }
}
