import { makeAutoObservable, observableRef } from 'mobx';
import {
  type AudioToolHistoryType,
  AudioToolRecordsController,
  isDoneOrFailed,
  pollTask,
  type ToolTaskRecord,
  ToolTaskStatus,
} from '@/tasks';
import type { ToolVisit } from '@/tools/common/visit/ToolVisit';

interface WatchOptions<Task> {
  query(params: { task_id: string }): Promise<Task | undefined>;
  /** The counter of pending tasks to decrease when the task ends. */
  historyType: AudioToolHistoryType;
  /** Called when the task ends while the user is waiting for it. */
  onEnd(task: Task): void;
}

const POLL_INTERVAL_MS = 2000;

/** The server task behind a result screen: loads it, and polls until it has ended. */
export class WatchedTask<Task extends ToolTaskRecord> {
  task?: Task = undefined;
  isLoading = true;

  constructor(
    private readonly visit: ToolVisit,
    private readonly options: WatchOptions<Task>,
  ) {
    makeAutoObservable<this, 'options'>(
      this,
      { task: observableRef, options: false },
      { autoBind: true },
    );
  }

  get status(): number | undefined {
    return this.task?.status;
  }

  get hasFailedToLoad(): boolean {
    return !this.isLoading && !this.task;
  }

  /** Resolves when the task has ended or the screen is closed. */
  async watch(task_id: string | undefined): Promise<void> {
    const { visit, options } = this;
    if (!task_id) {
      visit.toast('任务无效');
      return visit.leave();
    }
    this.isLoading = true;
    const query = () => options.query({ task_id });
    this.show(await query().catch(() => void visit.toast('加载任务失败')));
    if (this.status !== ToolTaskStatus.PROCESSING) return;

    const polled = await visit.run(({ signal }) =>
      pollTask({
        query,
        signal,
        intervalMs: POLL_INTERVAL_MS,
        firstAfterMs: POLL_INTERVAL_MS,
        retryOn: 'all',
        isFinal: ({ status }) => status !== undefined && status !== ToolTaskStatus.PROCESSING,
      }),
    );
    // After a logout, the status can no longer be requested; shows an error instead of an endless
    // spinner.
    if (polled.end !== 'final') return this.show(undefined);
    this.show(polled.task);
    if (!isDoneOrFailed(polled.task)) return;
    AudioToolRecordsController.shared().reduceParsingCount(options.historyType);
    options.onEnd(polled.task);
  }

  private show(task: Task | undefined): void {
    this.task = task;
    this.isLoading = false;
  }
}
