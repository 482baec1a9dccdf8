/*
 * Decides which video quality is preselected and how its sound is described. The tag, the summary
 * line and the notice all rest on `shouldMergeAudioOnSave`, so they agree on whether sound will be
 * merged.
 */
import { formatFileSize } from '@/services/formatters';
import type { VideoFpsItem } from './parseResult';

export interface MergeOptions {
  /** The setting with the same name in `TranscodingSettingsStore`. */
  autoMergeYoutube?: boolean;
  /** Result of `resolveMergeableAudioUriForFps`. */
  mergeableAudioUri?: string;
}

export interface FpsAudioTag {
  variant: 'hasTrack' | 'mergeOnSave' | 'noTrack';
  text: string;
}

export function resolveDefaultVideoFpsIndex(
  fpsList: VideoFpsItem[] | undefined,
  autoSelectBestQuality: boolean,
): number {
  if (autoSelectBestQuality) return 0;
  // -1 stands for no list or no recommendation; the maximum below turns it into 0, the first
  // quality.
  const recommended = fpsList?.findIndex(({ is_default_quality }) => is_default_quality) ?? -1;
  return Math.max(recommended, 0);
}

/** URL of the quality's own sound, or that of the whole result. */
export const resolveMergeableAudioUriForFps = (
  fps?: VideoFpsItem,
  tabAudioUri?: string,
): string | undefined => (fps && (fps.audio_url?.trim() || tabAudioUri?.trim())) || undefined;

/**
 * Needs all three: a silent video, the setting and a URL that isn't blank.
 */
export const shouldMergeAudioOnSave = (fps: VideoFpsItem, options: MergeOptions): boolean =>
  !!fps.is_silence && !!options.autoMergeYoutube && !!options.mergeableAudioUri?.trim();

export function resolveVideoFpsAudioTag(
  fps: VideoFpsItem,
  options: MergeOptions = {},
): FpsAudioTag {
  if (!fps.is_silence) return { variant: 'hasTrack', text: '有音轨' };
  return shouldMergeAudioOnSave(fps, options)
    ? { variant: 'mergeOnSave', text: '自动合并音轨' }
    : { variant: 'noTrack', text: '无音轨' };
}

/**
 * Missing parts, and a size of 0, are dropped without leaving a gap, as in "720P 1023 B 有音轨".
 */
export const formatVideoFpsSummaryLine = (fps: VideoFpsItem, options?: MergeOptions): string =>
  [
    fps.quality?.toUpperCase(),
    fps.size && formatFileSize(fps.size),
    resolveVideoFpsAudioTag(fps, options).text,
  ]
    .filter(Boolean)
    .join(' ');

/** Returns the resolution in the parentheses of a quality's name, or the whole name. */
export function formatVideoFpsShortLabel(quality?: string): string {
  const name = quality?.trim() ?? '';
  // The closing parenthesis isn't required. For "超清( 1080p )HDR" this takes " 1080p ", which
  // becomes "1080P".
  const [, inside] = /\(([^()]*)/.exec(name) ?? [];
  return (inside ?? name).trim().toUpperCase();
}

export function resolveVideoFpsNotice(
  fps: VideoFpsItem,
  options: MergeOptions = {},
): string | undefined {
  // A notice from the server takes precedence over the texts below.
  const notice = fps.notice?.trim();
  if (notice) return notice;
  if (!fps.is_silence) return '当前清晰度自带声音，保存更快';
  if (shouldMergeAudioOnSave(fps, options)) return '当前清晰度无声，保存时会自动合并音频';
  return undefined;
}
