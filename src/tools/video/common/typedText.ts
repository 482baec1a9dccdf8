/** What is typed is one line without control characters, of at most so many characters. */
export const cleanText = (text: string, most: number): string =>
  [...text.replace(/\p{Cc}/gu, '')].slice(0, most).join('');

/** By code points, so that preview and export break at the same places. */
export function cutIntoLines(text: string, perLine: number): string[] {
  const characters = [...text];
  return Array.from({ length: Math.ceil(characters.length / perLine) }, (_, line) =>
    characters.slice(line * perLine, (line + 1) * perLine).join(''),
  );
}
