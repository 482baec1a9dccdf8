/** Whitespace as FFmpeg defines it. */
export const blanks = ' \n\t\r';

/** Splits a table into words. */
export const words = (text: string): string[] => text.trim().split(/\s+/);

/**
 * Reads a word like FFmpeg, up to one of the characters in `ends`. A backslash escapes the next
 * character, quotes escape everything between them, and surrounding whitespace is ignored.
 */
export function readToken(text: string, start: number, ends: string): [word: string, end: number] {
  let at = start;
  while (blanks.includes(text[at] ?? '-')) at++;
  let word = '';
  let kept = 0;
  while (at < text.length && !ends.includes(text[at]!)) {
    const character = text[at++]!;
    if (character === '\\' && at < text.length) {
      word += text[at++];
      kept = word.length;
    } else if (character === "'") {
      const close = text.indexOf("'", at);
      const end = close < 0 ? text.length : close;
      word += text.slice(at, end);
      at = Math.min(end + 1, text.length);
      if (close >= 0) kept = word.length;
    } else {
      word += character;
    }
  }
  return [word.slice(0, kept) + word.slice(kept).replace(/[ \n\t\r]+$/, ''), at];
}

/**
 * Escapes a word so that FFmpeg reads exactly this text, if the characters of `ends` are
 * separators.
 */
export function writeToken(word: string, ends: string): string {
  const special = `\\'${blanks}${ends}`;
  return word.replace(/\W/g, (sign) => (special.includes(sign) ? `\\${sign}` : sign));
}
