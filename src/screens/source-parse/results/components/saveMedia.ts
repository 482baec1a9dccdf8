import type { GestureResponderEvent } from 'react-native';
import { DownloadStore, type DownloadTaskOptions } from '@/screens/download';
import { pointOf, reportSaveFailure, savableOf, saveFromTap } from '../../saving/saveFromTap';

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
    if (!options.length) return;
    DownloadStore.shared().createTasks(options, '已添加至下载管理').catch(reportSaveFailure);
  } else saveFromTap(pointOf(event), list);
}
