import {
  isText,
  joinOps,
  lengthOf,
  type Op,
  pointMarkOf,
  type Range,
  type ScriptContents,
  splitOps,
} from './contents';
import { findTags } from './read';
import { findSpans } from './spans';
import { tidy } from './tidy';
import { contentsToText, markToText, spanToText, writtenWords } from './write';

/** Maximum length of the tagged text in UTF-16 code units. */
export const CONTENT_LIMIT = 10000;

/** Removes the line break that an editor adds at the end. */
export const withoutClosingBreak = (text: string): string => text.replace(/\n$/, '');

export const isSameScript = (a: string, b: string): boolean =>
  withoutClosingBreak(a) === withoutClosingBreak(b);

export const scriptLength = (text: string): number => withoutClosingBreak(text).length;

/** Truncates a tagged text without splitting a mark or character. */
export function truncateText(text: string, limit = CONTENT_LIMIT): string {
  if (text.length <= limit) return text;
  const split = findTags(text).find(({ start, end }) => start < limit && limit < end);
  const isInPair = text.codePointAt(limit - 1)! > 0xffff;
  return text.slice(0, split?.start ?? (isInPair ? limit - 1 : limit));
}

/** Returns the marks that were added, or undefined if the text itself has changed. */
export function addedMarks(before: ScriptContents, after: ScriptContents): Range[] | undefined {
  if (writtenWords(before) !== writtenWords(after)) return;
  const known = new Set(placedMarks(before).map(({ key }) => key));
  return placedMarks(after).flatMap(({ key, index }) =>
    known.delete(key) ? [] : [{ index, length: 1 }],
  );
}

/** `key` identifies a mark by its value and its position in the plain text. */
function placedMarks({ ops }: ScriptContents) {
  const marks: { key: string; index: number }[] = [];
  let index = 0;
  for (const op of ops) {
    if (!isText(op))
      marks.push({ key: `${index - marks.length}${JSON.stringify(op.insert)}`, index });
    index += lengthOf(op);
  }
  return marks;
}

/**
 * Shortens the added ranges from their end until the script fits the limit. The rest of the script
 * does not change, and a span is removed with all of its marks.
 */
export function fitToLimit(contents: ScriptContents, added: Range[], limit: number) {
  let excess = scriptLength(contentsToText(contents, false)) - limit;
  if (excess <= 0) return contents;
  const cells: (Op | undefined)[] = splitOps(contents.ops);
  const spanOfCell = new Map(
    findSpans({ ops: cells as Op[] }).flatMap((found) =>
      [found.firstOp, found.lastOp - 1, found.lastOp].map((at) => [at, found] as const),
    ),
  );
  let position = contents.ops.reduce((sum, op) => sum + lengthOf(op), 0) - 1;
  const lengths = cells.map((cell) => lengthOf(cell!));
  const ranges = [...added];
  // Skips the last cell, which is the final line break.
  for (let at = cells.length - 2; at >= 0 && excess > 0; at--) {
    position -= lengths[at]!;
    const cell = cells[at];
    while (ranges.length && ranges.at(-1)!.index > position) ranges.pop();
    const range = ranges.at(-1);
    if (!cell || !range || position >= range.index + range.length) continue;
    const found = spanOfCell.get(at);
    const mark = pointMarkOf(cell);
    cells[at] = undefined;
    if (isText(cell)) excess -= cell.insert.length;
    else if (mark) excess -= markToText(mark).length;
    else if (found) {
      excess -= spanToText('', found.span).length;
      for (const edge of [found.firstOp, found.lastOp - 1, found.lastOp]) cells[edge] = undefined;
    }
  }
  return tidy({ ops: joinOps(cells.filter((cell) => cell !== undefined)) });
}
