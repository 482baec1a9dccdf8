import { AUDIO_POSTER } from '@/media';
import {
  type DownloadPlugin,
  DownloadSettingsStore,
  type DownloadTaskOptions,
  TranscodingSettingsStore,
} from '@/screens/download';
import type { SourceItem, VideoFpsItem } from '../model/parseResult';
import { resolveMergeableAudioUriForFps, shouldMergeAudioOnSave } from '../model/qualities';

/**
 * Steps that run after a download, in this order: `first`, the MD5 change if the user has enabled
 * it, renaming and saving.
 */
export const buildPlugins = (withMd5 = true, ...first: DownloadPlugin[]): DownloadPlugin[] => [
  ...first,
  ...(withMd5 && DownloadSettingsStore.shared().autoMd5 ? (['modifyMD5'] as const) : []),
  'rename',
  'save',
];

export function videoDownloadOptions(
  source: SourceItem,
  title: string,
  overrides: Partial<DownloadTaskOptions> = {},
): DownloadTaskOptions {
  const options: DownloadTaskOptions = {
    title,
    type: 'video',
    uri: source.video_url ?? '',
    poster: source.cover_url,
    saveFormat: source.save_file_format,
    saveTo: 'album',
    plugins: buildPlugins(),
    headers: source.headers,
    duration: source.video_duration,
    ...overrides,
  };
  const { needMergedAudioUri, plugins = [] } = options;
  const isMissing = needMergedAudioUri && !plugins.includes('videoMergeAudio');
  return isMissing ? { ...options, plugins: ['videoMergeAudio', ...plugins] } : options;
}

/**
 * Returns the URL of the sound to merge when saving this quality. Undefined if it needs none or
 * there is none.
 */
export function mergedAudioUriOf(
  fps: VideoFpsItem | undefined,
  tabAudioUri?: string,
): string | undefined {
  const mergeableAudioUri = resolveMergeableAudioUriForFps(fps, tabAudioUri);
  const { autoMergeYoutube } = TranscodingSettingsStore.shared();
  return fps && shouldMergeAudioOnSave(fps, { autoMergeYoutube, mergeableAudioUri })
    ? mergeableAudioUri
    : undefined;
}

/** Returns the options that change when another quality of the video is selected. */
export function fpsDownloadOverrides(
  source: SourceItem,
  fps: VideoFpsItem,
  tabAudioUri?: string,
): Partial<DownloadTaskOptions> {
  const needMergedAudioUri = mergedAudioUriOf(fps, tabAudioUri);
  return {
    uri: fps.video_url || source.video_url || '',
    needMergedAudioUri,
    saveFormat: needMergedAudioUri ? 'mp4' : fps.format || source.save_file_format,
  };
}

/** Options for saving a sound as a file. Undefined if the source has none. */
export function audioToFileOptions(
  source: SourceItem,
  title: string,
): DownloadTaskOptions | undefined {
  const { audio_url, video_url, headers, save_file_format } = source;
  const common = { title, saveType: 'audio', poster: AUDIO_POSTER, saveTo: 'document' } as const;
  if (audio_url) {
    const plugins = buildPlugins();
    const saveFormat = save_file_format;
    return { ...common, type: 'audio', uri: audio_url, saveFormat, plugins, headers };
  }
  if (!video_url) return undefined;
  const plugins = buildPlugins(false, 'videoToMP3');
  return { ...common, type: 'video', uri: video_url, saveFormat: 'mp3', plugins, headers };
}

/**
 * Options for saving a sound as a video, because the album only accepts videos and pictures.
 * Undefined if the source has no sound.
 */
export function audioToAlbumOptions(
  source: SourceItem,
  title: string,
): DownloadTaskOptions | undefined {
  const { audio_url, video_url, headers, save_file_format } = source;
  const uri = audio_url || video_url;
  if (!uri) return undefined;
  return {
    title,
    type: audio_url ? 'audio' : 'video',
    saveType: 'video',
    uri,
    poster: AUDIO_POSTER,
    saveFormat: save_file_format || 'mp4',
    saveTo: 'album',
    plugins: buildPlugins(false, ...(audio_url ? [] : ['videoToMP3' as const]), 'audioToMP4'),
    headers,
  };
}

export const imageDownloadOptions = (source: SourceItem, title: string): DownloadTaskOptions => ({
  title,
  type: 'image',
  uri: source.image_url ?? '',
  poster: source.image_url,
  saveTo: 'album',
  plugins: buildPlugins(),
  headers: source.headers,
});
