import {
  correctedOps,
  isCorrectLabel,
  isCorrectText,
  isText,
  joinOps,
  type Op,
  pointMarkOf,
  type ScriptContents,
  spanOps,
} from './contents';
import { groupSpans } from './spans';
import { escapeSpanText } from './write';

/**
 * Repairs the marks after an edit, so that the editor shows what will be saved: removes incomplete
 * or empty spans, and pronunciations without a character. Never removes text.
 */
export function tidy(contents: ScriptContents): ScriptContents {
  const pieces = groupSpans(contents);
  const opAt = (at: number) => {
    const piece = pieces[at];
    return piece && 'insert' in piece ? piece : undefined;
  };
  const ops = pieces.flatMap((piece, index): Op[] => {
    if ('span' in piece) {
      const { text, span, start, end } = piece;
      const hasAllMarks = end - start === text.length + 3;
      return hasAllMarks ? spanOps(escapeSpanText(text, span.type), span) : [{ insert: text }];
    }
    if (isText(piece)) {
      const hasReading = isCorrectText(piece) && isCorrectLabel(opAt(index + 1));
      return hasReading ? correctedOps(piece.insert) : [{ insert: piece.insert }];
    }
    const isOrphan = isCorrectLabel(piece) ? !isCorrectText(opAt(index - 1)) : !pointMarkOf(piece);
    return isOrphan ? [] : [{ insert: piece.insert }];
  });
  return { ops: joinOps(ops) };
}
