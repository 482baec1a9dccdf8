/*
 * Saves or shares the files of a run and tells the user the outcome by toast. Audio goes to the
 * public downloads, other files to the album. If saving a single result fails, the server is asked
 * for an explanation, which takes the place of a notice in the conversation; a failure among
 * several files is just counted. The results of the save functions tell the caller whether the
 * files may be treated as saved.
 */
import {
  exists,
  getFileName,
  saveLocalFileToAndroidPublicDownloads,
  saveToAlbum,
  shareFile,
  stat,
} from '@/media';
import { DEVICE_CONSTANTS } from '@/services/device';
import { showToast } from '@/services/overlays';
import { errorMessage } from '@/services/request';
import { damageWarning } from '../media/damageWarning';
import type { ChatOutput } from '../types';
import { errorItem, saveFailedReply, textItem } from './builtInReplies';
import type { ChatState } from './ChatState';
import { extensionIn, typeOfFile } from './outputs';

const isSound = (path: string) => typeOfFile(path) === 'audio';

/** The album does not accept audio files. */
const save = (path: string): Promise<void> =>
  isSound(path)
    ? saveLocalFileToAndroidPublicDownloads(path, getFileName(path))
    : saveToAlbum({ path });

/** Resolves with whether the file was saved. */
export async function saveResult(state: ChatState, output: ChatOutput): Promise<boolean> {
  const { path, sources } = output;
  if (!path || !(await exists(path))) {
    // A path whose file has gone needs a new run, whereas no path means that nothing has been made
    // yet.
    if (path) showToast('文件不存在，请重新处理', { type: 'error' });
    else showToast('没有可保存的文件');
    return false;
  }
  try {
    await save(path);
    // Checked after saving, so a warning changes the toast but not the result: the file is saved
    // and true is returned.
    const warning = await damageWarning(sources);
    const place = isSound(path) ? `音频已保存到: ${getFileName(path)}` : '已保存到相册';
    showToast(warning ?? place, { type: warning ? 'error' : 'success' });
    return true;
  } catch (error) {
    // Awaited, so the caller's block on double taps lasts until the explanation is shown.
    await reportFailedSave(state, { ...output, path }, errorMessage(error, '未知错误'));
    return false;
  }
}

async function reportFailedSave(
  state: ChatState,
  output: ChatOutput & { path: string },
  reason: string,
): Promise<void> {
  const { path } = output;
  showToast('保存失败', { type: 'error' });
  const error_logs = [
    `保存失败: ${reason}`,
    `文件路径: ${path}`,
    `文件扩展名: ${extensionIn(path) || 'unknown'}`,
    `文件大小: ${await stat(path).catch(() => 0)} bytes`,
    `平台: android ${DEVICE_CONSTANTS.apiLevel}`,
  ].join('\n');
  const failure = errorItem(`❌ 保存失败: ${reason}`);
  const notice = { messages: [failure, textItem('正在分析失败原因...')] };
  // The notice keeps its own output, so its share button still finds this file after a later run.
  const id = state.appendNotice('save_error', notice, output);
  // If the server cannot be reached, the built-in reply with possible causes is used instead.
  const reply = await state
    .ask('__SAVE_FAILED__', { error_feedback: { error_logs, failed_args: [path], retry_count: 0 } })
    .catch(() => saveFailedReply(failure, path));
  // Replaces the items and controls in place. If the user has deleted the notice meanwhile,
  // nothing changes.
  state.replaceNotice(id, reply);
}

/** Resolves with whether all files were saved. */
export async function saveAll({ chainPaths: paths, sources }: ChatOutput): Promise<boolean> {
  if (!paths.length) {
    showToast('没有可保存的文件');
    return false;
  }
  let failed = 0;
  // One file after another; a failure is counted and does not stop the rest.
  for (const path of paths) await save(path).catch(() => failed++);
  const saved = paths.length - failed;
  // Skipped if nothing was saved: `warning` is then 0, which the filter below drops like the other
  // empty lines.
  const warning = saved && (await damageWarning(sources));
  // One toast for all, because a second one would replace the first.
  const lines = [
    saved && `已保存 ${saved} 个文件到相册`,
    failed && `${failed} 个文件保存失败`,
    warning,
  ];
  // With three files and one failure, the toast has a line for the 2 saved and a line for the 1
  // failed, is shown as an error, and the function returns false.
  showToast(lines.filter(Boolean).join('\n'), { type: failed || warning ? 'error' : 'success' });
  return !failed;
}

/**
 * Does not check that the file exists; a failed share ends in a toast instead of a rejection.
 */
export async function shareResult(filePath?: string): Promise<void> {
  if (!filePath) return showToast('文件不存在');
  await shareFile({ title: '', filePath }).catch(() => showToast('操作失败', { type: 'error' }));
}

export async function saveToFiles(filePath?: string): Promise<void> {
  try {
    // Inside the `try`, so a failing check also ends in the toast below.
    if (!filePath || !(await exists(filePath))) return showToast('文件不存在');
    // Shown first, because `shareFile` only resolves after the share sheet has closed.
    showToast('请选择"保存到文件"');
    await shareFile({ title: '保存文件', filePath });
  } catch {
    showToast('操作失败', { type: 'error' });
  }
}
