import { keepWork, readWork } from '@/services/keptWork';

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
  const { result } = readWork<RewriteResult>(TOOL) ?? {};
  if (result) keepWork(TOOL, { result: { ...result, text } });
}

export function consumePendingEditedOriginalText(): string | undefined {
  const text = pending;
  pending = undefined;
  return text;
}
