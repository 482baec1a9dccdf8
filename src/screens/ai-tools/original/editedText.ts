import { keepWork, readWork } from '@/services/keptWork';

/** Passes the text from the edit screen back to the previous screen. */
let pending: string | undefined;

/** Also stores the text, in case the phone ends the app before that screen is back. */
export function setPendingEditedOriginalText(text: string): void {
  pending = text;
  const work = readWork('original');
  if (work?.result) keepWork('original', { ...work, result: { ...work.result, text } });
}

export function consumePendingEditedOriginalText(): string | undefined {
  const text = pending;
  pending = undefined;
  return text;
}
