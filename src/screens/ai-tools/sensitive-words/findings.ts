import { FindingType, type HighlightPosition, type WordReplacements } from './api';

export interface Segment {
  text: string;
  mark?: 'forbidden' | 'sensitive';
}

/** Splits a text at its findings. If two overlap, the longer one is marked. */
export function segmentsOf(text: string, positions: HighlightPosition[]): Segment[] {
  const isTaken = new Uint8Array(text.length);
  const spans = positions
    .map(({ start = 0, end = 0, type }) => ({ start, end: Math.min(end, text.length), type }))
    .filter(({ start, end }) => start >= 0 && start < end)
    .sort((a, b) => b.end - b.start - (a.end - a.start) || a.start - b.start)
    .filter(
      ({ start, end }) => !isTaken.subarray(start, end).includes(1) && isTaken.fill(1, start, end),
    )
    .sort((a, b) => a.start - b.start);

  const segments: Segment[] = [];
  let done = 0;
  for (const { start, end, type } of spans) {
    const mark = type === FindingType.FORBIDDEN ? 'forbidden' : 'sensitive';
    segments.push({ text: text.slice(done, start) }, { text: text.slice(start, end), mark });
    done = end;
  }
  return [...segments, { text: text.slice(done) }].filter((segment) => segment.text);
}

/** Finds the positions of earlier findings in an edited text. */
export function relocate(text: string, positions: HighlightPosition[]): HighlightPosition[] {
  const forbidden = wordsOf(positions, FindingType.FORBIDDEN);
  const found: HighlightPosition[] = [];
  for (const word of wordsOf(positions).keys()) {
    const type = forbidden.has(word) ? FindingType.FORBIDDEN : FindingType.SENSITIVE;
    for (let at = text.indexOf(word); at >= 0; at = text.indexOf(word, at + word.length)) {
      found.push({ start: at, end: at + word.length, type });
    }
  }
  return found;
}

/** Returns the distinct words in the order of their first occurrence, optionally of one type. */
export function wordsOf(positions: HighlightPosition[], onlyType?: number) {
  const words = new Map<string, WordReplacements | undefined>();
  for (const { word, type, replacements } of positions) {
    if (word && (!onlyType || type === onlyType)) words.set(word, replacements ?? words.get(word));
  }
  return words;
}

export const longestFirst = (words: Iterable<string>): string[] =>
  [...words].sort((a, b) => b.length - a.length);

/**
 * Replaces all words in one pass, so that replacements are not replaced again. Prefers longer
 * words.
 */
export function replaceWords(text: string, replacements: Map<string, string>): string {
  if (!replacements.size) return text;
  const literals = longestFirst(replacements.keys()).map((word) =>
    word.replace(/[.*+?^${}()|[\]\\]/g, '\\$&'),
  );
  return text.replace(new RegExp(literals.join('|'), 'g'), (word) => replacements.get(word)!);
}
