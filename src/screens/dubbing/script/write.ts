import {
  type DubbingSoundEffect,
  isText,
  type PointMark,
  pointMarkOf,
  type ScriptContents,
  type Span,
  type SpanKind,
} from './contents';
import { groupSpans } from './spans';

export const RHOTICITY_TAG = '[=er]';
export const numberTags = { sequence: 'c', tel: 't', number: 'd' } as const;
export const tuningTags = { intonation: 'd', speed: 't', volume: 'v' } as const;

// Replaces special characters by their full-width forms, because the format has no escape
// sequences.
const widen = (text: string, signs: RegExp): string =>
  text.replace(signs, (sign) => String.fromCharCode(sign.charCodeAt(0) + 0xfee0));
const withoutBrackets = (text: string) => widen(text, /[[\]]/g);

/** Escapes the text of a span without changing its length. */
export function escapeSpanText(text: string, kind: SpanKind): string {
  const tagless = text.replace(/\[\/?[bjprs](?:=\w)?\]/g, withoutBrackets);
  return kind === 'alias' || kind === 'effect-alias' ? widen(tagless, /#/g) : tagless;
}

const effectFields = ({ id, title, volume, startMs, endMs }: DubbingSoundEffect) =>
  `d=${id}#n=${widen(title, /[#=[\]]/g)}#vl=${volume}#bt=${startMs}ms#et=${endMs}ms`;

export function spanToText(words: string, span: Span): string {
  const text = escapeSpanText(words, span.type);
  switch (span.type) {
    case 'alias':
      return `[b=a]${text}#${withoutBrackets(span.value)}[b]`;
    case 'effect-alias':
      return `[b=y]${text}#${effectFields(span.value)}[b]`;
    case 'number':
      return `[r=${numberTags[span.value]}]${text}[r]`;
    default:
      return `[j=${tuningTags[span.type]}]${text}#${span.value}[j]`;
  }
}

export function markToText(mark: PointMark): string {
  switch (mark.type) {
    case 'rhoticity':
      return RHOTICITY_TAG;
    case 'effect':
      return `[s=e]${effectFields(mark.value)}[s]`;
    case 'correct-label':
      return `[p=d]${withoutBrackets(mark.value)}[p]`;
    default:
      return `[b=t]${mark.value}ms[b]`;
  }
}

/**
 * Converts a script to the server's tagged text or, if `plain`, to the text without marks and
 * aliases.
 */
export function contentsToText(contents: ScriptContents, plain = true): string {
  if (plain) {
    return contents.ops
      .map((op) => (isText(op) && !op.attributes?.alias ? op.insert : ''))
      .join('');
  }
  const pieces = groupSpans(contents).map((piece) => {
    if ('span' in piece) return spanToText(piece.text, piece.span);
    if (isText(piece)) return piece.insert;
    // Skips the marks of an incomplete span, because an open tag would be spoken.
    const mark = pointMarkOf(piece);
    return mark ? markToText(mark) : '';
  });
  return pieces.join('');
}

/** The text without any marks. */
export const writtenWords = ({ ops }: ScriptContents): string =>
  ops.map((op) => (isText(op) ? op.insert : '')).join('');
