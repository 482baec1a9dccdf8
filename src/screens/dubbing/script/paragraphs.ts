import {
  embedOp,
  isPause,
  isPauseParagraph,
  joinOps,
  lengthOf,
  type Op,
  type ScriptContents,
  splitOps,
} from './contents';
import { findSpans } from './spans';

/** Word processors copy a break within a paragraph as a control character, shown as a box. */
export const withPlainLineBreaks = (text: string): string =>
  text.replace(/\r\n?|[\v\f\u2028\u2029]/g, '\n');

/** Positions of all line breaks, including the final one. */
export function getAllParagraphIndex({ ops }: ScriptContents): number[] {
  const ends: number[] = [];
  let position = 0;
  for (const op of splitOps(ops)) {
    if (op.insert === '\n') ends.push(position);
    position += lengthOf(op);
  }
  return ends;
}

/** Position of the line break that ends the paragraph at `index`. */
export function getCurrentParagraphIndex(index: number, contents: ScriptContents): number {
  const ends = getAllParagraphIndex(contents);
  return ends.find((end) => end >= index) ?? ends.at(-1) ?? 0;
}

export const withoutParagraphPauses = ({ ops }: ScriptContents): ScriptContents => ({
  ops: joinOps(ops.filter((op) => !isPauseParagraph(op))),
});

interface ParagraphPauses {
  ms: number;
  /** Limits the change to the paragraph that ends here. */
  only?: number;
  /** Also replaces a normal pause at the end of a paragraph. */
  replacesPause?: boolean;
}

/**
 * Adds a pause at the end of each paragraph, except inside of a span, because tags cannot be
 * nested.
 */
export function withParagraphPauses(
  contents: ScriptContents,
  { ms, only, replacesPause = false }: ParagraphPauses,
): ScriptContents {
  const spans = findSpans(contents);
  const isTarget = (index: number) =>
    (only ?? index) === index && !spans.some(({ start, end }) => start < index && index < end);
  const ops: Op[] = [];
  let position = 0;
  for (const op of splitOps(contents.ops)) {
    if (op.insert === '\n' && isTarget(position)) {
      if (isPauseParagraph(ops.at(-1)) || (replacesPause && isPause(ops.at(-1)))) ops.pop();
      ops.push(embedOp('pause-paragraph', ms));
    }
    ops.push(op);
    position += lengthOf(op);
  }
  return { ops: joinOps(ops) };
}
