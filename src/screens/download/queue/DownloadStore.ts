import { actionBound, autorun, makeAutoObservable, reaction } from 'mobx';
import { openModal } from '@/components';
import { doubleTapGuard } from '@/services/doubleTap';
import { maySaveToAlbum } from '@/services/permissions/album';
import { quietly } from '@/services/quietly';
import { single } from '@/services/single';
import { getStorage, setStorage } from '@/services/storage';
import { type DownloadStatus, recordOf, revive } from '../model/DownloadRecord';
import type { DownloadTaskOptions } from '../model/DownloadTaskOptions';
import { DownloadSettingsStore } from '../settings/DownloadSettingsStore';
import { DownloadTaskStore } from '../task/DownloadTaskStore';
import { keepRecords } from './keepRecords';
import { type StatusGroup, statusGroupsOf } from './statusGroups';
import { readRecords, writeEnded, writeRecords } from './storedRecords';

const NOTICE_KEY = 'has-shown-first-download-modal';
const WRITE_DELAY_MS = 500;

/** In these a task takes up one of the slots that the user allows. */
const RUNNING_STATUSES = ['downloading', 'transcoding', 'md5ing', 'converting', 'merging'] as const;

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
  /** Those that are stored as completed. */
  private readonly stored = new WeakSet<DownloadTaskStore>();
  private readonly once = doubleTapGuard<DownloadTaskStore[] | undefined>();

  constructor() {
    makeAutoObservable<this, 'persistTimer' | 'stored' | 'once' | 'startTask'>(
      this,
      {
        persistTimer: false,
        stored: false,
        once: false,
        // An observer calls it, which would otherwise count as a part of that observer.
        startTask: actionBound,
      },
      { autoBind: true },
    );
    this.load();
    this.persistToStorage();
    autorun(() => {
      while (this.hasFreeSlot) this.startTask();
    });
    reaction(
      () => this.statusGroups.map((group) => group.get()),
      (groups, before) => {
        const known = new Set(before);
        this.persistCompleted(groups.filter((group) => !known.has(group)));
        this.schedulePersist();
      },
    );
    reaction(() => this.limit, this.persistToStorage);
  }

  private get statusGroups() {
    return statusGroupsOf(this.taskList);
  }

  get statusCounts() {
    const counts = new Map<DownloadStatus, number>();
    for (const group of this.statusGroups)
      for (const [status, number] of group.get().counts)
        counts.set(status, (counts.get(status) ?? 0) + number);
    const count = (...statuses: DownloadStatus[]) =>
      statuses.reduce((sum, status) => sum + (counts.get(status) ?? 0), 0);
    return {
      completed: count('completed'),
      failed: count('failed'),
      active: this.taskList.length - count('completed', 'failed'),
      pending: count('pending'),
      downloading: count(...RUNNING_STATUSES),
      pureDownloading: count('downloading', 'transcoding'),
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
    const finishedOrHeld = this.taskList.length - this.downloadingAndPendingCount;
    if (finishedOrHeld > this.limit) this.taskList = keepRecords(this.taskList, this.limit);
  }

  /** Changes often come in bursts. A later one does not put the write off, or a long burst would never be stored. */
  private schedulePersist(): void {
    this.persistTimer ??= setTimeout(this.persistToStorage, WRITE_DELAY_MS);
  }

  /** Still stored as unfinished, a saved file would be saved a second time after a restart. */
  private persistCompleted(groups: StatusGroup[]): void {
    for (const task of groups.flatMap(({ tasks }) => tasks)) {
      if (task.status !== 'completed') this.stored.delete(task);
      else if (!this.stored.has(task)) {
        this.stored.add(task);
        writeEnded(recordOf(task));
      }
    }
  }

  private persistToStorage(): void {
    clearTimeout(this.persistTimer);
    this.persistTimer = undefined;
    this.applyDownloadRecordRetention();
    writeRecords(this.taskList.map(recordOf));
  }

  private load(): void {
    this.taskList = readRecords().map((record) => new DownloadTaskStore(revive(record)));
    for (const task of this.taskList) if (task.status === 'completed') this.stored.add(task);
  }
}
