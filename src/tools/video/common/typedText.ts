import { FONT_CHARACTERS } from './fontCharacters';

const missing = new RegExp(`[^\\p{Cc}${FONT_CHARACTERS}]`, 'gu');
const emoji =
  /\p{Emoji_Presentation}|(?![©®™])\p{Extended_Pictographic}\uFE0F|[\u{1F000}-\u{1FAFF}]|\uFE0F|\u200D|\u20E3/gu;

/**
 * Removes characters that the export's only font lacks. The preview could show them, but the export
 * would contain empty boxes.
 */
export const withoutMissingGlyphs = (text: string): string =>
  text.normalize('NFC').replace(emoji, '').replace(missing, '');

/** Reduces the input to one line of characters in the font, with at most `most` characters. */
export const cleanText = (text: string, most: number): string =>
  [...withoutMissingGlyphs(text).replace(/\p{Cc}/gu, '')].slice(0, most).join('');

/** Splits by code points, so that the preview and the export break lines at the same positions. */
export function cutIntoLines(text: string, perLine: number): string[] {
  const characters = [...text];
  return Array.from({ length: Math.ceil(characters.length / perLine) }, (_, line) =>
    characters.slice(line * perLine, (line + 1) * perLine).join(''),
  );
}
