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
  updateTextParseTaskSrt,
} from './api';
import type { AiToolKey, ResultTab } from './options';
import type { LanguageSide } from './ResultPreferences';
import { SubtitleEdits } from './SubtitleEdits';

type ResultSheet = 'export' | 'settings' | 'language' | 'navigate' | 'source' | 'audio';
type HandOff = 'dubbing' | 'prompt';

const QUERY_INTERVAL = 3000;
const MAX_AI_POLL_COUNT = 60;
const POLLING = { intervalMs: QUERY_INTERVAL, maxQueries: MAX_AI_POLL_COUNT };
const TIMED_OUT = '处理超时，请稍后重试';

/** State of the result screen: its task, tab and open sheet. */
export class TextParseResultController {
  static readonly shared = single(() => new TextParseResultController());

  task: TextParseTask | undefined = undefined;
  loading = true;
  subtitleLoading = false;
  type: ResultTab = 'original_text';
  aiActiveToolKey: AiToolKey = 'rewrite';
  sheet: ResultSheet | undefined = undefined;
  selectLanguageType: LanguageSide = 'form';
  navigateType: HandOff = 'dubbing';
  subtitleEdits = new SubtitleEdits();
  private taskId = '';
  private visit = new AbortController();
  private subtitlePoll: AbortController | undefined = undefined;
  private readonly loads = latest();

  constructor() {
    makeAutoObservable<this, 'visit' | 'subtitlePoll' | 'loads'>(
      this,
      { task: observableRef, visit: false, subtitlePoll: false, loads: false },
      { autoBind: true },
    );
  }

  get hasSrt(): boolean {
    return this.task?.is_subtitle === 1 || !!this.task?.result_srt?.length;
  }

  get hasSpeaker(): boolean {
    return this.task?.is_speaker_separate === 1;
  }

  get primaryTypes(): ResultTab[] {
    const has = { original_text: true, srt: this.hasSrt, spokesperson: this.hasSpeaker, ai: true };
    return (Object.keys(has) as ResultTab[]).filter((type) => has[type]);
  }

  get primaryIndex(): number {
    return Math.max(0, this.primaryTypes.indexOf(this.type));
  }

  get originalText(): string {
    return this.task?.result_ori_text ?? '';
  }

  /** The subtitles as the screen shows them. */
  get subtitles(): TextParseLine[] {
    return this.subtitleEdits.appliedTo(this.task?.result_srt ?? []);
  }

  /** For a link, the result of link extraction. */
  get sourceInfo() {
    return normalize(this.task?.source_info, postTexts) as SourceParseInfo | undefined;
  }

  setup(taskId: string): void {
    this.taskId = taskId;
    this.visit = new AbortController();
    void this.getTask(true);
  }

  unload(): void {
    this.visit.abort();
    this.loads.drop();
    this.setType('original_text');
    this.task = undefined;
    this.subtitleEdits = new SubtitleEdits();
    this.sheet = undefined;
    this.aiActiveToolKey = 'rewrite';
    this.loading = true;
  }

  async getTask(showLoading = false): Promise<void> {
    const isLatest = this.loads.begin();
    if (showLoading) this.loading = true;
    const task = await fetchTextParseTask(this.taskId).catch(() => undefined);
    if (!isLatest()) return;
    runInAction(() => {
      this.task = task ?? this.task;
      this.loading = false;
    });
  }

  setType(type: ResultTab): void {
    this.type = type;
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

  chooseLanguage(side: LanguageSide): void {
    this.selectLanguageType = side;
    this.sheet = 'language';
  }

  offerHandOff(target: HandOff): void {
    this.navigateType = target;
    this.sheet = 'navigate';
  }

  /** Returns whether the server has saved it. */
  async saveSubtitle(index: number, text: string): Promise<boolean> {
    const { signal } = this.visit;
    showLoading({ text: '保存中...' });
    try {
      await updateTextParseTaskSrt({ task_id: this.taskId, index, text });
    } catch (error) {
      reportFailure(error, '保存失败');
      return false;
    } finally {
      hideLoading();
    }
    showToast('保存成功', { type: 'success' });
    if (signal.aborted) return true;
    // Applies the change locally, because an export must contain it even if reloading is slow or
    // fails.
    this.subtitlePoll?.abort();
    this.setLines(
      this.task?.result_srt?.map((line, at) => (at === index ? { ...line, text } : line)),
    );
    void this.getTask();
    return true;
  }

  /** Waits for a result that the server is still generating. Returns undefined if there is none. */
  async createAiTaskQuery(type: AiTaskType): Promise<TextParseAiTask | undefined> {
    const outcome = await pollTask({
      ...POLLING,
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

  private setLines(result_srt?: TextParseLine[]): void {
    this.task = this.task && { ...this.task, result_srt };
  }

  /** Subtitles may be available later than the text. Existing ones are reloaded once. */
  private async pollSubtitle(): Promise<void> {
    const isWaiting = !this.task?.result_srt?.length;
    this.subtitlePoll = new AbortController();
    this.subtitleLoading = isWaiting;
    const { signal } = this.subtitlePoll;
    let passes = 0;
    const outcome = await pollTask({
      ...POLLING,
      maxQueries: isWaiting ? MAX_AI_POLL_COUNT : 1,
      query: () => queryTextParseTaskSrt(this.taskId, { silent: passes++ > 0 }),
      isFinal: (answer) => !!answer?.content?.length,
      retryOn: 'all',
      signal,
    });
    if (signal.aborted) return;
    if (outcome.end === 'final') this.setLines(outcome.task?.content);
    if (outcome.end === 'timeout' && isWaiting) showToast(TIMED_OUT, { type: 'error' });
    runInAction(() => (this.subtitleLoading = false));
  }
}
