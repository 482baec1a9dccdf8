const separators = ['\t', ',', ';'];

/** A quoted cell, for any separator. */
const quotedCell = /(?<=^|[\t,;])"[^"]*(?:""[^"]*)*"/gm;

/** An address with all that may be a part of it, such as a comma before further characters. */
const address = /https?:\/\/(?:(?![,;](?:[,;]|https?:|[^!-~]|$))[!#-~])+/gim;

/**
 * Returns the character that separates the cells on most lines. If separators occur only within
 * addresses, there is a single column, which any but the tab would cut.
 */
function separatorOf(text: string): string {
  const lines = text.replace(quotedCell, '').replace(address, '').split('\n');
  const counts = separators.map((char) => lines.filter((line) => line.includes(char)).length);
  return separators[counts.indexOf(Math.max(...counts))]!;
}

/** Converts a CSV file to lines with tabs between the cells. */
export function tableToLines(file: string): string {
  const text = file.replace(/^\uFEFF/, '').replace(/\r\n?/g, '\n');
  const separator = separatorOf(text);
  // Empty cells do not matter, and some programs write thousands at the end of each line.
  const cells = new RegExp(`(?<=^|${separator})"([^"]*(?:""[^"]*)*)"|${separator}+`, 'gm');
  return text.replace(cells, (_, quoted?: string) => quoted?.replace(/""/g, '"') ?? '\t');
}
