import type { GestureResponderEvent } from 'react-native';
import { DownloadStore, type DownloadTaskOptions } from '@/screens/download';
import { showToast } from '@/services/overlays';
import { pointOf, reportSaveFailure, savableOf, saveFromTap } from '../../saving/saveFromTap';

/** Says that the media are being saved only once they are: the user may refuse the album. */
async function saveWithToast(options: DownloadTaskOptions[]): Promise<void> {
  const tasks = await DownloadStore.shared().createTasks(options);
  if (tasks?.length) showToast('已添加至下载管理', { type: 'success' });
}

interface Tap {
  event: GestureResponderEvent;
  /** Above the page with the download manager's button nothing can fly there. */
  hideDownloadAddAnim: boolean;
}

/** Hands over what a tap asked to save. */
export function saveMedia(
  { event, hideDownloadAddAnim }: Tap,
  list: (DownloadTaskOptions | undefined)[],
): void {
  if (hideDownloadAddAnim) {
    const options = savableOf(list);
    if (options.length) saveWithToast(options).catch(reportSaveFailure);
  } else saveFromTap(pointOf(event), list);
}
