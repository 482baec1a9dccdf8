/*
 * Ties each audio route to a dynamic import that runs when its screen is preloaded or first
 * mounted. The key picks the export that is read: `AudioClip` needs a module that exports
 * `AudioClipScreen`, and the loader type checks this.
 */
import { lazyScreens } from './lazyScreens';

export const audioTools = lazyScreens({
  AudioChangeVoice: () => import('@/tools/audio/voice-change/AudioChangeVoiceScreen'),
  AudioClip: () => import('@/tools/audio/trim/AudioClipScreen'),
  AudioFormatConvert: () => import('@/tools/audio/format-convert/AudioFormatConvertScreen'),
  AudioMix: () => import('@/tools/audio/mix/AudioMixScreen'),
  AudioSplice: () => import('@/tools/audio/join/AudioSpliceScreen'),
  AudioSubsection: () => import('@/tools/audio/split/AudioSubsectionScreen'),
  AudioSubsectionResult: () => import('@/tools/audio/split/AudioSubsectionResultScreen'),
  AudioVolume: () => import('@/tools/audio/volume/AudioVolumeScreen'),
  MediaExportSubtitle: () => import('@/tools/audio/subtitles/MediaExportSubtitleScreen'),
});
