/** Letters of the scripts that the export's one font has: Latin, Greek, Cyrillic, Chinese, Japanese and Korean. */
const KNOWN_LETTERS =
  '\\u0000-\\u024F\\u0370-\\u0451\\u1100-\\u11FF\\u1E00-\\u1EFF\\u3000-\\u9FFF' +
  '\\uA960-\\uA97F\\uAC00-\\uD7FF\\uF900-\\uFAFF\\uFF00-\\uFFEF\\u{20000}-\\u{3FFFF}';
const missingLetter = new RegExp(`(?![${KNOWN_LETTERS}])[\\p{L}\\p{M}]`, 'gu');
const emoji =
  /\p{Emoji_Presentation}|(?![©®™])\p{Extended_Pictographic}\uFE0F|[\u{1F000}-\u{1FAFF}]|\uFE0F|\u200D|\u20E3/gu;

/** Without what the font lacks: the preview would show it, and the export an empty box. Signs like © are in it. */
export const inFont = (text: string): string =>
  text.normalize('NFC').replace(emoji, '').replace(missingLetter, '');

/** What is typed is one line without control characters, in the letters of the font, of at most so many characters. */
export const cleanText = (text: string, most: number): string =>
  [...inFont(text).replace(/\p{Cc}/gu, '')].slice(0, most).join('');

/** By code points, so that preview and export break at the same places. */
export function cutIntoLines(text: string, perLine: number): string[] {
  const characters = [...text];
  return Array.from({ length: Math.ceil(characters.length / perLine) }, (_, line) =>
    characters.slice(line * perLine, (line + 1) * perLine).join(''),
  );
}
