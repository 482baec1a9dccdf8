import { fileSystem } from '@/platform/fileSystem';
import { parseBulkTextToValidLinks } from './parseBulkText';

const withoutScheme = (uri: string): string => uri.replace(/^file:\/\//, '');

export const readUtf8TextFromFileUri = (pathOrUri: string): Promise<string> =>
  fileSystem.readText(withoutScheme(pathOrUri));

/** Returns the displayed text of all cells, with one row per line and tabs between the cells. */
async function readWorkbook(pathOrUri: string): Promise<string> {
  const bytes = await fileSystem.readBytes(withoutScheme(pathOrUri));
  const { read, utils } = await import('@e965/xlsx');
  const { SheetNames, Sheets } = read(bytes, { type: 'array' });
  const rows = SheetNames.flatMap((name) =>
    utils.sheet_to_json<unknown[]>(Sheets[name]!, { header: 1, raw: false, defval: '' }),
  );
  return rows
    .map((cells) => cells.map((cell) => String(cell).trim()).filter(Boolean))
    .map((cells) => cells.join('\t'))
    .filter(Boolean)
    .join('\n');
}

export interface BulkImportFile {
  /** Path or URI of a local file. */
  filePathOrUri: string;
  /** Its extension determines the file type. */
  fileName?: string;
  maxCount: number;
}

/** Returns the links in a text file or workbook; rejects if the file is unreadable. */
export async function parseBulkImportFile(file: BulkImportFile): Promise<string[]> {
  const { filePathOrUri, fileName, maxCount } = file;
  const [name = ''] = (fileName || filePathOrUri).split('?');
  const isWorkbook = /\.xlsx?$/i.test(name);
  const text = await (isWorkbook ? readWorkbook : readUtf8TextFromFileUri)(filePathOrUri);
  return parseBulkTextToValidLinks(text, maxCount);
}
