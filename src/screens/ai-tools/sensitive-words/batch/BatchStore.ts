/*
 * Runs the batch replacement of flagged words. Findings come from the route or from a detection
 * request, and become a map from word to replacement, which replaceWords applies to the text in
 * the EditHistory. Custom replacements come from the user or from the recommendation sheet. Each
 * change of the text is also kept in a TypedText until unload, so an interrupted edit can go on.
 * Applying emits the final text as an event and goes back.
 */
import { makeAutoObservable, observableRef, reaction, runInAction } from 'mobx';
import { DeviceEventEmitter } from 'react-native';
import { askBeforeLeaving } from '@/services/askBeforeLeaving';
import { goBack } from '@/services/navigation';
import { showToast } from '@/services/overlays';
import { reportFailure } from '@/services/request';
import type { Routes } from '@/services/routes';
import { TypedText } from '@/services/TypedText';
import {
  APPLY_EVENT,
  detectSensitiveWords,
  FindingType,
  getSynonyms,
  getSynonymsBatch,
  type HighlightPosition,
  type WordReplacements,
} from '../api';
import { longestFirst, replaceWords, wordsOf } from '../findings';
import { EditHistory } from './EditHistory';

/**
 * Except for 'ai', each key is also the field read from a word's record. 'ai' asks the server for
 * synonyms instead.
 */
export const REPLACEMENT_FORMS = [
  { key: 'ai', label: 'AI 智能替换' },
  { key: 'pinyin', label: '拼音' },
  { key: 'part_pinyin', label: '部分拼音' },
  { key: 'short_pinyin', label: '拼音缩写' },
  { key: 'tongyin', label: '同音词' },
  { key: 'english', label: '英文' },
  { key: 'first_star', label: '首字*号' },
  { key: 'all_star', label: '全*号' },
  { key: 'symbol_segmentation', label: '符号分割' },
  { key: 'emoji', label: 'emoji 表情' },
  { key: 'huoxingwen', label: '火星文' },
] as const;

/**
 * For 'all', wordsOf is given no type.
 */
const scopeTypes = {
  all: undefined,
  forbidden: FindingType.FORBIDDEN,
  sensitive: FindingType.SENSITIVE,
};

interface Choices {
  tab: 'quick' | 'custom';
  scope: keyof typeof scopeTypes;
  form: (typeof REPLACEMENT_FORMS)[number]['key'];
  findText: string;
  replaceText: string;
}

export class BatchStore {
  readonly editor: EditHistory;
  /** Undefined until the text was checked. */
  positions: HighlightPosition[] | undefined;
  detecting = false;
  /**
   * True just while the synonyms for a quick replacement are awaited.
   */
  replacing = false;
  readonly choices: Choices = {
    tab: 'quick',
    scope: 'all',
    form: 'ai',
    findText: '',
    replaceText: '',
  };
  /**
   * Keyed by the flagged word. Blank entries may stay in the map, as they are skipped when
   * replacing.
   */
  readonly customReplacements = new Map<string, string>();
  /**
   * A missing word was never requested, and an empty list means that the server knew none.
   */
  readonly synonyms = new Map<string, string[] | 'loading' | 'failed'>();
  /**
   * Stays set after the sheet is closed, since closing changes just isRecommending.
   */
  recommendation: { word: string; record?: WordReplacements } | undefined = undefined;
  isRecommending = false;

  /** For an edit of the same text that the phone has interrupted by ending the app. */
  private readonly typed = new TypedText('forbidden-batch');

  constructor(private readonly params: NonNullable<Routes['AIVioBatchModify']> = {}) {
    const { text: title = '' } = params;
    this.editor = new EditHistory(title);
    const kept = this.typed.read();
    // Typed on top of the original text, and just if the record belongs to that same text.
    if (kept?.title === title) this.editor.type(kept.content);
    // A given result without positions counts as checked with no findings, [], while no result
    // leaves undefined, which makes reDetect ask.
    this.positions =
      params.initialDetectResult && (params.initialDetectResult.highlight_positions ?? []);
    // Positions are replaced as a whole and never changed in place, so tracking the reference is
    // enough.
    makeAutoObservable<this, 'params' | 'typed'>(
      this,
      { positions: observableRef, params: false, typed: false },
      { autoBind: true },
    );
    // A reaction does not run for the initial value, so opening a text stores nothing. The title
    // stays the text that was handed over, which the next opening compares with.
    reaction(
      () => this.editor.text,
      (content) => this.typed.keep({ title, content }),
    );
  }

  unload(): void {
    this.typed.drop();
  }

  choose(changes: Partial<Choices>): void {
    Object.assign(this.choices, changes);
  }

