import type { ViewProps } from 'react-native';

export interface VideoSource {
  /** A web, "file://" or "content://" URL, or a path. */
  uri: string;
  headers?: Record<string, string>;
}

export interface VideoLoad {
  /** In seconds; 0 if unknown, as for a live stream. */
  duration: number;
  /** Displayed size in pixels, after rotation; 0 × 0 for sound. */
  naturalSize: { width: number; height: number };
}
export interface VideoProgress {
  /** In seconds. */
  currentTime: number;
  playableDuration: number;
}

/** Plays a video or, with a size of 0, a sound. */
export interface VideoViewProps extends Omit<ViewProps, 'children'> {
  source: VideoSource;
  paused?: boolean;
  muted?: boolean;
  /** From 0 to 1. */
  volume?: number;
  rate?: number;
  repeat?: boolean;
  /** "contain" by default. */
  resizeMode?: 'contain' | 'cover' | 'stretch';
  /**
   * Plays at the same time as other players. By default, a phone pauses the previous player, even
   * if it is muted.
   */
  mixWithOthers?: boolean;
  /** Shows the platform's own controls. */
  controls?: boolean;
  /** By default, the video pauses while the app is in the background. */
  playInBackground?: boolean;
  /** Milliseconds between two progress events; 250 by default. */
  progressUpdateInterval?: number;
  onLoadStart?(): void;
  onLoad?(video: VideoLoad): void;
  /** Called when the first frame is visible. */
  onReadyForDisplay?(): void;
  onProgress?(progress: VideoProgress): void;
  onBuffer?(state: { isBuffering: boolean }): void;
  onPlaybackStateChanged?(state: { isPlaying: boolean }): void;
  /** Called at each end, even if the video repeats. */
  onEnd?(): void;
  onError?(error: Error): void;
}

export interface VideoHandle {
  /** Jumps to a time in seconds; a playing video continues from there. */
  seek(time: number): void;
}
