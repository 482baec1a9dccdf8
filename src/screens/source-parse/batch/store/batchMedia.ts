/*
 * Turns one parse result into the URLs to copy and into download options for its images, cover,
 * sound and videos. The download functions name files after the caption, or after a fallback title
 * if it is missing or empty. They return an empty list when they find no source, so that callers
 * can flatten the lists of many results.
 */
import type { DownloadTaskOptions } from '@/screens/download';
import type { SourceParseInfo, VideoFpsItem } from '../../model/parseResult';
import {
  getFirstAudioSource,
  getFirstTextSource,
  getFirstVideoSource,
  getImageSourceList,
  getMergeableAudioUriFromInfoList,
  getSourceType,
  getVideoSourceList,
} from '../../model/sources';
import {
  audioToFileOptions,
  fpsDownloadOverrides,
  imageDownloadOptions,
  videoDownloadOptions,
} from '../../saving/downloadOptions';

type Options = DownloadTaskOptions[];

const titleOf = (info: SourceParseInfo, fallback: string): string =>
  getFirstTextSource(info)?.text || fallback;

/** URLs to share: the video, all images, or the sound. */
export function linksOf(info: SourceParseInfo): (string | undefined)[] {
  const kind = getSourceType(info);
  if (kind === 'video') return [getFirstVideoSource(info)?.video_url];
  if (kind === 'image') return getImageSourceList(info).map(({ image_url }) => image_url);
  const audio = kind === 'audio' ? getFirstAudioSource(info) : undefined;
  // Without a usable sound, the list still has one entry, which is undefined.
  return [audio?.audio_url || audio?.video_url];
}

export function imagesOf(info: SourceParseInfo, fallback = '图集下载'): Options {
  const title = titleOf(info, fallback);
  // Image names count from 0, whereas video names count from 1.
  return getImageSourceList(info).map((source, index) =>
    imageDownloadOptions(source, `${title}_${index}`),
  );
}

export function postersOf(info: SourceParseInfo): Options {
  const kind = getSourceType(info);
  if (kind === 'image') return imagesOf(info, '封面下载');
  const video = kind === 'video' && getFirstVideoSource(info);
  if (!video) return [];
  const { cover_url, headers } = video;
  const title = titleOf(info, '封面下载');
  // The cover is passed on as if it were an image source, with the headers of its video.
  return [imageDownloadOptions({ image_url: cover_url, headers }, title)];
}

export function audioOf(info: SourceParseInfo): Options {
  const source = getFirstAudioSource(info);
  const options = source && audioToFileOptions(source, titleOf(info, '音频下载'));
  return options ? [options] : [];
}

export type ChooseFps = (fpsList: VideoFpsItem[] | undefined) => number;

/**
 * The quality is chosen for each video from its own list. If the choice matches no entry, the
 * video goes without overrides. Two videos titled "a" become "a_1" and "a_2", but a single one
 * stays "a".
 */
export function videosOf(info: SourceParseInfo, chooseFps: ChooseFps): Options {
  const title = titleOf(info, '视频下载');
  const sound = getMergeableAudioUriFromInfoList(info.info_list);
  const sources = getVideoSourceList(info);
  return sources.map((source, index) => {
    const fps = source.video_fps_list?.[chooseFps(source.video_fps_list)];
    return videoDownloadOptions(
      source,
      sources.length > 1 ? `${title}_${index + 1}` : title,
      fps && fpsDownloadOverrides(source, fps, sound),
    );
  });
}

/** Downloads for everything except covers. The sound is only included if there is nothing else. */
export const materialsOf = (info: SourceParseInfo): Options => [
  ...imagesOf(info),
  ...(getSourceType(info) === 'audio' ? audioOf(info) : []),
];
