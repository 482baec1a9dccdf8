import type { GestureResponderEvent } from 'react-native';
import { showToast } from '@/components/overlays';
import { DownloadStore, type DownloadTaskOptions, type Point } from '@/screens/download';
import { quietly } from '@/services/quietly';
import { DOWNLOAD_ADD_ANIM_DURATION, SourceParseController } from './SourceParseController';

export const NOTHING_TO_SAVE = '选中项无可保存的素材';

export const pointOf = ({ nativeEvent }: GestureResponderEvent): Point => ({
  x: nativeEvent.pageX,
  y: nativeEvent.pageY,
});

/** Lets the download icon fly from the tap; what the tap asked for follows when it has landed. */
export function afterFlight(point: Point, run: () => void, count = 1): void {
  SourceParseController.shared().startDownloadAddAnim(point, count);
  setTimeout(run, DOWNLOAD_ADD_ANIM_DURATION);
}

/** Saves what the options were built for at the moment of the tap. */
export function saveFromTap(point: Point, options: DownloadTaskOptions[]): void {
  if (!options.length) {
    showToast(NOTHING_TO_SAVE, { type: 'error' });
    return;
  }
  const save = () => quietly(DownloadStore.shared().createTasks(options));
  afterFlight(point, save, options.length);
}
