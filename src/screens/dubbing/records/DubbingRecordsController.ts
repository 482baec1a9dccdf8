import { makeAutoObservable } from 'mobx';
import { onLifecycle } from '@/services/lifecycle';
import { single } from '@/services/single';
import { type DubbingTask, TaskStatus } from '../model/types';

/** The user's dubbing history, and the syntheses of this run that have not been seen to end. */
export class DubbingRecordsController {
  static readonly shared = single(() => new DubbingRecordsController());

  private readonly processing = new Set<string>();

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true });
    onLifecycle('accountChanged', this.forgetAccount);
  }

  get processingCount(): number {
    return this.processing.size;
  }

  addProcessingCount(taskId: string): void {
    this.processing.add(taskId);
  }

  reduceProcessingCount(taskId: string): void {
    this.processing.delete(taskId);
  }

  /** Nobody waits for a task whose dialog was closed: only a loaded record tells of its end. */
  noteFinished(records: DubbingTask[]): void {
    for (const { task_id, task_status } of records) {
      if (task_status !== TaskStatus.generating) this.reduceProcessingCount(task_id);
    }
  }

  private forgetAccount(): void {
    this.processing.clear();
  }
}
