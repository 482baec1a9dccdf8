/*
 * Executes the instructions in the server's replies and sends the outcome back, which may bring
 * further instructions. A reply is shown first; its instruction then waits in a promise queue, so
 * that runs do not overlap. A successful run stores its files in the shared `ChatState` before the
 * follow-up question is sent, and an instruction in the answer runs as the next round under the
 * same abort signal. A failed run sends its logs instead. Closing is final: work still queued then
 * returns without running.
 */
import { showToast } from '@/services/overlays';
import { reportFailure } from '@/services/request';
import {
  type ExecuteInstruction,
  type ExecutionResult,
  InstructionExecutor,
  stepsOf,
} from '../instructions/InstructionExecutor';
import { extractMediaInfo, uniqueName } from '../media/mediaInfo';
import type { ChatReply } from '../types';
import type { ErrorFeedback } from './api';
import { runDoneReply, runFailedReply, textItem } from './builtInReplies';
import { type ChatState, NO_OUTPUT } from './ChatState';
import { contextOf, outputResultOf } from './outputs';

export const ERROR_FEEDBACK = '__ERROR_FEEDBACK__';

/** Maximum number of follow-up instructions from the server for one message. */
const MAX_ROUNDS = 20;

/**
 * An instruction with neither arguments nor steps needs no run, so its reply is merely shown.
 */
const hasWork = (instruction?: ExecuteInstruction): instruction is ExecuteInstruction =>
  !!(instruction?.args?.length || instruction?.steps?.length);

function describe(instruction: ExecuteInstruction, title?: string): string {
  const { length } = stepsOf(instruction);
  if (instruction.type === 'preview') return '正在生成预览，请稍候...';
  if (length) return `将分${length}步处理，请不要退出界面...`;
  return title || '正在处理中，请不要退出界面...';
}

/**
 * Runs the instructions of a conversation one after another, and reports their results to the
 * server.
 */
export class InstructionRunner {
  private readonly executor = new InstructionExecutor();
  /**
   * Belongs to the current or latest run and is replaced when the next one starts.
   */
  private aborter = new AbortController();
  /** True after the screen was closed. Nothing is run or sent then. */
  isClosed = false;
  /**
   * Arguments of the latest instruction that was started, kept for error feedback. Empty if it has
   * steps but no `args`.
   */
  private lastArgs: string[] = [];
  /** Replies whose instructions belong to the current run. */
  private replyIds: string[] = [];
  /**
   * Settles when the last queued run has ended. It must not reject, or the runs chained after it
   * would be skipped.
   */
  private queue: Promise<void> = Promise.resolve();

  constructor(private readonly state: ChatState) {}

  /**
   * Shows a response, and resolves after its instruction and all follow-up instructions are
   * finished.
   */
  async takeReply(reply: ChatReply): Promise<void> {
    const { execute } = reply;
    // Its buttons must not save an earlier result if its own run fails.
    const replyId = this.state.appendAssistantReply(
      reply,
      hasWork(execute) ? NO_OUTPUT : undefined,
    );
    if (!hasWork(execute)) return;
    // Read now rather than when the run starts, because a later reply may have replaced the
    // controls by then.
    const title = this.state.ui.progress?.title;
    this.queue = this.queue.then(() => {
      // Created when the run starts, not when it is queued, so aborting one run leaves those
      // waiting behind it intact.
      this.aborter = new AbortController();
      this.replyIds = [];
      return this.runInstruction(execute, replyId, title, this.aborter.signal);
    });
    await this.queue;
  }

  /** A reply's own button does not cancel the run of another one. */
  cancel(replyId?: string): void {
    if (replyId && !this.replyIds.includes(replyId)) return;
    this.aborter.abort();
    // The screen is reset at once, without waiting for the executor to stop.
    this.state.endRun();
    this.state.setProgress(0);
  }

  close(): void {
    this.isClosed = true;
    this.cancel();
    // Waits for the queue, so that files are not deleted while a run may still be using them.
    void this.queue.then(this.executor.discardFiles);
  }

  feedback(error_logs: string): ErrorFeedback {
    return { error_logs, failed_args: this.lastArgs, retry_count: this.state.retryCount };
  }

