import type { GestureResponderEvent } from 'react-native';
import { showToast } from '@/components/overlays';
import { DownloadStore, type DownloadTaskOptions } from '@/screens/download';
import { quietly } from '@/services/quietly';
import { pointOf, savableOf, saveFromTap } from '../../saveFromTap';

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
    if (options.length) quietly(saveWithToast(options));
  } else saveFromTap(pointOf(event), list);
}
