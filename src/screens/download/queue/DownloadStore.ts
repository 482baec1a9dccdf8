import { actionBound, autorun, makeAutoObservable, reaction } from 'mobx';
import { openModal } from '@/components';
import { doubleTapGuard } from '@/services/doubleTap';
import { maySaveToAlbum } from '@/services/permissions/album';
import { quietly } from '@/services/quietly';
import { single } from '@/services/single';
import { getStorage, setStorage } from '@/services/storage';
import {
  type DownloadRecord,
  type DownloadStatus,
  recordOf,
  revive,
} from '../model/DownloadRecord';
import type { DownloadTaskOptions } from '../model/DownloadTaskOptions';
import { DownloadSettingsStore } from '../settings/DownloadSettingsStore';
import { DownloadTaskStore } from '../task/DownloadTaskStore';
import { keepRecords } from './keepRecords';

declare module '@/services/storage/keys' {
  interface StoredValues {
    'download-records': DownloadRecord[];
  }
}

const RECORDS_KEY = 'download-records';
const NOTICE_KEY = 'has-shown-first-download-modal';
const WRITE_DELAY_MS = 500;

/** In these a task takes up one of the slots that the user allows. */
const RUNNING_STATUSES = new Set<DownloadStatus>([
  ...(['downloading', 'transcoding', 'md5ing', 'converting', 'merging'] as const),
]);

/** Tells where downloads go; gives what closes it. */
const showFirstDownloadModal = (): (() => void) => openModal('FirstDownloadModal', {});

/** Every download of the app. */
export class DownloadStore {
  static readonly shared = single(() => new DownloadStore());

  /** Newest first. */
  taskList: DownloadTaskStore[] = [];
  /** Those that wait for a free slot; the oldest is last, and starts first. */
  pendingTaskList: DownloadTaskStore[] = [];
  private persistTimer?: ReturnType<typeof setTimeout>;
  private lastCompletedCount = 0;
  private readonly once = doubleTapGuard<DownloadTaskStore[] | undefined>();

  constructor() {
    makeAutoObservable<this, 'persistTimer' | 'lastCompletedCount' | 'once' | 'startTask'>(
      this,
      {
        persistTimer: false,
        lastCompletedCount: false,
        once: false,
        // An observer calls it, which would otherwise count as a part of that observer.
        startTask: actionBound,
      },
      { autoBind: true },
    );
    this.load();
    this.applyDownloadRecordRetention();
    this.lastCompletedCount = this.completedTaskCount;
    this.persistToStorage();
    autorun(() => {
      while (this.hasFreeSlot) this.startTask();
    });
    reaction(
      () => `${this.limit} ${this.taskList.map(({ status }) => status)}`,
      () => {
        const hasSaved = this.completedTaskCount > this.lastCompletedCount;
        this.applyDownloadRecordRetention();
        this.lastCompletedCount = this.completedTaskCount;
        // Still stored as unfinished, it would be saved a second time after a restart.
        if (hasSaved) this.persistToStorage();
        else this.schedulePersist();
      },
    );
  }

  get statusCounts() {
    const count = (fits: (status: DownloadStatus) => boolean) =>
      this.taskList.reduce((sum, { status }) => sum + Number(fits(status)), 0);
    const completed = count((status) => status === 'completed');
    const failed = count((status) => status === 'failed');
    return {
      completed,
      failed,
      active: this.taskList.length - completed - failed,
      pending: count((status) => status === 'pending'),
      downloading: count((status) => RUNNING_STATUSES.has(status)),
      pureDownloading: count((status) => status === 'downloading' || status === 'transcoding'),
    };
  }

  get downloadingTaskCount(): number {
    return this.statusCounts.downloading;
  }

  get downloadingAndPendingCount(): number {
    return this.statusCounts.downloading + this.statusCounts.pending;
  }

  get activeTaskCount(): number {
    return this.statusCounts.active;
  }

  get pureDownloadingCount(): number {
    return this.statusCounts.pureDownloading;
  }

