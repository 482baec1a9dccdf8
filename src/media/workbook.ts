import { fileSystem } from '@/platform/fileSystem';
import { writeAtomically } from './writeAtomically';

export interface Worksheet {
  name: string;
  /** Their keys, in order, are the header row. */
  rows: readonly object[];
  /** Of the columns, in characters. */
  widths?: readonly number[];
}

/** The format allows no longer text in a cell. */
const CELL_LIMIT = 32767;

/** Cut at a whole line where there is one, since such cells list addresses. */
function fitCell(value: unknown): unknown {
  if (typeof value !== 'string' || value.length <= CELL_LIMIT) return value;
  const lineEnd = value.lastIndexOf('\n', CELL_LIMIT);
  return value.slice(0, lineEnd > 0 ? lineEnd : CELL_LIMIT).replace(/[\ud800-\udbff]$/, '');
}

const fitRow = (row: object) =>
  Object.fromEntries(Object.entries(row).map(([column, value]) => [column, fitCell(value)]));

/** Writes an xlsx file, in the place of one of that name. */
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
