import type { SourceItem } from '../../model/parseResult';
import { resolveDefaultVideoFpsIndex, resolveMergeableAudioUriForFps } from '../../model/qualities';
import type { SourcePreviewSource } from '../preview/SourcePreviewSource';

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
  const sound = fps?.is_silence ? resolveMergeableAudioUriForFps(fps, tabAudioUrl) : undefined;
  return sound
    ? { ...entry, companionAudioUri: sound, companionAudioHeaders: tabAudioHeaders ?? headers }
    : entry;
}
