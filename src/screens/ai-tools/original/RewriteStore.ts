import { makeAutoObservable, reaction, runInAction } from 'mobx';
import { Keyboard } from 'react-native';
import { shareText } from '@/media';
import { paste } from '@/services/clipboard';
import { type KeptWork, keepWork, readWork } from '@/services/keptWork';
import { showToast } from '@/services/overlays';
import { errorMessage, reportFailure, request } from '@/services/request';
import { consumePendingEditedOriginalText } from './editedText';

export const TOOL_NAME = 'AI智能原创';

type RewriteResult = NonNullable<KeptWork['result']>;

const rewrite = (text: string) =>
  request<Partial<RewriteResult>>({
    api: '/api/ai-tools/text/original',
    requestParams: { text },
    texts: ['text'],
  });

export function shareRewrite(text: string, title = TOOL_NAME): void {
  if (text.trim()) shareText({ title, text: text.trim() }).catch(reportFailure);
  else showToast('暂无内容可分享', { type: 'error' });
}

export class RewriteStore {
  private static generating: RewriteStore | undefined;
  loading = false;
  inputText: string;
  result: RewriteResult | undefined;

  constructor(initialText?: string) {
    const kept = readWork('original');
    const isSameText = !initialText || initialText === kept?.input;
    this.inputText = initialText ?? kept?.input ?? '';
    this.result = isSameText ? kept?.result : undefined;
    makeAutoObservable(this, {}, { autoBind: true });
    reaction(
      () => ({ input: this.inputText, result: this.result && { ...this.result } }),
      (work) => keepWork('original', work),
    );
  }

  /** Returns to a text that is still being rewritten, so that its result appears. */
  static open(initialText?: string): RewriteStore {
    const { generating } = RewriteStore;
    const isWanted = !initialText || initialText === generating?.inputText;
    return (isWanted && generating) || new RewriteStore(initialText);
  }

  get canGenerate(): boolean {
    return !this.loading && !!this.inputText.trim();
  }

  setInputText(text: string): void {
    this.inputText = text;
  }

  async handlePaste(): Promise<void> {
    const text = await paste(false);
    if (!text?.trim()) return showToast('剪贴板为空', { type: 'error' });
    this.setInputText(text);
    showToast('已粘贴', { type: 'success' });
  }

  async handleGenerate(): Promise<void> {
    if (!this.canGenerate) return;
    Keyboard.dismiss();
    const originalText = this.inputText.trim();
    // Keeps the previous result, including the user's changes, if the request fails.
    let { result } = this;
    this.result = undefined;
    this.loading = true;
    RewriteStore.generating = this;
    try {
      const { similarity_rate, text } = (await rewrite(originalText)) ?? {};
      if (text) result = { similarity_rate, text, originalText };
      else showToast('生成失败，请重试', { type: 'error' });
    } catch (error) {
      reportFailure(error, errorMessage(error, '生成失败，请重试'));
    }
    runInAction(() => {
      this.result = result;
      this.loading = false;
    });
    if (RewriteStore.generating === this) RewriteStore.generating = undefined;
  }

  takeEditedText(): void {
    const text = consumePendingEditedOriginalText();
    if (text && this.result) this.result.text = text;
  }
}