  /** Never rejects. */
  private async runInstruction(
    instruction: ExecuteInstruction,
    replyId: string,
    title: string | undefined,
    signal: AbortSignal,
    round = 1,
  ): Promise<void> {
    const { state, executor } = this;
    if (this.isClosed) return;
    this.lastArgs = instruction.args ?? [];
    this.replyIds.push(replyId);
    // Ends before `startRun`, so neither the progress display nor the server is involved.
    if (!state.mediaList.length) return showToast('请先选择媒体文件');
    // Rounds count from 1, so 20 instructions can run and the 21st is reported as a failure. This
    // ends a conversation in which the server keeps answering with new work.
    if (round > MAX_ROUNDS) return this.reportFailure('Too many instructions after one message');
    state.startRun(describe(instruction, title));
    const onProgress = (percent: number, description?: string) => {
      // Progress that arrives after a cancel would overwrite the reset display.
      if (!signal.aborted) state.setProgress(percent, description);
    };
    // A rejection becomes a failed result without logs, so both kinds of failure take the same
    // path below.
    const result = await executor
      .execute(instruction, state.mediaList, { signal, onProgress })
      .catch((): ExecutionResult => ({ success: false }));

    if (result.success) {
      // Follow-up runs happen inside this call. Unless the user cancels, the state therefore stays
      // executing while the server is asked in between.
      await this.finish(instruction, replyId, result, signal, round);
      state.forgetRetries();
    } else {
      await this.reportFailure(result.logs ?? '');
    }
    state.endRun();
  }

  private async finish(
    instruction: ExecuteInstruction,
    replyId: string,
    result: ExecutionResult,
    signal: AbortSignal,
    round: number,
  ) {
    const { state } = this;
    const path = result.output_path;
    const isPreview = instruction.type === 'preview';
    const context = contextOf(result, isPreview ? '预览' : '处理结果');
    // Stored before the first await, so the files are available even if probing or the follow-up
    // request fails.
    state.keepResult(result, replyId, context);
    const { output } = state;
    const media = path ? await extractMediaInfo(path, uniqueName('output')) : null;
    // A preview must not become the input of the next run, nor can a file that could not be
    // probed.
    if (media && !isPreview) {
      const output_name = result.all_outputs ? '链式处理结果' : '处理结果';
      state.setResult({ ...media, is_output: true, output_name });
    }

    // Without a follow-up text the run ends here, and no further message is added.
    const followUp = instruction.on_complete?.send_message;
    if (!followUp || this.isClosed) return;
    const reply = await state
      .ask(followUp, {
        execution_context: context,
        output_result: media ? outputResultOf(media) : undefined,
      })
      .catch((error) => this.reportUnsent(error));
    if (!reply) {
      // The server's reply would have had the buttons.
      if (path && !isPreview)
        state.appendNotice('assistant', runDoneReply(!!result.all_outputs), output);
      return;
    }
    // The user may have sent another message during the run, whose files must not be taken.
    const nextId = state.appendAssistantReply(reply, output);
    // After a cancel the reply is still shown, but its instruction is not run. Passing on the same
    // signal lets one cancel end the whole chain.
    if (hasWork(reply.execute) && !signal.aborted) {
      await this.runInstruction(reply.execute, nextId, state.ui.progress?.title, signal, round + 1);
    }
  }

  reportUnsent(error: unknown, text = '发送失败，请重试'): void {
    if (!this.isClosed) reportFailure(error, text);
  }

  private async reportFailure(logs: string): Promise<void> {
    const { state } = this;
    if (this.isClosed) return;
    // A temporary message, removed below whether or not the server answers.
    const waiting = state.appendNotice('loading', { messages: [textItem('正在分析问题...')] });
    const reply = await state
      .ask(ERROR_FEEDBACK, {
        error_feedback: this.feedback(logs),
        execution_context: state.executionContext,
      })
      .catch(() => undefined);
    state.removeMessage(waiting);
    // An instruction in this reply is not run, so a failure does not start another run by itself.
    if (reply) return void state.appendAssistantReply(reply);
    state.appendNotice('error', runFailedReply);
    if (!this.isClosed) showToast('处理失败', { type: 'error' });
  }
}
