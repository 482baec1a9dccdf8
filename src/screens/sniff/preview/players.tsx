/*
 * Provides the video and audio players of the preview pages. Both start from a source and an
 * isActive flag, and pause when the flag turns false. Becoming active again doesn't resume
 * playback; that takes the user. Video keeps its paused and error state here and covers a failure
 * with a retry layer, while Audio leaves its state to usePlayback.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { PressableIcon } from '@/components';
import { ErrorLayer, usePlayback } from '@/media/player';
import { VideoView, type VideoViewProps } from '@/platform/views';
import { colors, radius } from '@/theme';
import { IMG_SOURCE_PARSE_AUDIO_POSTER_SNIFF, IMG_SOURCE_PARSE_WIFI } from '@/theme/pictures';
import { type PlaybackError, playbackErrorMessage } from './playbackError';

interface Props extends Pick<VideoViewProps, 'source' | 'onLoad'> {
  /** Whether this page is visible. The player pauses otherwise. */
  isActive: boolean;
}

/**
 * Starts paused, so a page doesn't play by itself. The effect just ever sets true, so returning to
 * a page leaves it paused.
 */
function usePaused(isActive: boolean) {
  const state = useState(true);
  useEffect(() => {
    if (!isActive) state[1](true);
  }, [isActive]);
  return state;
}

export function Video({ isActive, ...player }: Props) {
  const [isPaused, setPaused] = usePaused(isActive);
  const [error, setError] = useState<PlaybackError>();
  const [retries, setRetries] = useState(0);
  // The new count changes the VideoView's key, which discards the failed player and mounts a fresh
  // one. Unpausing makes that one play without another tap.
  const retry = () => {
    setError(undefined);
    setRetries(retries + 1);
    setPaused(false);
  };
  // isPaused has to follow playback started by the native controls. Otherwise it would still be
  // true, and setting it to true on leaving the page would change nothing, so the video would play
  // on. The controls are off during an error, when ErrorLayer takes over.
  return (
    <View style={styles.video}>
      <VideoView
        {...player}
        key={`retry-${retries}`}
        paused={isPaused}
        controls={!error}
        style={StyleSheet.absoluteFill}
        onLoadStart={() => setError(undefined)}
        // The user may start it with the player's own controls.
        onPlaybackStateChanged={({ isPlaying }) => isPlaying && setPaused(false)}
        onEnd={() => setPaused(true)}
        onError={setError}
      />
      {error && (
        <ErrorLayer
          picture={IMG_SOURCE_PARSE_WIFI}
          text={playbackErrorMessage(error)}
          onRetry={retry}
        />
      )}
    </View>
  );
}

export const Audio = observer(({ isActive, source, onLoad }: Props) => {
  // `player` is an element and has to be rendered below for the hook's playback to have its player
  // in the tree.
  const { playback, player } = usePlayback(source.uri, { headers: source.headers, onLoad });
  // Also runs on mount, so a page that starts inactive is paused at once.
  useEffect(() => {
    if (!isActive) playback.pause();
  }, [isActive]);
  return (
    <View style={styles.audio}>
      {player}
      <Image source={IMG_SOURCE_PARSE_AUDIO_POSTER_SNIFF} style={styles.disc} />
      {playback.isPaused && (
        <PressableIcon
          icon="play_1"
          size={56}
          hitSlop={40}
          accessibilityLabel="播放"
          containerStyle={styles.play}
          onPress={playback.toggle}
        />
      )}
    </View>
  );
});

/**
 * The round shapes depend on their sizes: the disc's radius is half of 240, and the play button's
 * 34 is half of 56 + 2 × 6 = 68.
 */
const styles = StyleSheet.create({
  video: {
    width: '100%',
    height: 276,
    overflow: 'hidden',
    borderRadius: radius.$12,
    backgroundColor: colors.videoBackground,
  },
  audio: { width: 240, height: 240, alignItems: 'center', justifyContent: 'center' },
  disc: { position: 'absolute', width: 240, height: 240, borderRadius: 120 },
  play: { padding: 6, borderRadius: 34, backgroundColor: colors.white },
});
