/*
 * Connects a `Playback` to an otherwise invisible `VideoView`, so that a component can play a
 * sound with its own buttons. The hook creates the `Playback`, and the view it returns reports
 * loading, progress and errors to it and obeys its `isPaused`. Players share `soundBus`: each one
 * subscribes its own `pause` and triggers the bus when it starts. Nothing is heard until the
 * caller renders `player`.
 */
import { reaction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { type ReactNode, useEffect } from 'react';
import { StyleSheet } from 'react-native';
import type { VideoSource } from '@/platform/views';
import { VideoView, type VideoViewProps } from '@/platform/views';
import { useInstance } from '@/services/useInstance';
import { playableUri } from '../names';
import { soundBus } from '../sound/soundBus';
import { Playback, type PlaybackOptions } from './Playback';

/** With a `style`, the video is visible as well. */
type PlayerViewProps = Pick<
  VideoViewProps,
  'rate' | 'volume' | 'progressUpdateInterval' | 'style'
> &
  Pick<VideoSource, 'headers'>;

export interface UsePlaybackOptions
  extends PlayerViewProps,
    Pick<
      PlaybackOptions,
      'autoPlay' | 'onPlaybackPausedChange' | 'onLoad' | 'onProgress' | 'onError'
    > {
  /** Called when the sound has ended; it is then paused at its start. */
  onEnd?(): void;
}

/**
 * Plays a sound for a component with its own controls: observe `playback`, and render `player`
 * anywhere. A new URL starts from the beginning. Only one sound plays at a time.
 */
export function usePlayback(
  uri: string | undefined,
  {
    rate,
    volume,
    progressUpdateInterval,
    style,
    headers,
    onEnd,
    ...options
  }: UsePlaybackOptions = {},
): { playback: Playback; player: ReactNode } {
  const playback = useInstance(() => new Playback(options), [uri]);
  // Assigned on each render, so that `playback` calls the latest callbacks although it outlives
  // the render.
  playback.options = {
    ...options,
    // The caller's `onEnd` comes last, so if it starts the sound again, the pause and the seek do
    // not undo that.
    onEnd() {
      playback.pause();
      playback.seek(0);
      onEnd?.();
    },
  };

  // `fireImmediately` covers a sound that is already unpaused when the effect runs, for example
  // through `autoPlay`; otherwise only later changes of `isPaused` would reach the bus.
  useEffect(() => {
    const unsubscribe = soundBus.subscribe(playback.pause);
    const stopWatching = reaction(
      () => playback.isPaused,
      (isPaused) => isPaused || soundBus.trigger(playback.pause),
      { fireImmediately: true },
    );
    // Runs on unmount and also when `playback` is replaced, so the old sound does not play on
    // beside the new one.
    return () => {
      unsubscribe();
      stopWatching();
      playback.pause();
      playback.unload();
    };
  }, [playback]);

  const viewProps = { rate, volume, progressUpdateInterval, style, headers };
  // Without a `uri` there is a `playback` but no view. The key mounts a new view for each address.
  const player = uri ? <Player key={uri} uri={uri} playback={playback} {...viewProps} /> : null;
  return { playback, player };
}

const Player = observer(
  ({
    uri,
    playback,
    headers,
    style = styles.hidden,
    ...viewProps
  }: PlayerViewProps & { uri: string; playback: Playback }) => (
    <VideoView
      {...viewProps}
      key={playback.attempt}
      ref={(view) => {
        // React passes null here when the view goes away, so `playback.view` can be null.
        playback.view = view;
      }}
      source={{ uri: playableUri(uri), headers }}
      paused={playback.isPaused}
      onLoad={playback.loaded}
      onProgress={playback.progressed}
      onBuffer={playback.buffered}
      onPlaybackStateChanged={playback.changed}
      onEnd={playback.ended}
      onError={() => {
        playback.failed();
        playback.pause();
      }}
      style={style}
    />
  ),
);

const styles = StyleSheet.create({ hidden: { position: 'absolute', width: 0, height: 0 } });
