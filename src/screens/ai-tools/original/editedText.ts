import { ToolWork } from '../tool-work/ToolWork';

export const TOOL = 'original';

export interface RewriteResult {
  similarity_rate?: number | string;
  text: string;
  originalText: string;
}

/** Passes the text from the edit screen back to the previous screen. */
let pending: string | undefined;

/** Also stores the text, in case the phone ends the app before that screen is back. */
export function setPendingEditedOriginalText(text: string): void {
  pending = text;
  const work = ToolWork.last<RewriteResult>(TOOL);
  if (work?.result) work.setResult({ ...work.result, text });
}

export function consumePendingEditedOriginalText(): string | undefined {
  const text = pending;
  pending = undefined;
  return text;
}
