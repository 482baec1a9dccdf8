import { fileSystem } from '@/platform/fileSystem';
import { toHex } from '@/services/codec/hex';
import { textIn } from '@/services/codec/textDecoder';
import { parseBulkTextToValidLinks } from './parseBulkText';
import { readWorkbook } from './readWorkbook';
import { tableToLines } from './tableToLines';
import { rejectLargeFile } from './unpackedSize';

/** The first bytes of XLSX and XLS files, in hex. */
const WORKBOOK = /^(504b0304|d0cf11e0|090[0248])/;

const withoutScheme = (uri: string): string => uri.replace(/^file:\/\//, '');

export const readUtf8TextFromFileUri = (pathOrUri: string): Promise<string> =>
  fileSystem.readText(withoutScheme(pathOrUri));

/** Excel also saves text files as UTF-16 and, on Chinese systems, as GBK. */
async function readText(pathOrUri: string): Promise<string> {
  const text = await readUtf8TextFromFileUri(pathOrUri);
  if (!text.includes('\uFFFD')) return text;
  const bytes = await fileSystem.readBytes(withoutScheme(pathOrUri));
  const mark = toHex(bytes.subarray(0, 2));
  const encoding = { fffe: 'utf-16le', feff: 'utf-16be' }[mark] ?? 'gb18030';
  return textIn(encoding, bytes) ?? text;
}

/** Many programs name a text or a web page XLS, so the content decides how a file is read. */
async function readLines(pathOrUri: string, name: string): Promise<string> {
  const path = withoutScheme(pathOrUri);
  rejectLargeFile((await fileSystem.stat(path)).size);
  if (WORKBOOK.test(toHex(await fileSystem.readHead(path, 4)))) {
    return readWorkbook(await fileSystem.readBytes(path));
  }
  const text = await readText(path);
  if (/\.xlsx?$/i.test(name) && /^\s*</.test(text)) return readWorkbook(text);
  return /\.(csv|tsv|xlsx?)$/i.test(name) ? tableToLines(text) : text;
}

export interface BulkImportFile {
  /** Path or URI of a local file. */
  filePathOrUri: string;
  fileName?: string;
  maxCount: number;
}

/** Returns the links in a text file or workbook; rejects if the file is unreadable. */
export async function parseBulkImportFile(file: BulkImportFile): Promise<string[]> {
  const { filePathOrUri, fileName, maxCount } = file;
  const [name = ''] = (fileName || filePathOrUri).split('?');
  return parseBulkTextToValidLinks(await readLines(filePathOrUri, name), maxCount);
}
