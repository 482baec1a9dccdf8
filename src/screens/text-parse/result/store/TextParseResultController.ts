/*
 * Loads a task for the result screen, decides which tabs it has, and keeps subtitles and AI
 * results up to date by polling. `setup` starts a visit and `unload` ends it; in between, late
 * answers are dropped by abort signals and the `loads` guard. The task holds the server's texts,
 * while the user's edits lie in `SubtitleEdits` and are merged in when read. A successful save
 * comes back through `didSaveSubtitle`, which patches the task and reloads it.
 */
import { makeAutoObservable, observableRef, runInAction } from 'mobx';
import { postTexts, type SourceParseInfo } from '@/screens/source-parse';
import { latest } from '@/services/latest';
import { hideLoading, showLoading, showToast } from '@/services/overlays';
import { normalize, reportFailure } from '@/services/request';
import { single } from '@/services/single';
import { fetchTextParseTask, pollTask, type TextParseLine, type TextParseTask } from '@/tasks';
import {
  AiStatus,
  type AiTaskType,
  queryAiTask,
  queryTextParseTaskSrt,
  type TextParseAiTask,
} from './api';
import type { AiToolKey, ResultTab } from './options';
import type { LanguageSide } from './ResultPreferences';
import { type SubtitleEdit, SubtitleEdits } from './SubtitleEdits';
import { SubtitleSaver } from './SubtitleSaver';

type ResultSheet = 'export' | 'settings' | 'language' | 'navigate' | 'source' | 'audio';
type HandOff = 'dubbing' | 'prompt';

/**
 * With 60 queries 3 s apart, a poll gives up after about 180 s.
 */
const QUERY_INTERVAL = 3000;
const MAX_AI_POLL_COUNT = 60;
const POLLING = { intervalMs: QUERY_INTERVAL, maxQueries: MAX_AI_POLL_COUNT };
const TIMED_OUT = '处理超时，请稍后重试';

/** State of the result screen: its task, tab and open sheet. */
export class TextParseResultController {
  static readonly shared = single(() => new TextParseResultController());

  /**
   * Observed by reference: replace the object to update the screen, since changing a field inside
   * it notifies nobody.
   */
  task: TextParseTask | undefined = undefined;
  loading = true;
  subtitleLoading = false;
  type: ResultTab = 'original_text';
  aiActiveToolKey: AiToolKey = 'rewrite';
  sheet: ResultSheet | undefined = undefined;
  selectLanguageType: LanguageSide = 'form';
  navigateType: HandOff = 'dubbing';
  readonly subtitleSaver = new SubtitleSaver({
    // `taskId` outlives `unload`, so the task must be checked too. Otherwise a closed result would
    // count as open and bring up a conflict dialog.
    isOpen: ({ task_id }) => !!this.task && task_id === this.taskId,
    didSave: (edit) => this.didSaveSubtitle(edit),
  });
  private taskId = '';
  /**
   * Lasts from `setup` to `unload`, and ends the AI polls of a result that has been left.
   */
  private visit = new AbortController();
  private subtitlePoll: AbortController | undefined = undefined;
  private readonly loads = latest();

  /**
   * Auto-binding lets components destructure methods and pass them as handlers.
   */
  constructor() {
    makeAutoObservable<this, 'visit' | 'subtitlePoll' | 'loads'>(
      this,
      {
        task: observableRef,
        subtitleSaver: false,
        visit: false,
        subtitlePoll: false,
        loads: false,
      },
      { autoBind: true },
    );
  }

  /**
   * The flag alone is enough, so the tab can appear, and start polling, before there are any
   * lines.
   */
  get hasSrt(): boolean {
    return this.task?.is_subtitle === 1 || !!this.task?.result_srt?.length;
  }

  get hasSpeaker(): boolean {
    return this.task?.is_speaker_separate === 1;
  }

  /**
   * The key order is the order of the tabs. A task with subtitles but no separate speakers gives
   * original_text, srt, ai.
   */
  get primaryTypes(): ResultTab[] {
    const has = { original_text: true, srt: this.hasSrt, spokesperson: this.hasSpeaker, ai: true };
    return (Object.keys(has) as ResultTab[]).filter((type) => has[type]);
  }

  /**
   * A selected tab that the task lacks gives -1, which falls back to the first tab.
   */
  get primaryIndex(): number {
    return Math.max(0, this.primaryTypes.indexOf(this.type));
  }

  get originalText(): string {
    return this.task?.result_ori_text ?? '';
  }

  /** The subtitles as the screen shows them. */
  get subtitles(): TextParseLine[] {
    const lines = this.task?.result_srt ?? [];
    // Copies the lines, so the task keeps the server's texts, which saving needs for comparison.
    return lines.map((line, index) => ({ ...line, text: this.subtitleOf(index, line) }));
  }

  /** For a link, the result of link extraction. */
  get sourceInfo() {
    return normalize(this.task?.source_info, postTexts) as SourceParseInfo | undefined;
  }

  /**
   * Waiting edits are sent after the task has loaded, because a conflict is put to the user only
   * if the result is open. `getTask` does not reject, so they are sent even if loading fails.
   */
  setup(taskId: string): void {
    this.taskId = taskId;
    this.visit = new AbortController();
    void this.getTask(true).then(() => this.subtitleSaver.saveAll());
  }

  /**
   * Loads are dropped before the task is cleared, so a late answer cannot bring it back. `setType`
   * also aborts the subtitle poll.
   */
  unload(): void {
    this.visit.abort();
    this.loads.drop();
    this.setType('original_text');
    this.task = undefined;
    this.sheet = undefined;
    this.aiActiveToolKey = 'rewrite';
    this.loading = true;
  }

