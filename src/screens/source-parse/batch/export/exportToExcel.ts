import dayjs from 'dayjs';
import { showToast } from '@/components/overlays';
import { shareFile, writeWhole } from '@/media/service';
import type { FileSystem, FileSystemConstants } from '@/platform/contracts/FileSystem';
import { module } from '@/platform/module';
import type { SourceParseInfo, SourceParseProfileItem } from '../../model/parseResult';
import { batchRows, type ExportRow, profileRows } from './exportRows';

const fileSystem = module<FileSystem, object, FileSystemConstants>('FileSystem')!;

export interface ExportedFile {
  /** Without its extension. */
  fileName: string;
  filePath: string;
}

async function writeWorkbook(rows: ExportRow[], prefix: string): Promise<ExportedFile | undefined> {
  if (!rows.length) {
    showToast('没有可导出的数据', { type: 'error' });
    return undefined;
  }
  const { utils, write } = await import('@e965/xlsx');
  const book = utils.book_new();
  utils.book_append_sheet(book, utils.json_to_sheet(rows), '素材数据');
  const bytes = new Uint8Array(write(book, { type: 'array', bookType: 'xlsx' }));
  const fileName = `${prefix}_${dayjs().format('YYYYMMDD_HHmmss')}`;
  const filePath = `${fileSystem.constants.cacheDir}/${fileName}.xlsx`;
  await writeWhole(filePath, (part) => fileSystem.writeBytes(part, bytes));
  return { fileName, filePath };
}

/** The successful results of a batch; nothing when there is none. */
export const exportBatchToExcel = (results: SourceParseInfo[]): Promise<ExportedFile | undefined> =>
  writeWorkbook(batchRows(results), '批量提取');

/** Works of an author's homepage, and then the share sheet for the file. */
export async function exportProfileToExcel(
  works: (SourceParseProfileItem | undefined)[],
): Promise<void> {
  const file = await writeWorkbook(profileRows(works), '主页提取');
  if (file) await shareFile({ title: file.fileName, filePath: file.filePath });
}
