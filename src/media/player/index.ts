export {
  AudioQuickPlayer,
  type AudioQuickPlayerHandle,
  type AudioQuickPlayerProps,
} from './AudioQuickPlayer';
export { CoveredVideo } from './CoveredVideo';
export { DecorativeWave, type DecorativeWaveProps, waveColor } from './DecorativeWave';
export { type GonglueEntry, GuideItemView } from './GuideItemView';
export type { Playback } from './Playback';
export { ErrorLayer, type ErrorLayerProps, LoadingLayer } from './PlayerLayers';
export { SeekBar } from './SeekBar';
export { type UsePlaybackOptions, usePlayback } from './usePlayback';
export { VideoPlayer, type VideoPlayerProps } from './VideoPlayer';
export { videoPlayerEvent } from './videoPlayerEvent';
export { DECORATIVE_WAVE_HEIGHTS, getDecorativeBarHeight } from './waveHeights';
