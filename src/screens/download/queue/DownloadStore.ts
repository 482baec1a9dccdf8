import { actionBound, autorun, makeAutoObservable, reaction } from 'mobx';
import { openModal } from '@/components';
import { doubleTapGuard } from '@/services/doubleTap';
import { showToast } from '@/services/overlays';
import { maySaveToAlbum } from '@/services/permissions/album';
import { quietly } from '@/services/quietly';
import { single } from '@/services/single';
import { getStorage, setStorage } from '@/services/storage';
import {
  type DownloadStatus,
  RUNNING_STATUSES,
  recordOf,
  restoreRecord,
} from '../model/DownloadRecord';
import type { DownloadTaskOptions } from '../model/DownloadTaskOptions';
import { readRecords, writeRecords } from '../model/storedRecords';
import { withoutLogin } from '../model/withoutLogin';
import { DownloadSettingsStore } from '../settings/DownloadSettingsStore';
import { DownloadTaskStore } from '../task/DownloadTaskStore';
import { keepRecords } from './keepRecords';
import { statusGroupsOf } from './statusGroups';

const NOTICE_KEY = 'has-shown-first-download-modal';
const WRITE_DELAY_MS = 500;

/** Explains where files are saved; returns the function that closes the dialog. */
const showFirstDownloadModal = (): (() => void) => openModal('FirstDownloadModal', {});

/** Identifies the file that a task saves. */
const resultOf = (task: DownloadTaskOptions): string => {
  const { uri, needMergedAudioUri, type, saveType = type, saveTo = 'album', plugins } = task;
  // Tasks add this step themselves.
  const steps = plugins?.filter((name) => name !== 'videoMergeAudio');
  return JSON.stringify([uri, needMergedAudioUri, saveType, saveTo, steps]);
};

const isUnderWay = ({ status }: DownloadTaskStore): boolean =>
  status === 'pending' || RUNNING_STATUSES.includes(status);

/** The queue of all downloads in the app. */
export class DownloadStore {
  static readonly shared = single(() => new DownloadStore());

  /** Newest first. */
  taskList: DownloadTaskStore[] = [];
  /** Waiting tasks. The last one is the oldest, and starts first. */
  pendingTaskList: DownloadTaskStore[] = [];
  private persistTimer?: ReturnType<typeof setTimeout>;
  private readonly once = doubleTapGuard<DownloadTaskStore[] | undefined>();

  constructor() {
    makeAutoObservable<this, 'persistTimer' | 'once' | 'startTask'>(
      this,
      {
        persistTimer: false,
        once: false,
        // Always an action, so that the `autorun` below does not track what it reads.
        startTask: actionBound,
      },
      { autoBind: true },
    );
    this.load();
    this.persistToStorage();
    autorun(() => {
      while (this.hasFreeSlot) this.startTask();
    });
    reaction(() => this.statusGroups.map((group) => group.get()), this.schedulePersist);
    reaction(() => this.limit, this.persistToStorage);
    reaction(() => this.taskList.filter((task) => task.hasRecording).length, this.schedulePersist);
  }

  private get statusGroups() {
    return statusGroupsOf(this.taskList);
  }

  get statusCounts() {
    const counts = new Map<DownloadStatus, number>();
    for (const group of this.statusGroups)
      for (const [status, number] of group.get())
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

  /** Resolves with undefined if the user denies the album permission. */
  async createTask(options: DownloadTaskOptions): Promise<DownloadTaskStore | undefined> {
    return (await this.createTasks([options]))?.[0];
  }

  /**
   * Creates tasks that start in this order. A file that is not saved yet keeps its task, because
   * another one would only fill the album with copies. But what was recorded of a broadcast is not
   * what it sends now. `addedText` confirms that some are started.
   */
  createTasks(
    list: DownloadTaskOptions[],
    addedText?: string,
  ): Promise<DownloadTaskStore[] | undefined> {
    return this.once(JSON.stringify(list), () => this.admit(list.map(withoutLogin), addedText));
  }

  async removeTasks(uids: Iterable<string>): Promise<void> {
    const removed = new Set(uids);
    for (const task of this.taskList) if (removed.has(task.uid)) quietly(task.remove());
    const stays = ({ uid }: DownloadTaskStore) => !removed.has(uid);
    this.taskList = this.taskList.filter(stays);
    this.pendingTaskList = this.pendingTaskList.filter(stays);
  }

  /** Pauses a waiting task. */
  cancelPendingTask(uid: string): void {
    const task = this.pendingTaskList.find((waiting) => waiting.uid === uid);
    if (!task) return;
    this.pendingTaskList = this.pendingTaskList.filter((other) => other !== task);
    task.setStatus('paused');
  }

  /** Puts a failed or paused task back into the queue. */
  requeueTask(task: DownloadTaskStore): void {
    task.enqueue();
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

  private async admit(
    list: DownloadTaskOptions[],
    addedText?: string,
  ): Promise<DownloadTaskStore[] | undefined> {
    const [first] = list;
    if (!first) return undefined;
    const needsAlbum = !(first.type === 'audio' && first.saveTo === 'document');
    if (needsAlbum && !(await maySaveToAlbum())) return undefined;
    if (!getStorage(NOTICE_KEY)) {
      showFirstDownloadModal();
      setStorage(NOTICE_KEY, true);
    }
    const unsaved = this.taskList.filter(
      (task) => isUnderWay(task) || (task.status !== 'completed' && !task.hasRecording),
    );
    const known = new Map(
      [...unsaved, ...unsaved.filter(isUnderWay)].map((task) => [resultOf(task), task]),
    );
    const added: DownloadTaskStore[] = [];
    const tasks = list.map((options) => {
      const task = known.get(resultOf(options));
      if (task && isUnderWay(task)) return task;
      task?.enqueue(options);
      added.push(task ?? new DownloadTaskStore(options));
      return added.at(-1)!;
    });
    if (!added.length) showToast('正在保存，进度可以在【下载管理】中查看');
    else if (addedText) showToast(addedText, { type: 'success' });
    this.addTasks(added);
    // At once, as the user may leave the app right after his tap.
    this.persistToStorage();
    return tasks;
  }

  private addTasks(tasks: DownloadTaskStore[]): void {
    const newestFirst = [...tasks].reverse();
    this.taskList = [...newestFirst, ...this.taskList.filter((task) => !tasks.includes(task))];
    this.pendingTaskList.unshift(...newestFirst);
  }

  private startTask(): void {
    this.pendingTaskList.pop()?.resume();
  }

  /** Only removes the records, not the files. */
  private applyDownloadRecordRetention(): void {
    if (this.completedTaskCount > this.limit)
      this.taskList = keepRecords(this.taskList, this.limit);
  }

  /** Throttled, not debounced: a long series of changes must be stored while it lasts. */
  private schedulePersist(): void {
    this.persistTimer ??= setTimeout(this.persistToStorage, WRITE_DELAY_MS);
  }

  private persistToStorage(): void {
    clearTimeout(this.persistTimer);
    this.persistTimer = undefined;
    this.applyDownloadRecordRetention();
    writeRecords(this.taskList.map(recordOf));
  }

  private load(): void {
    this.taskList = readRecords().map((record) => new DownloadTaskStore(restoreRecord(record)));
  }
}
