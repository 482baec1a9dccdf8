import { textIn } from '@/services/codec/textDecoder';
import { refuseLargeContent } from './unpackedSize';

const isZip = ([first, second]: Uint8Array): boolean => first === 0x50 && second === 0x4b;

/**
 * Removes repeated cells, columns, and styles based on other ones: a few bytes of them can keep the
 * parser busy for hours, and links need none.
 */
const withoutRepetitions = (xml: string): string =>
  xml
    .replace(/<[^\s<>:]*:?column\b[^<>]*>/gi, '')
    .replace(/number-(columns|rows)-repeated|\bparent(?==["'])/gi, 'x');

/**
 * Returns the displayed text of all cells, with one row per line and tabs between the cells. Also
 * reads the HTML that web sites offer as an XLS file, as text.
 */
export async function readWorkbook(content: Uint8Array | string): Promise<string> {
  const { CFB, read, utils } = await import('@e965/xlsx');
  let table = content;
  if (typeof table !== 'string' && isZip(table)) {
    // A few kilobytes can unpack to gigabytes.
    refuseLargeContent(table);
    const files = CFB.read(table, { type: 'buffer' });
    // The parser would read this one as well, whatever its size.
    if (CFB.find(files, 'Index.zip')) throw new Error('The file contains another one');
    const openDocument =
      (CFB.find(files, '/META-INF/manifest.xml') || CFB.find(files, '/objectdata.xml')) &&
      CFB.find(files, '/content.xml');
    const xml = openDocument && textIn('utf-8', new Uint8Array(openDocument.content));
    if (xml) table = xml.replace(/(<\/?office:document)-content/g, '$1');
  }
  const { SheetNames, Sheets } =
    typeof table === 'string'
      ? read(withoutRepetitions(table), { type: 'string', dense: true })
      : read(table, { type: 'array', dense: true });
  // Visits the cells that exist, as the range that a sheet states is often too small or huge.
  return SheetNames.flatMap((name) => Object.values(Sheets[name]!['!data'] ?? []))
    .map((row) => Object.values(row).map((cell) => utils.format_cell(cell).trim()))
    .map((cells) => cells.filter(Boolean).join('\t'))
    .filter(Boolean)
    .join('\n');
}
