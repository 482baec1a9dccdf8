import {
  isCorrectLabel,
  isText,
  joinOps,
  lengthOf,
  type Op,
  type Range,
  type ScriptContents,
  spanOps,
} from './contents';
import { groupSpans } from './spans';

/**
 * Returns the content of a selection, and the ranges to delete. Marks are included with their text,
 * even if the selection does not cover them.
 */
export function cutSelection(contents: ScriptContents, { index, length }: Range) {
  const taken: Op[] = [];
  const removed: Range[] = [];
  const take = (ops: Op[], start: number, size: number) => {
    taken.push(...ops);
    removed.push({ index: start, length: size });
  };
  const selectedOf = (text: string, start: number) => {
    const from = Math.max(0, index - start);
    return { from: start + from, words: text.slice(from, Math.max(from, index + length - start)) };
  };

  let position = 0;
  let takesReading = false;
  for (const piece of groupSpans(contents)) {
    if ('span' in piece) {
      const { span, text, start, end } = piece;
      const { from, words } = selectedOf(text, start + 1);
      // An alias replaces the whole text, so it does not apply to a part of it.
      const isReplaced = span.type === 'alias' || span.type === 'effect-alias';
      if (words === text) take(spanOps(words, span), start, end - start);
      else if (words)
        take(isReplaced ? [{ insert: words }] : spanOps(words, span), from, words.length);
      position = end;
      continue;
    }
    if (isText(piece)) {
      const { from, words } = selectedOf(piece.insert, position);
      if (words) take([{ ...piece, insert: words }], from, words.length);
      takesReading = words === piece.insert;
    } else {
      const isSelected = index <= position && position < index + length;
      if (isCorrectLabel(piece) ? takesReading : isSelected) take([piece], position, 1);
    }
    position += lengthOf(piece);
  }
  return { taken: { ops: joinOps(taken) }, removed };
}
