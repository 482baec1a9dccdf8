import { fileSystem } from '@/platform/fileSystem';
import { writeAtomically } from './writeAtomically';

export interface Worksheet {
  name: string;
  /** The keys of the objects become the header row. */
  rows: readonly object[];
  /** Column widths, in characters. */
  widths?: readonly number[];
}

/** Maximum text length of a cell in this format. */
const CELL_LIMIT = 32767;

/**
 * Truncates a text that is too long, if possible after a complete line, as such cells contain lists
 * of URLs.
 */
function fitCell(value: unknown): unknown {
  if (typeof value !== 'string' || value.length <= CELL_LIMIT) return value;
  const lineEnd = value.lastIndexOf('\n', CELL_LIMIT);
  return value.slice(0, lineEnd > 0 ? lineEnd : CELL_LIMIT).replace(/[\ud800-\udbff]$/, '');
}

const fitRow = (row: object) =>
  Object.fromEntries(Object.entries(row).map(([column, value]) => [column, fitCell(value)]));

/** Writes an xlsx file; an existing one is replaced. */
export async function writeWorkbook(path: string, sheets: readonly Worksheet[]): Promise<void> {
  const { utils, write } = await import('@e965/xlsx');
  const book = utils.book_new();
  for (const { name, rows, widths } of sheets) {
    const sheet = utils.json_to_sheet(rows.map(fitRow));
    if (widths) sheet['!cols'] = widths.map((wch) => ({ wch }));
    utils.book_append_sheet(book, sheet, name);
  }
  const bytes = new Uint8Array(write(book, { type: 'array', bookType: 'xlsx' }));
  await writeAtomically(path, (part) => fileSystem.writeBytes(part, bytes));
}
