import { makeAutoObservable } from 'mobx';
import { Session } from '@/services/user/session';
import {
  clearPollFailOpenDeferTimer,
  type DeferredOpenHolder,
  schedulePollFailModalOpen,
} from './deferredOpening';
import type { PendingCount } from './pending/PendingCount';
import type { PollEnd } from './pollTask';

export interface TaskWaitOptions {
  /**
   * What "稍后查看" does. "hide": the poll goes on and its end still counts. "stop": the poll ends;
   * a task whose upload is under way is still created. "cancel": such a task is not created either.
   */
  later: 'hide' | 'stop' | 'cancel';
  /** A task that is no longer waited for ("稍后查看", the limit of its poll) stays in the count. */
  keepsCount?: boolean;
  /** Leaving the screen does not end the poll. */
  outlivesScreen?: boolean;
}

export interface Submission<Source, Task> {
  pending: PendingCount;
  /** Gives what `create` needs, usually the address of the upload. */
  upload(): Promise<Source>;
  create(source: Source): Promise<{ task_id?: unknown } | undefined>;
  poll(taskId: string, signal: AbortSignal): Promise<PollEnd<Task>>;
}

export type TaskOutcome<Source, Task> =
  /** Nothing is to be shown: the user has stopped it or left, or a newer start has taken over. */
  | { end: 'stopped' }
  /** The upload or the create request has failed. */
  | { end: 'not-created'; error: unknown }
  | { end: 'no-task-id' }
  | (Exclude<PollEnd<Task>, { end: 'stopped' }> & { taskId: string; source: Source });

/** One start of a task. Its marks are its own, so that a later start revives nothing. */
class Attempt {
  readonly polling = new AbortController();
  isCancelled = false;
  /** False once the user has dismissed it, which takes it off the badge. */
  isCounted = true;
  giveBack?: () => void;
}

const STOPPED = { end: 'stopped' } as const;

/** A screen's submissions, with the state of their waiting and failure dialogs. */
export class TaskWait {
  /** Of the latest start; it goes on behind a waiting dialog that is only hidden. */
  step: 'idle' | 'uploading' | 'processing' = 'idle';
  /** The waiting dialog shows. */
  isWaiting = false;
  /** While the failure dialog shows: the text with which its link fills the feedback form. */
  failureFeedback: string | undefined = undefined;
  private attempt: Attempt | undefined = undefined;
  private readonly opening: DeferredOpenHolder = {};

  constructor(private readonly options: TaskWaitOptions) {
    makeAutoObservable<this, 'options' | 'attempt' | 'opening'>(
      this,
      { options: false, attempt: false, opening: false },
      { autoBind: true },
    );
  }

  get isBusy(): boolean {
    return this.step !== 'idle';
  }

  /** Uploads, creates, counts and polls under the waiting dialog. A second tap meanwhile is ignored. */
  async run<Source, Task>(
    submission: Submission<Source, Task>,
  ): Promise<TaskOutcome<Source, Task>> {
    if (this.isWaiting) return STOPPED;
    this.abandon();
    const attempt = new Attempt();
    this.attempt = attempt;
    this.isWaiting = true;
    this.step = 'uploading';
    const outcome = await this.submit(attempt, submission).catch(
      (error: unknown) => ({ end: 'not-created', error }) as const,
    );
    if (this.attempt !== attempt) return STOPPED;
    this.finish();
    return outcome;
  }

  /** "稍后查看", and the way to the records. */
  later(): void {
    const { attempt, options } = this;
    this.isWaiting = false;
    if (!attempt || options.later === 'hide') return;
    attempt.isCancelled = options.later === 'cancel';
    if (!options.keepsCount) {
      attempt.isCounted = false;
      attempt.giveBack?.();
    }
    this.abandon();
  }

  /** Stops waiting and closes both dialogs. The task is still created, and stays in the count. */
  abandon(): void {
    this.attempt?.polling.abort();
    this.finish();
    this.closeFailure();
  }

  /** Opens the failure dialog once the waiting dialog has gone. */
  showFailure(feedback: string): void {
    schedulePollFailModalOpen(this.opening, feedback, this.openFailure);
  }

  closeFailure(): void {
    clearPollFailOpenDeferTimer(this.opening);
    this.failureFeedback = undefined;
  }

  unload(): void {
    if (this.options.outlivesScreen) this.closeFailure();
    else this.abandon();
  }

  private async submit<Source, Task>(
    attempt: Attempt,
    { pending, upload, create, poll }: Submission<Source, Task>,
  ): Promise<TaskOutcome<Source, Task>> {
    const login = Session.shared().generation;
    const isSameLogin = () => Session.shared().generation === login;
    const source = await upload();
    // Another account must not pay for it.
    if (attempt.isCancelled || !isSameLogin()) return STOPPED;
    this.uploaded(attempt);

    const id = (await create(source))?.task_id;
    const taskId = typeof id === 'string' ? id.trim() : '';
    if (!taskId) return { end: 'no-task-id' };
    if (!isSameLogin()) return STOPPED;
    if (attempt.isCounted) attempt.giveBack = pending.begin();
    if (attempt.polling.signal.aborted) return STOPPED;

    const polled = await poll(taskId, attempt.polling.signal);
    if (polled.end === 'stopped') return STOPPED;
    if (polled.end !== 'timeout' || !this.options.keepsCount) attempt.giveBack?.();
    return { ...polled, taskId, source };
  }

  private uploaded(attempt: Attempt): void {
    if (this.attempt === attempt) this.step = 'processing';
  }

  private finish(): void {
    this.attempt = undefined;
    this.isWaiting = false;
    this.step = 'idle';
  }

  private openFailure(feedback: string): void {
    this.failureFeedback = feedback;
  }
}
