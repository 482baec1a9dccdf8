import type { VideoSource } from '@/platform/views';
import { headersFor } from '@/services/downloadHeaders';
import type { SourceItem, VideoFpsItem } from '../../model/parseResult';
import { resolveDefaultVideoFpsIndex, resolveMergeableAudioUriForFps } from '../../model/qualities';
import type { SourcePreviewSource } from '../preview/SourcePreviewSource';

/** Sound of the result, for qualities without one. */
export interface TabAudio {
  uri?: string;
  headers?: Record<string, string>;
}

/** The sound that plays in sync with a silent video. It gets no credentials of another server. */
export function companionOf(
  { video_url, headers }: SourceItem,
  fps: VideoFpsItem | undefined,
  tabAudio: TabAudio,
): VideoSource | undefined {
  const uri = fps?.is_silence && resolveMergeableAudioUriForFps(fps, tabAudio.uri);
  if (!uri) return undefined;
  if (tabAudio.headers && uri === tabAudio.uri?.trim()) return { uri, headers: tabAudio.headers };
  return { uri, headers: headers && headersFor(uri, fps.video_url || video_url || '', headers) };
}

export interface VideoPreviewOptions {
  title?: string;
  /** URL of the result's sound, and the headers for requesting it. */
  tabAudioUrl?: string;
  tabAudioHeaders?: Record<string, string>;
  autoSelectBestQuality: boolean;
}

/** Converts a video for the preview screen, in the quality that is selected by default. */
export function videoItemToSourcePreviewSource(
  item: SourceItem,
  { title, tabAudioUrl, tabAudioHeaders, autoSelectBestQuality }: VideoPreviewOptions,
): SourcePreviewSource {
  const { video_fps_list: list, cover_url: poster, headers } = item;
  const fps = list?.[resolveDefaultVideoFpsIndex(list, autoSelectBestQuality)];
  const uri = fps?.video_url || item.video_url || '';
  const entry: SourcePreviewSource = { uri, title, mediaType: 'video', poster, headers };
  const sound = companionOf(item, fps, { uri: tabAudioUrl, headers: tabAudioHeaders });
  return sound
    ? { ...entry, companionAudioUri: sound.uri, companionAudioHeaders: sound.headers }
    : entry;
}
