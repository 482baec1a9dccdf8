/*
 * Turns parsed works into download tasks for images, audio and videos. The three exports share
 * `describeAll`, which names every source and lets a describer build its options. Works without a
 * result count as empty, so callers need not filter them.
 */
import type { DownloadTaskOptions } from '@/screens/download';
import type { SourceItem } from '../../model/parseResult';
import {
  getAudioSourceList,
  getImageSourceList,
  getMergeableAudioUriFromInfoList,
  getVideoSourceList,
} from '../../model/sources';
import {
  audioToFileOptions,
  imageDownloadOptions,
  mergedAudioUriOf,
  videoDownloadOptions,
} from '../../saving/downloadOptions';
import { type SourceParsePendingItem, selectedFpsOf } from './SourceParsePendingItem';

type Item = SourceParsePendingItem;
/**
 * Returning undefined skips the source, since `describeAll` flattens it to an empty array.
 */
type Describe = (
  source: SourceItem,
  title: string,
  index: number,
) => DownloadTaskOptions | undefined;

/** Adds both indexes to the title, to make the file names unique. */
const describeAll = (item: Item, itemIndex: number, sources: SourceItem[], describe: Describe) =>
  sources.flatMap((source, index) => {
    // The second source of the third work "A" becomes "A_3_2". The work's number is its place in
    // the given list, not on the homepage.
    const title = `${item.pending.title || '素材下载'}_${itemIndex + 1}_${index + 1}`;
    return describe(source, title, index) ?? [];
  });

const resultOf = (item: Item) => item.result ?? {};

export const imagesOf = (items: Item[]): DownloadTaskOptions[] =>
  items.flatMap((item, index) =>
    describeAll(item, index, getImageSourceList(resultOf(item)), imageDownloadOptions),
  );

export const audiosOf = (items: Item[]): DownloadTaskOptions[] =>
  items.flatMap((item, index) =>
    describeAll(item, index, getAudioSourceList(resultOf(item)), audioToFileOptions),
  );

/** The selected quality and its sound only apply to the first video of a work. */
export const videosOf = (items: Item[]): DownloadTaskOptions[] =>
  items.flatMap((item, at) => {
    const tabAudioUri = getMergeableAudioUriFromInfoList(item.result?.info_list);
    return describeAll(item, at, getVideoSourceList(resultOf(item)), (source, title, index) => {
      const fps = index === 0 ? selectedFpsOf(item) : undefined;
      // With sound to merge the file is saved as mp4; otherwise the source's own format is used.
      const needMergedAudioUri = mergedAudioUriOf(fps, tabAudioUri);
      return videoDownloadOptions(source, title, {
        uri: fps?.video_url || source.video_url || '',
        saveFormat: needMergedAudioUri ? 'mp4' : source.save_file_format,
        needMergedAudioUri,
      });
    });
  });
