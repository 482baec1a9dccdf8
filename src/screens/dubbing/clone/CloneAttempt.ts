/*
 * Takes one recording through upload, task creation, polling and creation of the voice, and
 * exposes the progress as observable state for the dialogs. `run` resets that state, awaits
 * `clone` and hands the outcome to `end`; an error then leads to the login or to the failure
 * dialog. What is shown is kept apart from what is running, so `closeProgress` changes only the
 * former. `run` does not check for an attempt in progress, so callers must test `isRunning` first.
 */
import { makeAutoObservable } from 'mobx';
import { navigate } from '@/services/navigation';
import { showToast } from '@/services/overlays';
import { errorMessage } from '@/services/request';
import { unixSeconds } from '@/services/unixSeconds';
import { uploadToOss } from '@/services/uploads';
import { UserStore } from '@/services/user';
import { afterInteractions } from '@/services/waiting';
import { isRefusalHandled, pollTask } from '@/tasks';
import {
  createDubbingCloneAnchor,
  createDubbingCloneTask,
  queryDubbingCloneTask,
  VerifyStatus,
} from './api';

const QUERY_INTERVAL_MS = 3000;

export interface CloneOrder {
  filePath: string;
  /** Milliseconds. */
  duration: number;
  /** The text that the user read. */
  text: string;
}

export interface CloneFailDetail {
  /** Empty if the reason is unknown. */
  message: string;
  taskId?: string;
}

export const showCloningContinuesToast = () =>
  showToast('克隆任务进行中，稍后可在「我的克隆」中查看', { type: 'info', duration: 4500 });

/**
 * Creates a voice from a recording: uploads it, and polls until it is verified. Closing the dialog
 * does not cancel it.
 */
export class CloneAttempt {
  isRunning = false;
  /** The open dialog. "progress" also shows the success. */
  dialog: 'progress' | 'failure' | undefined = undefined;
  hasSucceeded = false;
  queryCount = 0;
  cloneFailDetail: CloneFailDetail = { message: '' };

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true });
  }

  /** Resolves with whether the voice was created. */
  async run(order: CloneOrder): Promise<boolean> {
    // Set before the first `await`, so a second tap already sees the attempt as running.
    this.isRunning = true;
    this.hasSucceeded = false;
    this.queryCount = 0;
    // Replaced as a whole, so that the task id of an earlier attempt does not survive.
    this.cloneFailDetail = { message: '' };
    await afterInteractions();
    // After an `await` the state is changed through methods such as this one, because they are
    // actions and the rest of `run` no longer is.
    this.show('progress');
    try {
      this.end(await this.clone(order));
    } catch (error) {
      this.end(false);
      // Opens the login if that was refused.
      if (isRefusalHandled(error)) UserStore.shared().checkLogin();
      else await this.tellFailure(error);
    }
    return this.hasSucceeded;
  }

  /** Called by the progress dialog's buttons. */
  async closeProgress(): Promise<void> {
    this.show(undefined);
    // Before success, closing only hides the dialog. Afterwards it leads to the list of cloned
    // voices.
    if (!this.hasSucceeded) return void showCloningContinuesToast();
    await afterInteractions();
    navigate('DubbingAnchor', { cateType: 'clone' });
  }

  show(dialog: CloneAttempt['dialog']): void {
    this.dialog = dialog;
  }

  /** Resolves with false if the account has changed meanwhile. */
  private async clone({ filePath, duration, text }: CloneOrder): Promise<boolean> {
    // A function, because the account must be read again after the upload and compared with the
    // one that started it.
    const userCode = () => UserStore.shared().userInfo?.user_code;
    const owner = userCode();
    const objectKey = `userdata/peiyin-clone/${owner}_${unixSeconds()}.m4a`;
    const { url } = await uploadToOss({ apiSource: 'aliyun', filePath, objectKey });
    // Returning false rather than throwing ends the attempt without a failure dialog for the new
    // account.
    if (userCode() !== owner) return false;
    const order = { source_url: url, verify_text: text, source_duration: duration };
    const taskId = (await createDubbingCloneTask(order))?.task_id;
    if (!taskId) throw new Error();
    // Stored before polling, so that a later failure can be reported with its task id.
    this.setCloneFailDetail({ taskId });

    const outcome = await pollTask({
      query: () => this.query(taskId),
      isFinal: ({ verify_status: status }) =>
        status === VerifyStatus.passed || status === VerifyStatus.failed,
      intervalMs: QUERY_INTERVAL_MS,
      retryOn: 'network',
    });
    if (outcome.end === 'failed') throw outcome.error;
    // Polling that ended without a final status is not treated as an error: the progress closes
    // and no failure is shown.
    if (outcome.end !== 'final') return false;
    const { verify_status, verify_msg = '' } = outcome.task;
    if (verify_status === VerifyStatus.failed) {
      // Kept as well as thrown, because `tellFailure` passes the stored message as the fallback
      // text.
      this.setCloneFailDetail({ message: verify_msg });
      throw new Error(verify_msg);
    }
    // Passing verification does not finish the job: this request must succeed too. If it throws,
    // the whole attempt counts as failed.
    await createDubbingCloneAnchor(taskId);
    return true;
  }

  private query(taskId: string) {
    // Counts requests sent, including those that fail. The progress dialog shows the number.
    this.queryCount++;
    return queryDubbingCloneTask(taskId);
  }

  private end(hasSucceeded: boolean): void {
    this.isRunning = false;
    this.hasSucceeded = hasSucceeded;
    // A failure closes the progress dialog. On success an open dialog stays and switches its
    // content, so the toast is needed only if the user has closed it.
    if (!hasSucceeded) this.dialog = undefined;
    else if (!this.dialog) showToast('声音克隆成功', { type: 'success' });
  }

  private async tellFailure(error: unknown): Promise<void> {
    this.setCloneFailDetail({ message: errorMessage(error, this.cloneFailDetail.message) });
    // `end` has just hidden the progress dialog; the failure dialog waits for that to settle.
    await afterInteractions();
    this.show('failure');
  }

  private setCloneFailDetail(detail: Partial<CloneFailDetail>): void {
    // Merges, so setting the message keeps the task id.
    Object.assign(this.cloneFailDetail, detail);
  }
}
