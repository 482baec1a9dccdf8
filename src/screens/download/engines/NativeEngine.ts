import { runInAction } from 'mobx';
import type { RNOkDownload } from '@/platform/contracts/RNOkDownload';
import type { Module } from '@/platform/moduleTypes';
import { AppConfig } from '@/services/AppConfig';
import { quietly } from '@/services/quietly';
import type { DownloadCallbacks, DownloadEngine, DownloadStartOptions } from './DownloadEngine';

export interface NativeRecord extends DownloadCallbacks {
  taskId: string;
}

export interface NativeEngineOptions<Events, Event extends keyof Events & string> {
  /** Undefined if the phone lacks it. */
  native: Module<RNOkDownload, Events> | undefined;
  event: Event;
  /** Error message if the phone lacks the module. */
  missing: string;
  /** Error message if the module returns the id "-1", which means that it created no task. */
  refused?: string;
  /** Passes an event to the callbacks of the download. Returns true for the last event. */
  pass(record: NativeRecord, report: Events[Event]): boolean;
}

/** A download engine in a native module, which runs in the background and sends events. */
export class NativeEngine<Event extends string, Events extends Record<Event, { uid: string }>>
  implements DownloadEngine
{
  private readonly records = new Map<string, NativeRecord>();
  /** Events that arrived before the start call returned: a small file may be complete by then. */
  private readonly early = new Map<string, Events[Event][]>();
  private readonly registered: Promise<void> | undefined;

  constructor(private readonly options: NativeEngineOptions<Events, Event>) {
    options.native?.on(options.event, (report) => this.take(report));
    this.registered = options.native?.register(AppConfig.DownloadDir);
    quietly(this.registered);
  }

  async start(options: DownloadStartOptions): Promise<string> {
    const { uid, url, fileName, headers } = options;
    const { native, missing, refused } = this.options;
    if (!native) {
      options.error({ taskId: uid, errorMessage: missing });
      return uid;
    }
    const early: Events[Event][] = [];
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
    await this.options.native?.pause(taskId);
  }

  async resume(taskId: string): Promise<void> {
    await this.options.native?.resume(taskId);
  }

  async remove(taskId: string): Promise<void> {
    await this.options.native?.remove(taskId);
  }

  private take(report: Events[Event]): void {
    const early = this.early.get(report.uid);
    if (early) return void early.push(report);
    const record = this.records.get(report.uid);
    // Batches the changes, so that the screen renders once.
    if (record && runInAction(() => this.options.pass(record, report))) {
      this.records.delete(report.uid);
    }
  }
}
