import type { GestureResponderEvent } from 'react-native';
import { DownloadStore, type DownloadTaskOptions, type Point } from '@/screens/download';
import { showToast } from '@/services/overlays';
import { reportFailure } from '@/services/request';
import { DOWNLOAD_ADD_ANIM_DURATION, SourceParseController } from '../stores/SourceParseController';

const NOTHING_TO_SAVE = '选中项无可保存的素材';

export const reportSaveFailure = (error: unknown): void => reportFailure(error, '保存失败');

export const pointOf = ({ nativeEvent }: GestureResponderEvent): Point => ({
  x: nativeEvent.pageX,
  y: nativeEvent.pageY,
});

/** Animates the download icon from the tap, then calls `run`. */
export function afterDownloadAnimation(point: Point, run: () => void, count = 1): void {
  SourceParseController.shared().startDownloadAddAnim(point, count);
  setTimeout(run, DOWNLOAD_ADD_ANIM_DURATION);
}

type Options = (DownloadTaskOptions | undefined)[];

/** Returns the items that have a URL. Shows an error toast if there are none. */
export function savableOf(options: Options, emptyText = NOTHING_TO_SAVE): DownloadTaskOptions[] {
  const savable = options.flatMap((one) => (one?.uri ? [one] : []));
  if (!savable.length) showToast(emptyText, { type: 'error' });
  return savable;
}

const download = (savable: DownloadTaskOptions[]): unknown =>
  DownloadStore.shared().createTasks(savable).catch(reportSaveFailure);

export function saveNow(options: Options, emptyText?: string): void {
  const savable = savableOf(options, emptyText);
  if (savable.length) download(savable);
}

/** Starts downloads after the icon's animation, with the options as they were at the tap. */
export function saveFromTap(point: Point, options: Options, count?: number): void {
  const savable = savableOf(options);
  if (!savable.length) return;
  afterDownloadAnimation(point, () => download(savable), count ?? savable.length);
}
