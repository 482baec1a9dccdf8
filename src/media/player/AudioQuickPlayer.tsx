/*
 * Draws a compact player for one sound: a play button, a wave coloured up to the current position,
 * and an invisible slider over the wave for seeking. The outer component only chooses the frame;
 * the inner one takes its state from usePlayback and, as an observer, renders again when that
 * state changes. Presses and slides go to the playback object, and their effect comes back as a
 * new position or pause state. A parent can listen through callbacks or steer the sound through
 * the ref.
 */
import { observer } from 'mobx-react-lite';
import { type Ref, useImperativeHandle } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { PlayButton, Slider, Text } from '@/components';
import { Gradient } from '@/platform/views';
import { formatDuration } from '@/services/formatters';
import { showToast } from '@/services/overlays';
import { colors, radius, spacing } from '@/theme';
import { ICONS } from '@/theme/pictures';
import { DecorativeWave } from './DecorativeWave';
import { usePlayback } from './usePlayback';

export interface AudioQuickPlayerHandle {
  play(): void;
  pause(): void;
  /**
   * True as soon as playing is wanted, even while the sound still loads, since it only negates
   * isPaused.
   */
  isPlaying(): boolean;
}

export interface AudioQuickPlayerProps {
  /** A path, or a web, "file://" or "content://" URL. */
  audioPath: string;
  posterUri?: string;
  onPlayStateChange?(isPlaying: boolean): void;
  /** Seconds. */
  onDurationChange?(duration: number): void;
  /** Removes the border, the gradient and the fixed height. */
  embedPlain?: boolean;
  ref?: Ref<AudioQuickPlayerHandle>;
}

/** A small player card for one sound. */
export const AudioQuickPlayer = (props: AudioQuickPlayerProps) => (
  <View style={props.embedPlain ? styles.plain : styles.card}>
    {!props.embedPlain && (
      <Gradient colors={[colors.palette.neutral100, colors.tintFill]} style={styles.ground} />
    )}
    <Player key={props.audioPath} {...props} />
  </View>
);

const note = Image.resolveAssetSource(ICONS.audio_fill).uri;

/**
 * Keyed by the path, so another sound mounts a fresh component instead of inheriting the old
 * state.
 */
const Player = observer((props: AudioQuickPlayerProps) => {
  const { playback, player } = usePlayback(props.audioPath, {
    onPlaybackPausedChange: (paused) => props.onPlayStateChange?.(!paused),
    // A duration of 0 is not reported.
    onLoad: () => playback.duration && props.onDurationChange?.(playback.duration),
    // Only show the error if the user has pressed play, as a list may contain many cards.
    onError: () => playback.isPaused || showToast('音频无法播放', { type: 'error' }),
  });
  // The handle reads isPaused at the moment of the call, so it need not be rebuilt on each pause.
  useImperativeHandle(
    props.ref,
    () => ({ play: playback.play, pause: playback.pause, isPlaying: () => !playback.isPaused }),
    [playback],
  );
  // Until the duration is known it is 0: the wave then gets 0 instead of a division by zero, and
  // the slider is disabled with a maximum of 1. At 30 of 120 seconds, the wave gets 0.25.
  const { position, duration, isPaused } = playback;
  return (
    <View style={styles.row}>
      {player}
      <PlayButton poster={props.posterUri ?? note} paused={isPaused} onPress={playback.toggle} />
      <View style={styles.track}>
        <View>
          <DecorativeWave progress={duration ? position / duration : 0} />
          <Slider
            value={position}
            max={duration || 1}
            step={0.1}
            disabled={!duration}
            onSlidingComplete={([seconds = 0]) => playback.seek(seconds)}
            minimumTrackTintColor={colors.transparent}
            maximumTrackTintColor={colors.transparent}
            thumbStyle={styles.thumb}
            accessibilityLabel="播放进度"
            style={StyleSheet.absoluteFill}
          />
        </View>
        <View style={styles.times}>
          <Text text={formatDuration(position)} size="11" style={styles.time} />
          <Text text={formatDuration(duration)} size="11" style={styles.time} />
        </View>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  card: {
    height: 92,
    justifyContent: 'center',
    padding: spacing.$14,
    borderWidth: 1,
    borderColor: colors.tint10,
    borderRadius: radius.$12,
    overflow: 'hidden',
  },
  plain: {},
  ground: StyleSheet.absoluteFill,
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.$14 },
  track: { flex: 1, gap: spacing.$6 },
  thumb: { width: 2, opacity: 0 },
  times: { flexDirection: 'row', justifyContent: 'space-between' },
  time: { color: colors.textDim, fontVariant: ['tabular-nums'] },
});
