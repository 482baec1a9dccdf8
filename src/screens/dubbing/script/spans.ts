import {
  embedKindOf,
  embedValueOf,
  getEmbedOpBaseType,
  isCorrectLabel,
  isText,
  lengthOf,
  type Op,
  type Range,
  type ScriptContents,
  type Span,
} from './contents';

/** A span that has both of its ends, with the positions from its prefix to behind its label. */
export interface PlacedSpan {
  span: Span;
  text: string;
  start: number;
  end: number;
  firstOp: number;
  lastOp: number;
}

function spanAt(ops: Op[], firstOp: number, start: number): PlacedSpan | undefined {
  const type = getEmbedOpBaseType(ops[firstOp]);
  if (embedKindOf(ops[firstOp]) !== `${type}-prefix`) return;
  let text = '';
  let end = start + 1;
  for (let at = firstOp + 1; at < ops.length; at++) {
    const op = ops[at]!;
    end += lengthOf(op);
    if (isText(op)) text += op.insert;
    else if (embedKindOf(op) === `${type}-label`) {
      const span = { type, value: embedValueOf(op) } as Span;
      return text ? { span, text, start, end, firstOp, lastOp: at } : undefined;
    } else if (embedKindOf(op) !== `${type}-suffix`) return;
  }
}

export function findSpans({ ops }: ScriptContents): PlacedSpan[] {
  const spans: PlacedSpan[] = [];
  let position = 0;
  ops.forEach((op, at) => {
    const found = spanAt(ops, at, position);
    if (found) spans.push(found);
    position += lengthOf(op);
  });
  return spans;
}

/** The ops in their order, with each whole span in place of its four. */
export function groupSpans(contents: ScriptContents): (Op | PlacedSpan)[] {
  const byFirstOp = new Map(findSpans(contents).map((found) => [found.firstOp, found]));
  const grouped: (Op | PlacedSpan)[] = [];
  for (let at = 0; at < contents.ops.length; at++) {
    const found = byFirstOp.get(at);
    grouped.push(found ?? contents.ops[at]!);
    if (found) at = found.lastOp;
  }
  return grouped;
}

/** The span that a position lies in; its two outer edges are outside. */
export const spanAround = (contents: ScriptContents, index: number): PlacedSpan | undefined =>
  findSpans(contents).find(({ start, end }) => start < index && index < end);

/** From between the words and the marks of a span to the other side of the marks. */
export function outsideOfSpan(contents: ScriptContents, index: number): number {
  const { start = index, end = index, text = '' } = spanAround(contents, index) ?? {};
  if (index > start + text.length) return end;
  return index === start + 1 ? start : index;
}

/** Whether a character's reading stands directly behind the position. */
function isBeforeReading({ ops }: ScriptContents, index: number): boolean {
  let position = 0;
  for (const op of ops) {
    if (position >= index) return position === index && isCorrectLabel(op);
    position += lengthOf(op);
  }
  return false;
}

/** Tags do not nest, and nothing may part a character from its reading. */
export const canInsertAt = (contents: ScriptContents, index: number): boolean =>
  !spanAround(contents, index) && !isBeforeReading(contents, index);

/** Whether removing the range would take some marks of a span and leave others. */
export function cutsSpan(contents: ScriptContents, { index, length }: Range): boolean {
  const rangeEnd = index + length;
  return findSpans(contents).some(({ start, end, text }) => {
    const isApart = rangeEnd <= start || end <= index;
    const holdsAll = index <= start && end <= rangeEnd;
    const isWithinWords = start < index && rangeEnd <= start + 1 + text.length;
    return !isApart && !holdsAll && !isWithinWords;
  });
}