  async reDetect(): Promise<void> {
    const { text, library, platform, industry } = this.params;
    // An empty list also ends this, as the text was then already checked.
    if (this.positions || this.detecting || !text) return;
    this.detecting = true;
    // A failure is reported and becomes undefined, so positions stay unset and the next quick
    // replacement checks again.
    const result = await detectSensitiveWords({
      text,
      library: library || 'common',
      platform: platform || 'default',
      industry: industry || 'default',
    }).catch((error) => void reportFailure(error, '检测失败，请重试'));
    // Code after an await is outside the action, so the changes need one of their own, which also
    // makes them appear together.
    runInAction(() => {
      this.positions = result && (result.highlight_positions ?? []);
      this.detecting = false;
    });
  }

  async handleQuickReplace(): Promise<void> {
    if (!this.positions) await this.reDetect();
    if (!this.positions || !this.editor.text) return;
    const { scope, form } = this.choices;
    const words = wordsOf(this.positions, scopeTypes[scope]);
    if (!words.size) return showToast('没有符合条件的词需要替换');
    // An empty list means that no synonyms were needed or found, while undefined means that the
    // request failed.
    const synonyms = form === 'ai' ? await this.fetchSynonyms(longestFirst(words.keys())) : [];

    const replacements = new Map<string, string>();
    for (const [word, record = {}] of words) {
      const synonym = synonyms?.find((entry) => entry.word === word)?.synonym;
      // Without a synonym, 'ai' falls back to tongyin and then to pinyin. If the synonym is '' and
      // tongyin is 'y', the word becomes 'y'.
      const replacement = form === 'ai' ? synonym || record.tongyin || record.pinyin : record[form];
      // A word without a replacement is mapped to itself and so stays as it is. Record values can
      // be numbers, hence the conversion.
      replacements.set(word, String(replacement || word));
    }
    // Reads the text after the wait, so what the user typed meanwhile is included.
    const hasChanged = this.editor.replace(replaceWords(this.editor.text, replacements));
    // Does not replace the toast of a failed request.
    if (synonyms || !hasChanged) showToast(hasChanged ? '一键替换完成' : '没有发生替换');
  }

  setCustomReplacement(word: string, text: string): void {
    this.customReplacements.set(word, text);
  }

  handleCustomReplaceAll(): void {
    const { findText, replaceText } = this.choices;
    const { text } = this.editor;
    // Splitting and joining replaces each occurrence literally, without special characters as in a
    // pattern. A blank search does nothing, and an empty replacement deletes what was found.
    const found = findText.trim() ? text.split(findText).join(replaceText) : text;
    const filled = [...this.customReplacements].filter(([, replacement]) => replacement.trim());
    // Works on the outcome of the search above. With 'a' to 'b' there and 'b' to 'c' here, 'a'
    // ends up as 'c'.
    const hasChanged = this.editor.replace(replaceWords(found, new Map(filled)));
    showToast(hasChanged ? '自定义替换成功' : '没有发生替换');
  }

  recommend(word: string, record?: WordReplacements): void {
    this.recommendation = { word, record };
    this.isRecommending = true;
    // Not awaited, so the sheet opens at once and the synonyms follow.
    void this.loadAiSynonyms(word);
  }

  /**
   * Called without a choice, it closes the sheet and leaves the replacements alone.
   */
  closeRecommendation(chosen?: string): void {
    if (chosen && this.recommendation) this.setCustomReplacement(this.recommendation.word, chosen);
    this.isRecommending = false;
  }

  /**
   * Replacements that were entered but not yet carried out also count as work to lose.
   */
  beforeBack(): boolean {
    const isTyped = [...this.customReplacements.values()].some((text) => text.trim());
    return (isTyped || this.editor.text !== (this.params.text ?? '')) && askBeforeLeaving();
  }

  handleApply(): void {
    // The emitter calls its listeners synchronously, so they have the text before the screen goes
    // away.
    DeviceEventEmitter.emit(APPLY_EVENT, this.editor.text);
    goBack();
  }

  private async loadAiSynonyms(word: string): Promise<void> {
    // A missing word is treated like a failed one and is requested. A word that is loading or has
    // a list, even an empty one, is not requested again.
    if ((this.synonyms.get(word) ?? 'failed') !== 'failed') return;
    this.synonyms.set(word, 'loading');
    const synonyms = await getSynonyms(word).then(
      (answer) => answer?.list ?? [],
      () => 'failed' as const,
    );
    runInAction(() => this.synonyms.set(word, synonyms));
  }

  /**
   * On failure the catch block returns nothing, and the caller takes that undefined as the sign to
   * use the records and to leave the error toast in place.
   */
  private async fetchSynonyms(words: string[]) {
    this.replacing = true;
    try {
      return (await getSynonymsBatch({ words }))?.list ?? [];
    } catch {
      showToast('AI 智能替换加载失败，将使用默认推荐', { type: 'error' });
    } finally {
      runInAction(() => {
        this.replacing = false;
      });
    }
  }
}
