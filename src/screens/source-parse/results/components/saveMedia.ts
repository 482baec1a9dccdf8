import type { GestureResponderEvent } from 'react-native';
import { DownloadStore, type DownloadTaskOptions } from '@/screens/download';
import { showToast } from '@/services/overlays';
import { pointOf, reportSaveFailure, savableOf, saveFromTap } from '../../saving/saveFromTap';

/**
 * Shows the toast only after the downloads are created, because the user may deny the album
 * permission.
 */
async function saveWithToast(options: DownloadTaskOptions[]): Promise<void> {
  const tasks = await DownloadStore.shared().createTasks(options);
  if (tasks?.length) showToast('已添加至下载管理', { type: 'success' });
}

interface Tap {
  event: GestureResponderEvent;
  /** Skips the animation, because the download manager's button is covered. */
  hideDownloadAddAnim: boolean;
}

/** Starts the downloads for a tap. */
export function saveMedia(
  { event, hideDownloadAddAnim }: Tap,
  list: (DownloadTaskOptions | undefined)[],
): void {
  if (hideDownloadAddAnim) {
    const options = savableOf(list);
    if (options.length) saveWithToast(options).catch(reportSaveFailure);
  } else saveFromTap(pointOf(event), list);
}
