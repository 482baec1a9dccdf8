/** How the edit screen hands its text back to the screen below it. */
let pending: string | undefined;

export function setPendingEditedOriginalText(text: string): void {
  pending = text;
}

export function consumePendingEditedOriginalText(): string | undefined {
  const text = pending;
  pending = undefined;
  return text;
}
