import { inlineMarks } from './inline';

/** The order matters: each replacement works on the result of the previous one. */
const marks: [pattern: RegExp, replacement: string][] = [
  [/^#{1,6}\s+/gm, ''],
  ...inlineMarks.map(([, pattern]): [RegExp, string] => [new RegExp(pattern, 'gi'), '$1']),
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

/** Removes the Markdown syntax, for copying. */
export const markdownToPlainText = (text: string): string =>
  marks.reduce((plain, [pattern, by]) => plain.replace(pattern, by), withoutFences(text)).trim();
