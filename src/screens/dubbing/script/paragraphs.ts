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

/** The positions of the line breaks, the closing one included. */
export function getAllParagraphIndex({ ops }: ScriptContents): number[] {
  const ends: number[] = [];
  let position = 0;
  for (const op of splitOps(ops)) {
    if (op.insert === '\n') ends.push(position);
    position += lengthOf(op);
  }
  return ends;
}

/** The end of the paragraph that a position lies in; behind the text that is the last one. */
export function getCurrentParagraphIndex(index: number, contents: ScriptContents): number {
  const ends = getAllParagraphIndex(contents);
  return ends.find((end) => end >= index) ?? ends.at(-1) ?? 0;
}

export const withoutParagraphPauses = ({ ops }: ScriptContents): ScriptContents => ({
  ops: joinOps(ops.filter((op) => !isPauseParagraph(op))),
});

interface ParagraphPauses {
  ms: number;
  /** The one paragraph end that is meant; all of them without it. */
  only?: number;
  /** An ordinary pause at a paragraph's end gives way too. */
  replacesPause?: boolean;
}

/** Ends paragraphs with a pause. A line break inside a span takes none: tags do not nest. */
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
