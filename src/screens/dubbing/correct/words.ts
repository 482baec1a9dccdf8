import {
  embedOp,
  embedValueOf,
  isCorrectLabel,
  isText,
  joinOps,
  type Op,
  type ScriptContents,
  splitOps,
} from '../script/contents';
import { findSpans } from '../script/spans';

/** A character or an embed of the script. */
export interface Word {
  op: Op;
  /** All possible pronunciations of the character. */
  wordToneList: string[];
  /** True inside of a span, where a pronunciation mark would be a nested tag. */
  isInSpan?: boolean;
}

export const textOf = ({ op }: Word): string | undefined => (isText(op) ? op.insert : undefined);

/** The pronunciation, if this is the label of one. */
export const wordToneOf = (word: Word | undefined): string | undefined =>
  word && isCorrectLabel(word.op) ? String(embedValueOf(word.op)) : undefined;

export function contentsToWordList(
  contents: ScriptContents,
  wordToneMap: Map<string, string[]>,
): Word[] {
  const ops = splitOps(contents.ops);
  const words = ops.map((op): Word => {
    return { op, wordToneList: (isText(op) && wordToneMap.get(op.insert)) || [] };
  });
  for (const { firstOp, lastOp } of findSpans({ ops })) {
    for (const word of words.slice(firstOp, lastOp)) word.isInSpan = true;
  }
  return words;
}

export const wordListToContents = (words: Word[]): ScriptContents => ({
  ops: joinOps(words.map(({ op }) => op)),
});

/** Sets or removes the pronunciation of the selected characters. */
export function withReading(
  words: Word[],
  isChosen: (word: Word) => boolean,
  reading: string | undefined,
): Word[] {
  const takesReading = (word: Word | undefined) => !!word && !word.isInSpan && isChosen(word);
  return words.flatMap((word, index): Word[] => {
    if (isCorrectLabel(word.op)) return takesReading(words[index - 1]) ? [] : [word];
    const insert = textOf(word);
    if (!insert || !takesReading(word)) return [word];
    if (!reading) return [{ ...word, op: { insert } }];
    return [
      { ...word, op: { insert, attributes: { correct: true } } },
      { op: embedOp('correct-label', reading), wordToneList: [] },
    ];
  });
}

export interface Row {
  /** Index of the first word in the whole list. */
  start: number;
  words: Word[];
  endsLine: boolean;
}

/** Width in characters; that of a label is rounded up. */
export const cellsOf = (word: Word): number => {
  const reading = wordToneOf(word);
  if (reading === undefined) return isText(word.op) && word.op.insert !== '\n' ? 1 : 0;
  return reading.length > 4 ? 3 : 2;
};

/**
 * Splits the words into rows for a virtualized list, because a paragraph can have thousands of
 * characters.
 */
export function toRows(words: Word[], columns: number): Row[] {
  const rows: Row[] = [];
  let room = -1;
  words.forEach((word, start) => {
    const cells = cellsOf(word);
    // Keeps a character and its pronunciation in the same row.
    const reading = wordToneOf(words[start + 1]) ? cellsOf(words[start + 1]!) : 0;
    if (cells + reading > room) {
      rows.push({ start, words: [], endsLine: false });
      room = columns;
    }
    const row = rows.at(-1)!;
    row.words.push(word);
    row.endsLine = textOf(word) === '\n';
    room = row.endsLine ? -1 : room - cells;
  });
  return rows;
}
