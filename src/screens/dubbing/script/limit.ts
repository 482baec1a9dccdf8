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

/** UTF-16 units of the tagged text, tags included. */
export const CONTENT_LIMIT = 10000;

/** An editor ends every text with a line break that the user never typed. */
export const withoutClosingBreak = (text: string): string => text.replace(/\n$/, '');

export const isSameScript = (a: string, b: string): boolean =>
  withoutClosingBreak(a) === withoutClosingBreak(b);

export const scriptLength = (text: string): number => withoutClosingBreak(text).length;

/** The start of a tagged text, cut before a mark or a character that the limit would split. */
export function truncateText(text: string, limit = CONTENT_LIMIT): string {
  if (text.length <= limit) return text;
  const split = findTags(text).find(({ start, end }) => start < limit && limit < end);
  const isInPair = text.codePointAt(limit - 1)! > 0xffff;
  return text.slice(0, split?.start ?? (isInPair ? limit - 1 : limit));
}

/** The marks that are new in a script whose words are the same; nothing when they are not. */
export function addedMarks(before: ScriptContents, after: ScriptContents): Range[] | undefined {
  if (writtenWords(before) !== writtenWords(after)) return;
  const known = new Set(placedMarks(before).map(({ key }) => key));
  return placedMarks(after).flatMap(({ key, index }) =>
    known.delete(key) ? [] : [{ index, length: 1 }],
  );
}

/** A key tells the mark and its place among the words. */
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
 * Takes what is too much out of what a change added, from its end backwards, so that the rest of
 * the script stays as it was. A span goes with all of its marks.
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
  // The last cell is the closing line break.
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
