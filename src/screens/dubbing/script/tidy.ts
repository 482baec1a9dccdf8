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
 * Mends what typing and deleting do to marks, so that the editor shows just what is written:
 * a span that lost a mark or its words goes, and so does a reading whose character is gone.
 * The user's words always stay.
 */
export function tidy(contents: ScriptContents): ScriptContents {
  const pieces = groupSpans(contents);
  const opAt = (at: number) => {
    const piece = pieces[at];
    return piece && 'insert' in piece ? piece : undefined;
  };
  const ops = pieces.flatMap((piece, at): Op[] => {
    if ('span' in piece) {
      const { text, span, start, end } = piece;
      const hasAllMarks = end - start === text.length + 3;
      return hasAllMarks ? spanOps(escapeSpanText(text, span.type), span) : [{ insert: text }];
    }
    if (isText(piece)) {
      const hasReading = isCorrectText(piece) && isCorrectLabel(opAt(at + 1));
      return hasReading ? correctedOps(piece.insert) : [{ insert: piece.insert }];
    }
    const isOrphan = isCorrectLabel(piece) ? !isCorrectText(opAt(at - 1)) : !pointMarkOf(piece);
    return isOrphan ? [] : [{ insert: piece.insert }];
  });
  return { ops: joinOps(ops) };
}
