import { refuseLargeContent } from './unpackedSize';

const isZip = ([first, second]: Uint8Array): boolean => first === 0x50 && second === 0x4b;

/**
 * Returns the displayed text of all cells, with one row per line and tabs between the cells. Also
 * reads the HTML that web sites offer as an XLS file, as text.
 */
export async function readWorkbook(content: Uint8Array | string): Promise<string> {
  const type = typeof content === 'string' ? 'string' : 'array';
  // A few kilobytes can unpack to gigabytes.
  if (typeof content !== 'string' && isZip(content)) refuseLargeContent(content);
  const { read, utils } = await import('@e965/xlsx');
  const { SheetNames, Sheets } = read(content, { type, dense: true });
  // Visits the cells that exist, as the range that a sheet states is often too small or huge.
  return SheetNames.flatMap((name) => Object.values(Sheets[name]!['!data'] ?? []))
    .map((row) => Object.values(row).map((cell) => utils.format_cell(cell).trim()))
    .map((cells) => cells.filter(Boolean).join('\t'))
    .filter(Boolean)
    .join('\n');
}
