/*
 * Shares text through React Native's share dialog and files through the phone's own module,
 * passing on only files that exist and showing an error toast when there are none.
 */
import { Share } from 'react-native';
import { showToast } from '@/services/overlays';
import { exists } from './files';
import { tool } from './phone';

export async function shareText({ title, text }: { title: string; text: string }): Promise<void> {
  await Share.share({ title, message: text });
}

export async function shareFile(options: { title: string; filePath: string }): Promise<void> {
  if (await exists(options.filePath)) await tool?.shareFile?.(options);
  else showToast('文件不存在', { type: 'error' });
}

export async function shareFiles(options: { title: string; filePaths: string[] }): Promise<void> {
  const there = await Promise.all(options.filePaths.map(exists));
  // `there` has the order of `filePaths`, so [true, false, true] keeps the first and third.
  const filePaths = options.filePaths.filter((_, index) => there[index]);
  if (filePaths.length) await tool?.shareFiles?.({ ...options, filePaths });
  else showToast('没有可分享的文件', { type: 'error' });
}
