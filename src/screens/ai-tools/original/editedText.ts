/** Passes the text from the edit screen back to the previous screen. */
let pending: string | undefined;

export function setPendingEditedOriginalText(text: string): void {
  pending = text;
}

export function consumePendingEditedOriginalText(): string | undefined {
  const text = pending;
  pending = undefined;
  return text;
}
