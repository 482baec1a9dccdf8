import { makeAutoObservable } from 'mobx';
import { pollTask } from '@/tasks';
import {
  createDubbingTask,
  type DubbingTaskRequest,
  queryDubbingTask,
  type TaskMode,
} from '../model/api';
import { type DubbingTask, TaskStatus } from '../model/types';

const isFinal = ({ task_status }: DubbingTask) =>
  task_status === TaskStatus.done || task_status === TaskStatus.failed;

/** Creates a dubbing task and polls it. Stopping only ends the polling; the server continues. */
export class TaskRun {
  isWaiting = false;
  /** Mode of the task that was created last. */
  taskMode: TaskMode = 'sync';
  private wait: AbortController | undefined;

  constructor(private readonly intervalMs: number) {
    makeAutoObservable<this, 'wait'>(this, { wait: false }, { autoBind: true });
  }

  /**
   * Resolves with the finished or failed task. After `stop()`, returns the task only if the poll in
   * flight reports it finished.
   */
  async run(
    request: DubbingTaskRequest,
    onCreated?: (taskId: string) => void,
  ): Promise<DubbingTask | undefined> {
    this.stop();
    const wait = new AbortController();
    this.wait = wait;
    this.isWaiting = true;
    try {
      const { task_id, mode = 'sync' } = (await createDubbingTask(request)) ?? {};
      if (!task_id) throw new Error('The response has no task id');
      onCreated?.(task_id);
      if (wait.signal.aborted) return;
      this.setTaskMode(mode);
      let lastQuery: ReturnType<typeof queryDubbingTask> | undefined;
      const outcome = await pollTask({
        query() {
          lastQuery = queryDubbingTask(task_id);
          return lastQuery;
        },
        isFinal,
        intervalMs: this.intervalMs,
        retryOn: 'network',
        signal: wait.signal,
      });
      if (outcome.end === 'failed') throw outcome.error;
      if (outcome.end === 'final') return outcome.task;
      const late = wait.signal.aborted ? await lastQuery?.catch(() => undefined) : undefined;
      return late && isFinal(late) && this.wait === wait ? late : undefined;
    } finally {
      if (this.wait === wait) this.stop();
    }
  }

  stop(): void {
    this.wait?.abort();
    this.isWaiting = false;
  }

  private setTaskMode(mode: TaskMode): void {
    this.taskMode = mode;
  }
}
