import { makeAutoObservable } from 'mobx';
import { latest } from '@/services/latest';
import { UserStore } from '@/services/user';
import { Session } from '@/services/user/session';
import { afterInteractions } from '@/services/waiting';
import { failCreation } from './failCreation';
import type { PendingCount } from './pending/PendingCount';
import type { PollEnd } from './pollTask';

export interface TaskWaitOptions {
  /**
   * What the button "稍后查看" does. "hide" closes the dialog and keeps polling. "stop" ends the
   * polling, but a task that is still uploading is created later. "cancel" does not create such a
   * task either.
   */
  later: 'hide' | 'stop' | 'cancel';
  /** The badge keeps counting a task after "稍后查看" or after its polling has timed out. */
  keepsCount?: boolean;
  /** Polling continues after the user has left the screen. */
  outlivesScreen?: boolean;
}

export interface Submission<Source, Task> {
  pending: PendingCount;
  /** Returns what `create` needs, usually the URL of the uploaded file. */
  upload(): Promise<Source>;
  create(source: Source): Promise<{ task_id?: unknown } | undefined>;
  poll(taskId: string, signal: AbortSignal): Promise<PollEnd<Task>>;
}

export type TaskOutcome<Source, Task> =
  /** Show nothing: the user has stopped or left, or a newer task was started. */
  | { end: 'stopped' }
  /** The upload or the create request failed. */
  | { end: 'not-created'; error: unknown }
  | { end: 'no-task-id' }
  | (Exclude<PollEnd<Task>, { end: 'stopped' }> & { taskId: string; source: Source });

/** The state of one `run()`, kept apart so that a later run cannot change it. */
class Attempt {
  readonly polling = new AbortController();
  isCancelled = false;
  /** False once the user has dismissed the task, which removes it from the badge. */
  isCounted = true;
  giveBack?: () => void;
}

const STOPPED = { end: 'stopped' } as const;

/** Submits a screen's tasks, and holds the state of its waiting and failure dialogs. */
export class TaskWait {
  /** Progress of the latest task; continues while the waiting dialog is only hidden. */
  step: 'idle' | 'uploading' | 'processing' = 'idle';
  /** Whether the waiting dialog is visible. */
  isWaiting = false;
  /** Set while the failure dialog is open: the text with which it prefills the feedback form. */
  failureFeedback: string | undefined = undefined;
  private attempt: Attempt | undefined = undefined;
  private readonly failures = latest();

  constructor(private readonly options: TaskWaitOptions) {
    makeAutoObservable<this, 'options' | 'attempt' | 'failures'>(
      this,
      { options: false, attempt: false, failures: false },
      { autoBind: true },
    );
  }

  get isBusy(): boolean {
    return this.step !== 'idle';
  }

  /**
   * Uploads, creates the task, counts it and polls, while the waiting dialog is shown. Ignored
   * while that is open. Without a login, opens the login instead.
   */
  async run<Source, Task>(
    submission: Submission<Source, Task>,
  ): Promise<TaskOutcome<Source, Task>> {
    if (this.isWaiting || !UserStore.shared().checkLogin()) return STOPPED;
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

  /** Handles "稍后查看" and the link to the records. */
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

  /** Stops polling and closes both dialogs. The task is still created and counted. */
  abandon(): void {
    this.attempt?.polling.abort();
    this.finish();
    this.closeFailure();
  }

  /** Opens the failure dialog after the waiting dialog has closed. */
  showFailure(feedback: string): void {
    const isLatest = this.failures.begin();
    void afterInteractions().then(() => isLatest() && this.openFailure(feedback));
  }

  closeFailure(): void {
    this.failures.drop();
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
    // After a change of login, do not create a task that another account would pay for.
    if (attempt.isCancelled || !isSameLogin()) return STOPPED;
    this.uploaded(attempt);

    const id = (await create(source).catch(failCreation))?.task_id;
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