  /**
   * Here `showLoading` is the parameter, which hides the imported function of that name.
   */
  async getTask(showLoading = false): Promise<void> {
    const isLatest = this.loads.begin();
    if (showLoading) this.loading = true;
    const task = await fetchTextParseTask(this.taskId).catch(() => undefined);
    // An outdated load leaves `loading` alone, as it belongs to the newer load or to the next
    // visit.
    if (!isLatest()) return;
    runInAction(() => {
      // A failed reload keeps the task that is already shown.
      this.task = task ?? this.task;
      this.loading = false;
    });
  }

  setType(type: ResultTab): void {
    this.type = type;
    // Also when 'srt' is chosen again, so that at most one poll is running. The indicator is reset
    // here because an aborted poll no longer touches it.
    this.subtitlePoll?.abort();
    this.subtitleLoading = false;
    if (type === 'srt') void this.pollSubtitle();
  }

  setAiActiveToolKey(key: AiToolKey): void {
    this.aiActiveToolKey = key;
  }

  openSheet(sheet: ResultSheet): void {
    this.sheet = sheet;
  }

  closeSheet(): void {
    this.sheet = undefined;
  }

  /**
   * The side is set along with the sheet, so the language list knows which setting it changes.
   */
  chooseLanguage(side: LanguageSide): void {
    this.selectLanguageType = side;
    this.sheet = 'language';
  }

  offerHandOff(target: HandOff): void {
    this.navigateType = target;
    this.sheet = 'navigate';
  }

  /** The user's version of a subtitle. */
  subtitleOf(index: number, line: TextParseLine): string {
    return SubtitleEdits.shared().textOf(this.taskId, index, line);
  }

  typeSubtitle(index: number, line: TextParseLine, text: string): void {
    SubtitleEdits.shared().type(this.taskId, index, line, text);
  }

  /** If saving fails, the user's text is kept and saved later. */
  async saveSubtitle(index: number, line: TextParseLine): Promise<void> {
    const edits = SubtitleEdits.shared();
    const edit = edits.find(this.taskId, index);
    if (!edit) return;
    const isBlank = !edit.text.trim();
    if (isBlank) showToast('字幕内容不能为空');
    // `known` starts with the text first shown, so a second entry means that the server may hold
    // something else. Say 原话 became 新话 and the upload failed: typing 原话 again must still be sent,
    // because 新话 may have arrived.
    const wasSent = edit.known.length > 1;
    if (isBlank || (edit.text === line.text && !wasSent)) return edits.drop(edit);
    showLoading({ text: '保存中...' });
    // A failed request yields false instead of an exception, so the loading overlay is always
    // hidden. The saver has then told the user.
    const isSaved = await this.subtitleSaver.save(edit);
    hideLoading();
    if (isSaved) showToast('保存成功', { type: 'success' });
  }

  /** Waits for a result that the server is still generating. Returns undefined if there is none. */
  async createAiTaskQuery(type: AiTaskType): Promise<TextParseAiTask | undefined> {
    const outcome = await pollTask({
      ...POLLING,
      // An empty answer becomes an object without status. That is not GENERATING, so polling ends
      // at once and the caller gets undefined.
      query: async () => (await queryAiTask(this.taskId, type)) ?? {},
      isFinal: ({ status }) => status !== AiStatus.GENERATING,
      retryOn: 'nothing',
      signal: this.visit.signal,
    });
    if (outcome.end === 'timeout') showToast(TIMED_OUT, { type: 'error' });
    if (outcome.end === 'failed') reportFailure(outcome.error);
    const answer = outcome.end === 'final' ? outcome.task : undefined;
    if (answer?.status === AiStatus.FAILED) {
      showToast('生成失败或已超时，请点击重新生成', { type: 'error' });
    }
    return answer?.status === AiStatus.DONE ? answer : undefined;
  }

  /**
   * Applies the change locally, because an export must contain it even if reloading is slow or
   * fails.
   */
  private didSaveSubtitle({ task_id, index, text }: SubtitleEdit): void {
    // The saver also sends edits of other tasks, which must not change this one.
    if (task_id !== this.taskId || !this.task) return;
    // A query already under way may carry the old text and would overwrite the saved one.
    this.subtitlePoll?.abort();
    this.setLines(
      this.task.result_srt?.map((line, at) => (at === index ? { ...line, text } : line)),
    );
    void this.getTask();
  }

  /**
   * Builds a new object because the task is observed by reference. Without a task it does nothing.
   */
  private setLines(result_srt?: TextParseLine[]): void {
    this.task = this.task && { ...this.task, result_srt };
  }

  /** Subtitles may be available later than the text. Existing ones are reloaded once. */
  private async pollSubtitle(): Promise<void> {
    // With lines already present, one silent-looking reload is enough: no indicator, and no
    // message if it brings nothing.
    const isWaiting = !this.task?.result_srt?.length;
    this.subtitlePoll = new AbortController();
    this.subtitleLoading = isWaiting;
    const { signal } = this.subtitlePoll;
    let passes = 0;
    const outcome = await pollTask({
      ...POLLING,
      maxQueries: isWaiting ? MAX_AI_POLL_COUNT : 1,
      // The first query has `silent` false and the repeats true, so a long wait does not repeat
      // its messages.
      query: () => queryTextParseTaskSrt(this.taskId, { silent: passes++ > 0 }),
      isFinal: (answer) => !!answer?.content?.length,
      retryOn: 'all',
      signal,
    });
    // After an abort, the indicator and lines belong to a newer poll, a save or the next visit.
    if (signal.aborted) return;
    if (outcome.end === 'final') this.setLines(outcome.task?.content);
    if (outcome.end === 'timeout' && isWaiting) showToast(TIMED_OUT, { type: 'error' });
    runInAction(() => (this.subtitleLoading = false));
  }
}
