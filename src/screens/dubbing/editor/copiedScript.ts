let copied = { words: '', text: '' };

export function rememberCopy({ words, text }: typeof copied): void {
  copied = { words, text };
}

/** The phone's clipboard gives plain text; words that an editor copied get their marks back. */
export const withCopiedMarks = (words: string): string =>
  words === copied.words ? copied.text : words;
