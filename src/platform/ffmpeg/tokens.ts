/** What FFmpeg passes over between words. */
export const blanks = ' \n\t\r';

/** The words of a table. */
export const words = (text: string): string[] => text.trim().split(/\s+/);

/**
 * One word as FFmpeg itself reads it, up to a character of `ends`: a backslash keeps the next character,
 * quotes keep all between them, and blanks around the word do not count.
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

/** The text from which FFmpeg reads exactly this word, where the characters of `ends` would end it. */
export function writeToken(word: string, ends: string): string {
  const special = `\\'${blanks}${ends}`;
  return word.replace(/\W/g, (sign) => (special.includes(sign) ? `\\${sign}` : sign));
}
