/*
 * Turns a work into the options of its downloads, either its images as covers or its actual media.
 * The caption of the work goes with each download, replaced by a fixed text if it is missing or
 * empty. Both functions may return an empty list, which callers can flatten away.
 */
import type { DownloadTaskOptions } from '@/screens/download';
import type { SourceParseProfileItem } from '../../model/parseResult';
import { getFirstTextSource, getImageSourceList, getVideoSourceList } from '../../model/sources';
import { imageDownloadOptions, videoDownloadOptions } from '../../saving/downloadOptions';

const captionOf = (work: SourceParseProfileItem) => getFirstTextSource(work)?.text;

export const coverOptions = (work: SourceParseProfileItem): DownloadTaskOptions[] =>
  getImageSourceList(work).map((source) =>
    imageDownloadOptions(source, captionOf(work) || '封面下载'),
  );

/** Downloads for the videos of a work, its images, or the cover of an unavailable video. */
export function mediaOptions(work: SourceParseProfileItem): DownloadTaskOptions[] {
  const caption = captionOf(work);
  const videos = getVideoSourceList(work);
  // Drops videos whose address is missing or blank. A work with one such video and two images
  // therefore yields two image downloads.
  const playable = videos.filter(({ video_url }) => video_url?.trim());
  if (playable.length) {
    return playable.map((source) => videoDownloadOptions(source, caption || '视频下载'));
  }

  const images = getImageSourceList(work);
  if (images.length) {
    return images.map((source) => imageDownloadOptions(source, caption || '图集下载'));
  }
  // Reached only without playable videos and images. The list may be empty here, hence the
  // optional access, and a blank cover counts as none.
  const cover = videos[0]?.cover_url?.trim();
  const source = { image_url: cover, headers: videos[0]?.headers };
  return cover ? [imageDownloadOptions(source, caption || '封面下载')] : [];
}
