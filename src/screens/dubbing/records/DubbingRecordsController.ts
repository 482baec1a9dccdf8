import { makeAutoObservable } from 'mobx';
import { confirmRemoval } from '@/components';
import { onLifecycle } from '@/services/lifecycle';
import { PagedList } from '@/services/PagedList';
import { reportFailure } from '@/services/request';
import { single } from '@/services/single';
import { getStorage, setStorage } from '@/services/storage';
import { Session } from '@/services/user/session';
import { type DubbingTask, TaskStatus } from '../model/types';
import { deleteDubbingRecord, fetchDubbingRecordList } from './api';

declare module '@/services/storage/keys' {
  interface StoredValues {
    'dubbing-records-list-cache': { list?: DubbingTask[] };
  }
}

export const taskIdOf = ({ task_id }: DubbingTask): string => task_id;

/** The user's dubbing history, and the tasks that may still be running. */
export class DubbingRecordsController {
  static readonly shared = single(() => new DubbingRecordsController());

  readonly list: PagedList<DubbingTask> = new PagedList({
    fetchPage: fetchDubbingRecordList,
    keyOf: taskIdOf,
    cache: {
      // The cache is kept after a logout, so only use it with a login.
      read: () =>
        Session.shared().userInfo ? getStorage('dubbing-records-list-cache')?.list : undefined,
      write: (list) => setStorage('dubbing-records-list-cache', { list }),
    },
    onPage: (records, isFirstPage) => isFirstPage && this.recount(records),
    onError: reportFailure,
  });
  private processing = new Set<string>();

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true });
    onLifecycle('accountChanged', this.forgetAccount);
  }

  get processingCount(): number {
    return this.processing.size;
  }

  setup(): void {
    void this.list.load();
  }

  unload(): void {
    this.list.reset();
  }

  addProcessingCount(taskId: string): void {
    this.processing.add(taskId);
  }

  reduceProcessingCount(taskId: string): void {
    this.processing.delete(taskId);
  }

  /** Deletes a record after a confirmation. `onDeleted` is called if the request succeeds. */
  didDeleteButtonClicked({ task_id }: DubbingTask, onDeleted?: () => void): void {
    const forget = () => {
      this.list.remove((record) => record.task_id === task_id);
      this.reduceProcessingCount(task_id);
      onDeleted?.();
    };
    confirmRemoval(
      '确认删除该配音记录吗？',
      '删除',
      () => void deleteDubbingRecord(task_id).then(forget, reportFailure),
    );
  }

  /** Counts the running tasks again, because nothing polls a task after its dialog was closed. */
  private recount(records: readonly DubbingTask[]): void {
    const running = records.filter(
      ({ task_status, is_trial }) => task_status === TaskStatus.generating && !is_trial,
    );
    this.processing = new Set(running.map(taskIdOf));
  }

  private forgetAccount(): void {
    this.processing.clear();
    this.list.reset();
  }
}
