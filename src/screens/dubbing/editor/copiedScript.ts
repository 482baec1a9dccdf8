let copied = { words: '', text: '' };

export function rememberCopy({ words, text }: typeof copied): void {
  copied = { words, text };
}

/**
 * Restores the marks of text that was copied from an editor, since the clipboard only contains
 * plain text.
 */
export const withCopiedMarks = (words: string): string =>
  words === copied.words ? copied.text : words;
