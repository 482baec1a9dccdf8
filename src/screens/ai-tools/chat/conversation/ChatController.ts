/*
 * Turns what the user does on the chat screen into changes of the conversation state and requests
 * to the server. Typed texts, confirmed adjustments and retries go through `converse`, which asks
 * the server and hands the reply to the runner; the runner executes its instruction and writes the
 * results into the same `ChatState`. State and runner are a pair, so a new session replaces both.
 * Saving bypasses the runner and remembers the saved paths, which decide whether leaving needs a
 * question.
 */
import { makeAutoObservable, observableRef } from 'mobx';
import { WorkFiles } from '@/media';
import type { MediaAsset } from '@/media/picker';
import { askBeforeLeaving } from '@/services/askBeforeLeaving';
import { navigateUnchecked } from '@/services/navigation';
import { showToast } from '@/services/overlays';
import { extractMediaInfoList } from '../media/mediaInfo';
import type { AdjustValues, ButtonAction, ChatMessage, ChatOutput } from '../types';
import { describeAdjustments, textOfAdjustments } from './adjustments';
import { getWelcomeMessage, type MessageParams } from './api';
import { welcomeReply } from './builtInReplies';
import { ChatState } from './ChatState';
import { ERROR_FEEDBACK, InstructionRunner } from './InstructionRunner';
import { saveAll, saveResult, saveToFiles, shareResult } from './saving';

/** Controller of a chat screen. Nothing is stored. */
export class ChatController {
  state = new ChatState();
  /**
   * Must be initialized after `state`, whose instance it keeps for its whole life.
   */
  private runner = new InstructionRunner(this.state);
  private isSaving = false;
  /**
   * Results in the album. Shared ones are not included, because the phone does not tell whether the
   * user has closed the share sheet without sharing.
   */
  private readonly savedPaths = new Set<string | undefined>();
  /**
   * Temporary copies of the selected media. Results are not included, because another app may still
   * be reading a shared file.
   */
  private readonly copies = new WorkFiles();

  constructor() {
    // `state` is observed by reference, because `ChatState` makes its own fields observable. The
    // other excluded fields are bookkeeping whose changes trigger no reaction. Bound methods can
    // be passed as callbacks.
    makeAutoObservable<this, 'runner' | 'isSaving' | 'savedPaths' | 'copies'>(
      this,
      { state: observableRef, runner: false, isSaving: false, savedPaths: false, copies: false },
      { autoBind: true },
    );
  }

  async loadWelcome(): Promise<void> {
    const { state } = this;
    // `state` was read before the request, so a late answer goes to the conversation that asked
    // for it, even if the session has been reset since.
    state.appendAssistantReply(await getWelcomeMessage(state.sessionId).catch(() => welcomeReply));
  }

  resetSession(): void {
    // Comes first, because the old runner can no longer be reached for closing once it is
    // replaced.
    this.unload();
    this.state = new ChatState();
    this.runner = new InstructionRunner(this.state);
  }

  unload(): void {
    this.runner.close();
    this.copies.discardAll();
  }

  /** Returns true if the user is asked first, because leaving would lose a run or its result. */
  beforeBack(): boolean {
    const { isExecuting, mediaList } = this.state;
    const result = mediaList.find(({ is_output }) => is_output);
    const isUnsaved = !!result && !this.savedPaths.has(result.local_path);
    return (isExecuting || isUnsaved) && askBeforeLeaving();
  }

  async sendMessage(text = ''): Promise<void> {
    // Blank text is dropped, but other text is sent with its surrounding spaces.
    if (!text.trim()) return;
    this.state.appendUserMessage(text);
    await this.converse(text, { execution_context: this.state.executionContext });
  }

  deleteMessage(id: string): void {
    this.state.removeMessage(id);
    showToast('已删除');
  }

  cancelExecution(): void {
    this.runner.cancel();
  }

  openMediaPicker(): void {
    this.state.setMediaPickerVisible(true);
  }

  closeMediaPicker(): void {
    this.state.setMediaPickerVisible(false);
  }

  async handleMediaSelect(assets: Pick<MediaAsset, 'uri'>[]): Promise<void> {
    const { state, runner, copies } = this;
    this.closeMediaPicker();
    const probed = await extractMediaInfoList(
      assets.map(({ uri }) => uri),
      copies,
    );
    // Probing may outlast the screen. `unload` has then already discarded the copies, so those
    // made since are discarded here, and nothing is added to the old state.
    if (runner.isClosed) return copies.discardAll();
    state.addMedia(probed.filter((media) => media !== null));
    // A failed file is null in the list and does not hold back the others: with one failure among
    // three files, two are added and one toast is shown.
    if (probed.includes(null)) showToast('处理素材失败', { type: 'error' });
  }

  removeMedia(id: string): void {
    this.state.removeMedia(id);
  }

  async handleButtonAction(action: ButtonAction = {}, message?: ChatMessage): Promise<void> {
    const { state } = this;
    // A message that has its own output keeps acting on those files after later runs; one without
    // it uses the latest output.
    const output = message?.output ?? state.output;
    switch (action.type) {
      case 'send':
        return this.sendMessage(action.message);
      case 'show_panel':
        // A later reply may have replaced the screen's controls.
        if (action.panel === 'adjust') state.openAdjustPanel(message?.ui?.adjust_panel);
        return;
      case 'save_all_to_album':
        return this.saveOnce(output, () => saveAll(output));
      case 'save_to_album':
        return this.saveOnce(output, () => saveResult(state, output));
      case 'share':
        return shareResult(output.path);
      case 'save_to_files':
        return saveToFiles(output.path);
      case 'navigate':
        return navigateUnchecked(action.screen ?? '');
      case 'select_media':
        return this.openMediaPicker();
      case 'cancel':
        return this.runner.cancel(message?.id);
      case 'retry_feedback': {
        // Counted before the feedback is built, so the first retry after a successful run sends a
        // `retry_count` of 1.
        state.countRetry();
        const error_feedback = this.runner.feedback(action.logs ?? '');
        return this.converse(ERROR_FEEDBACK, { error_feedback }, '重试请求失败');
      }
    }
  }

  async handleAdjustConfirm(values: AdjustValues): Promise<void> {
    const text = textOfAdjustments(values);
    // Has to run before the panel is closed, which clears the fields that the description needs.
    // The description is stored under the exact text that is sent, so that the message list can
    // look it up.
    this.state.describe(text, describeAdjustments(this.state.adjustPanel ?? {}, values));
    this.handleAdjustCancel();
    await this.sendMessage(text);
  }

  handleAdjustCancel(): void {
    this.state.closeAdjustPanel();
  }

  private async converse(text: string, more: Partial<MessageParams>, failureText?: string) {
    const { state, runner } = this;
    state.setLoading(true);
    try {
      // A reply without messages, instruction or controls counts as a failure, since the user
      // would see nothing. `isLoading` stays true until the runner has also finished the follow-up
      // instructions.
      const reply = await state.ask(text, more);
      if (!reply.messages?.length && !reply.execute && !reply.ui)
        throw new Error('Nothing is said');
      await runner.takeReply(reply);
    } catch (error) {
      runner.reportUnsent(error, failureText);
    }
    state.setLoading(false);
  }

  /** Ignores a double tap, which would save the file twice. */
  private async saveOnce({ path }: ChatOutput, save: () => Promise<boolean>): Promise<void> {
    if (this.isSaving) return;
    this.isSaving = true;
    // `saveAll` resolves with false if one file fails, so a partly saved chain still counts as
    // unsaved when the user leaves.
    if (await save()) this.savedPaths.add(path);
    this.isSaving = false;
  }
}
