/** In this order: each step sees what the one before has left. */
const marks: [pattern: RegExp, replacement: string][] = [
  [/^#{1,6}\s+/gm, ''],
  [/\*\*([^*]+)\*\*/g, '$1'],
  [/__([^_]+)__/g, '$1'],
  // A single mark that touches a word from outside or a blank from inside is a sign: 3*4, x_y_z.
  [/(?<![a-z\d])\*(?!\s)([^*]+)(?<!\s)\*(?![a-z\d])/gi, '$1'],
  [/(?<![a-z\d])_(?!\s)([^_]+)(?<!\s)_(?![a-z\d])/gi, '$1'],
  [/`([^`]+)`/g, '$1'],
  [/!\[([^\]]*)\]\([^)]+\)/g, '$1'],
  [/\[([^\]]+)\]\([^)]+\)/g, '$1'],
  [/^>\s+/gm, ''],
  [/^[-*+]\s+/gm, ''],
  [/^\d+\.\s+/gm, ''],
  [/^[-*_]{3,}$/gm, ''],
  [/\n\n/g, '\n'],
];

const withoutFences = (text: string): string =>
  text.replace(/```.*?```/gs, (block) => block.split('\n').slice(1, -1).join('\n'));

/** What is copied of a Markdown text. */
export const markdownToPlainText = (text: string): string =>
  marks.reduce((plain, [pattern, by]) => plain.replace(pattern, by), withoutFences(text)).trim();
