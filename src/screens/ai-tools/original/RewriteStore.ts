import { makeAutoObservable } from 'mobx';
import { shareText } from '@/media';
import { paste } from '@/services/clipboard';
import { showToast } from '@/services/overlays';
import { reportFailure, request } from '@/services/request';
import { ToolWork } from '../tool-work/ToolWork';
import { consumePendingEditedOriginalText, type RewriteResult, TOOL } from './editedText';

export const TOOL_NAME = 'AI智能原创';

async function rewrite(originalText: string): Promise<RewriteResult | undefined> {
  const { similarity_rate, text } =
    (await request<Partial<RewriteResult>>({
      api: '/api/ai-tools/text/original',
      requestParams: { text: originalText },
      texts: ['text'],
    })) ?? {};
  return text ? { similarity_rate, text, originalText } : undefined;
}

export function shareRewrite(text: string, title = TOOL_NAME): void {
  if (text.trim()) shareText({ title, text: text.trim() }).catch(reportFailure);
  else showToast('暂无内容可分享', { type: 'error' });
}

export class RewriteStore {
  readonly work: ToolWork<RewriteResult>;

  constructor(initialText?: string) {
    this.work = ToolWork.open(TOOL, initialText);
    makeAutoObservable(this, { work: false }, { autoBind: true });
  }

  async handlePaste(): Promise<void> {
    const text = await paste(false);
    if (!text?.trim()) return showToast('剪贴板为空', { type: 'error' });
    this.work.setInput(text);
    showToast('已粘贴', { type: 'success' });
  }

  handleGenerate(): Promise<void> {
    return this.work.generate(rewrite);
  }

  takeEditedText(): void {
    const text = consumePendingEditedOriginalText();
    const { result } = this.work;
    if (text && result) this.work.setResult({ ...result, text });
  }
}
