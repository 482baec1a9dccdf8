import dayjs from 'dayjs';
import { checkAndCreateDir, shareFile, type Worksheet, writeWorkbook } from '@/media';
import { AppConfig } from '@/services/AppConfig';
import { showToast } from '@/services/overlays';
import { saveFailure } from '@/services/storageFull';
import {
  type AiImageAllExportParams,
  type AiImageResultExportParams,
  materialSheets,
  postSheets,
} from './sheets';

/** Shows the result to the user, and never rejects. */
async function exportAndShare(name: string, sheets: Worksheet[], doneText: string): Promise<void> {
  if (!sheets.length) return showToast('没有可导出的内容', { type: 'info' });
  const folder = `${AppConfig.TextDir}/图文导出`;
  const title = `${name.replace(/[\\/:*?"<>|]/g, '_')}_${dayjs().format('YYYYMMDD_HHmmss')}`;
  const filePath = `${folder}/${title}.xlsx`;
  try {
    if (!(await checkAndCreateDir(folder))) return showToast('创建导出目录失败', { type: 'error' });
    await writeWorkbook(filePath, sheets);
    showToast(doneText, { type: 'success' });
    await shareFile({ title, filePath });
  } catch (error) {
    showToast(saveFailure(error, '导出失败，请重试'), { type: 'error' });
  }
}

export const exportAiImageResultToExcel = (post: AiImageResultExportParams) =>
  exportAndShare(post.sceneLabel, postSheets(post), '已导出 Excel，正在打开分享');

export const exportAiImageAllToExcel = (task: AiImageAllExportParams) =>
  exportAndShare(`${task.sceneLabel}_全部`, materialSheets(task), '已导出全部内容，正在打开分享');
