import type { ViewProps } from 'react-native';

export interface VideoSource {
  /** A web address, a "file://" or "content://" address, or a path. */
  uri: string;
  headers?: Record<string, string>;
}

export interface VideoLoad {
  /** Seconds. */
  duration: number;
  /** Pixels, turned as the video is shown; 0 × 0 for sound. */
  naturalSize: { width: number; height: number };
}
export interface VideoProgress {
  /** Seconds. */
  currentTime: number;
  playableDuration: number;
}

/** Plays a video, or, at no size, a sound. */
export interface VideoViewProps extends Omit<ViewProps, 'children'> {
  source: VideoSource;
  paused?: boolean;
  muted?: boolean;
  /** 0 to 1. */
  volume?: number;
  rate?: number;
  repeat?: boolean;
  /** "contain" unless said otherwise. */
  resizeMode?: 'contain' | 'cover' | 'stretch';
  /** Plays beside another player. A phone else pauses the one that played before, be it muted or not. */
  mixWithOthers?: boolean;
  /** The platform's own buttons and seek bar. */
  controls?: boolean;
  /** Without it the video pauses while the app is in the background. */
  playInBackground?: boolean;
  /** Milliseconds between two progress events; 250 unless said otherwise. */
  progressUpdateInterval?: number;
  onLoadStart?(): void;
  onLoad?(video: VideoLoad): void;
  /** The first picture can be seen. */
  onReadyForDisplay?(): void;
  onProgress?(progress: VideoProgress): void;
  onBuffer?(state: { isBuffering: boolean }): void;
  onPlaybackStateChanged?(state: { isPlaying: boolean }): void;
  /** At each end, also when it begins anew. */
  onEnd?(): void;
  onError?(error: Error): void;
}

export interface VideoHandle {
  /** Seconds; a video that is not paused plays on from there. */
  seek(time: number): void;
}
