import dayjs from 'dayjs';
import { shareFile, writeWorkbook } from '@/media';
import { fileSystem } from '@/platform/fileSystem';
import { doubleTapGuard } from '@/services/doubleTap';
import { showToast } from '@/services/overlays';
import type { SourceParseInfo, SourceParseProfileItem } from '../../model/parseResult';
import { batchRows, type ExportRow, profileRows } from './exportRows';

export interface ExportedFile {
  /** Without its extension. */
  fileName: string;
  filePath: string;
}

async function writeRows(rows: ExportRow[], prefix: string): Promise<ExportedFile | undefined> {
  if (!rows.length) {
    showToast('没有可导出的数据', { type: 'error' });
    return undefined;
  }
  const fileName = `${prefix}_${dayjs().format('YYYYMMDD_HHmmss')}`;
  const filePath = `${fileSystem.constants.cacheDir}/${fileName}.xlsx`;
  await writeWorkbook(filePath, [{ name: '素材数据', rows }]);
  return { fileName, filePath };
}

/** Exports the successful results of a batch. Returns undefined if there are none. */
export const exportBatchToExcel = (results: SourceParseInfo[]): Promise<ExportedFile | undefined> =>
  writeRows(batchRows(results), '批量提取');

const once = doubleTapGuard();

/** Exports works of a homepage and opens the share sheet for the file. */
export async function exportProfileToExcel(
  works: (SourceParseProfileItem | undefined)[],
): Promise<void> {
  const rows = profileRows(works);
  await once(JSON.stringify(rows), async () => {
    const file = await writeRows(rows, '主页提取');
    if (file) await shareFile({ title: file.fileName, filePath: file.filePath });
  });
}