  get completedTaskList(): DownloadTaskStore[] {
    return this.taskList.filter(({ status }) => status === 'completed');
  }

  get completedTaskCount(): number {
    return this.statusCounts.completed;
  }

  get failedTaskList(): DownloadTaskStore[] {
    return this.taskList.filter(({ status }) => status === 'failed');
  }

  get failedTaskCount(): number {
    return this.statusCounts.failed;
  }

  /** Resolves with nothing when the user does not let the app save. */
  async createTask(options: DownloadTaskOptions): Promise<DownloadTaskStore | undefined> {
    return (await this.createTasks([options]))?.[0];
  }

  /** The tasks start in the order of the list. A repeated request gets the tasks of the first. */
  createTasks(list: DownloadTaskOptions[]): Promise<DownloadTaskStore[] | undefined> {
    return this.once(JSON.stringify(list), () => this.admit(list));
  }

  async removeTasks(uids: Iterable<string>): Promise<void> {
    const removed = new Set(uids);
    for (const task of this.taskList) if (removed.has(task.uid)) quietly(task.remove());
    const stays = ({ uid }: DownloadTaskStore) => !removed.has(uid);
    this.taskList = this.taskList.filter(stays);
    this.pendingTaskList = this.pendingTaskList.filter(stays);
  }

  /** The task waits no longer for its turn, but for the user. */
  cancelPendingTask(uid: string): void {
    const task = this.pendingTaskList.find((waiting) => waiting.uid === uid);
    if (!task) return;
    this.pendingTaskList = this.pendingTaskList.filter((other) => other !== task);
    task.setStatus('paused');
  }

  /** A paused task that has not begun yet waits for its turn again. */
  requeueTask(task: DownloadTaskStore): void {
    task.setStatus('pending');
    this.pendingTaskList.unshift(task);
  }

  private get limit(): number {
    return DownloadSettingsStore.shared().maxCompletedFailedRecordCount;
  }

  private get hasFreeSlot(): boolean {
    const { threads } = DownloadSettingsStore.shared();
    const isWaiting = this.pendingTaskList.length > 0;
    return isWaiting && (threads === 0 || this.downloadingTaskCount < threads);
  }

  private async admit(list: DownloadTaskOptions[]): Promise<DownloadTaskStore[] | undefined> {
    const [first] = list;
    if (!first) return undefined;
    const needsAlbum = !(first.type === 'audio' && first.saveTo === 'document');
    if (needsAlbum && !(await maySaveToAlbum())) return undefined;
    if (!getStorage(NOTICE_KEY)) {
      showFirstDownloadModal();
      setStorage(NOTICE_KEY, true);
    }
    const tasks = list.map((options) => new DownloadTaskStore(options));
    this.addTasks(tasks);
    return tasks;
  }

  private addTasks(tasks: DownloadTaskStore[]): void {
    const newestFirst = [...tasks].reverse();
    this.taskList.unshift(...newestFirst);
    this.pendingTaskList.unshift(...newestFirst);
  }

  private startTask(): void {
    quietly(this.pendingTaskList.pop()?.start());
  }

  /** Only the records go: files stay where they are. */
  private applyDownloadRecordRetention(): void {
    const kept = keepRecords(this.taskList, this.limit);
    if (kept === this.taskList) return;
    this.taskList = kept;
    this.pendingTaskList = this.pendingTaskList.filter((task) => kept.includes(task));
  }

  /** Changes often come in bursts. A later one does not put the write off, or a long burst would never be stored. */
  private schedulePersist(): void {
    this.persistTimer ??= setTimeout(this.persistToStorage, WRITE_DELAY_MS);
  }

  private persistToStorage(): void {
    clearTimeout(this.persistTimer);
    this.persistTimer = undefined;
    setStorage(RECORDS_KEY, this.taskList.map(recordOf));
  }

  private load(): void {
    const stored = getStorage(RECORDS_KEY);
    const records = Array.isArray(stored) ? stored : [];
    this.taskList = records.map((record) => new DownloadTaskStore(revive(record)));
  }
}
