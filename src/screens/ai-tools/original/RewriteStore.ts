/*
 * Ties the rewriting tool to ToolWork, which holds the input, the result and the pending state.
 * RewriteStore adds pasting and the server call for the main screen. The edit screen has no store
 * at hand and reaches the same work through the opened map, under the same tool key.
 */
import { makeAutoObservable } from 'mobx';
import { shareText } from '@/media';
import { paste } from '@/services/clipboard';
import { showToast } from '@/services/overlays';
import { reportFailure, request } from '@/services/request';
import { opened, ToolWork } from '../tool-work/ToolWork';

export const TOOL_NAME = 'AI智能原创';
const TOOL = 'original';

interface RewriteResult {
  similarity_rate?: number | string;
  text: string;
  originalText: string;
}

async function rewrite(originalText: string): Promise<RewriteResult | undefined> {
  const { similarity_rate, text } =
    (await request<Partial<RewriteResult>>({
      api: '/api/ai-tools/text/original',
      requestParams: { text: originalText },
      texts: ['text'],
    })) ?? {};
  // An answer without text counts as no result. The source text is stored along, so a later
  // comparison does not depend on the input.
  return text ? { similarity_rate, text, originalText } : undefined;
}

export function shareRewrite(text: string, title = TOOL_NAME): void {
  if (text.trim()) shareText({ title, text: text.trim() }).catch(reportFailure);
  else showToast('暂无内容可分享', { type: 'error' });
}

/** Takes the text of the edit screen. */
export function setPendingEditedOriginalText(text: string): void {
  const work = opened.get(TOOL) as ToolWork<RewriteResult> | undefined;
  const result = work?.result;
  // Replaces just the text, so the rate and the source of the comparison stay.
  if (result) work.change({ result: { ...result, text } });
}

export class RewriteStore {
  readonly work: ToolWork<RewriteResult>;

  constructor(initialText?: string) {
    this.work = new ToolWork(TOOL, initialText);
    // Bound methods let the screen pass them on as bare handlers.
    makeAutoObservable(this, { work: false }, { autoBind: true });
  }

  async handlePaste(): Promise<void> {
    const text = await paste(false);
    if (!text?.trim()) return showToast('剪贴板为空', { type: 'error' });
    // Replaces the whole input and keeps the spaces around the pasted text.
    this.work.change({ input: text });
    showToast('已粘贴', { type: 'success' });
  }

  handleGenerate(): Promise<void> {
    return this.work.generate(rewrite);
  }
}
