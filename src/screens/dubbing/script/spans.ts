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

/** A complete span, with its position from the prefix to the end of its label. */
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
  ops.forEach((op, index) => {
    const found = spanAt(ops, index, position);
    if (found) spans.push(found);
    position += lengthOf(op);
  });
  return spans;
}

/** Replaces the four ops of each complete span by one entry. */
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

/** The span around a position; its edges do not count as inside. */
export const spanAround = (contents: ScriptContents, index: number): PlacedSpan | undefined =>
  findSpans(contents).find(({ start, end }) => start < index && index < end);

/** Moves a position between the text and the marks of a span to the outside of the span. */
export function outsideOfSpan(contents: ScriptContents, index: number): number {
  const { start = index, end = index, text = '' } = spanAround(contents, index) ?? {};
  if (index > start + text.length) return end;
  return index === start + 1 ? start : index;
}

export const isBetweenWords = (contents: ScriptContents, index: number): boolean =>
  !!spanAround(contents, index) && outsideOfSpan(contents, index) === index;

/** The marks between two equal spans that meet at the position; without them, they are one. */
export function marksBetween(contents: ScriptContents, index: number): Range | undefined {
  const spans = findSpans(contents);
  const before = spans.find(({ end }) => end === index)?.span;
  const after = spans.find(({ start }) => start === index)?.span;
  const isSame = before?.type === after?.type && before?.value === after?.value;
  return before && isSame ? { index: index - 2, length: 3 } : undefined;
}

/** Whether a pronunciation follows directly after the position. */
function isBeforeReading({ ops }: ScriptContents, index: number): boolean {
  let position = 0;
  for (const op of ops) {
    if (position >= index) return position === index && isCorrectLabel(op);
    position += lengthOf(op);
  }
  return false;
}

/** Marks cannot be nested, or inserted between a character and its pronunciation. */
export const canInsertAt = (contents: ScriptContents, index: number): boolean =>
  !spanAround(contents, index) && !isBeforeReading(contents, index);

/** Whether a range contains only some of a span's marks. */
export function cutsSpan(contents: ScriptContents, { index, length }: Range): boolean {
  const rangeEnd = index + length;
  return findSpans(contents).some(({ start, end, text }) => {
    const isApart = rangeEnd <= start || end <= index;
    const holdsAll = index <= start && end <= rangeEnd;
    const isWithinWords = start < index && rangeEnd <= start + 1 + text.length;
    return !isApart && !holdsAll && !isWithinWords;
  });
}
