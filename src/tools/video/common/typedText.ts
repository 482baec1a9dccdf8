/** The export has one font, in which every emoji is the same empty box. Signs like © are in it. */
export const withoutEmoji = (text: string): string =>
  text.replace(
    /\p{Emoji_Presentation}|(?![©®™])\p{Extended_Pictographic}\uFE0F|[\u{1F000}-\u{1FAFF}]|\uFE0F|\u200D|\u20E3/gu,
    '',
  );

/** What is typed is one line without control characters and emoji, of at most so many characters. */
export const cleanText = (text: string, most: number): string =>
  [...withoutEmoji(text).replace(/\p{Cc}/gu, '')].slice(0, most).join('');

/** By code points, so that preview and export break at the same places. */
export function cutIntoLines(text: string, perLine: number): string[] {
  const characters = [...text];
  return Array.from({ length: Math.ceil(characters.length / perLine) }, (_, line) =>
    characters.slice(line * perLine, (line + 1) * perLine).join(''),
  );
}
