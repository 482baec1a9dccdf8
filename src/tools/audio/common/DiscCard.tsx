/*
 * Draws the card of an audio player from the values it is given and keeps no state itself. Taps go
 * back to the caller through `onToggle`, and new times come in as props. The children are rendered
 * last, so an absolutely positioned layer among them lies over the button and the waveform.
 */
import type { ReactNode } from 'react';
import { Image, StyleSheet, View, type ViewStyle } from 'react-native';
import { PlayButton, Text } from '@/components';
import { DecorativeWave } from '@/media/player';
import { formatDuration } from '@/services/formatters';
import { colors, radius, spacing } from '@/theme';
import { ICONS } from '@/theme/pictures';

interface DiscCardProps {
  /** Seconds. */
  currentTime: number;
  /**
   * In seconds too. At 0 the progress is set to 0 to avoid dividing by zero; 15 of 60 seconds
   * gives 0.25.
   */
  duration: number;
  isPaused: boolean;
  onToggle(): void;
  /** The invisible player, and a layer that covers the card while loading. */
  children?: ReactNode;
}

/**
 * The absolute position takes the player out of the card's row, so it adds no gap there while it
 * stays mounted.
 */
export const hiddenPlayer: ViewStyle = { position: 'absolute', width: 0, height: 0 };

/** A play button beside a decorative waveform that shows the progress. */
export const DiscCard = ({
  currentTime,
  duration,
  isPaused,
  onToggle,
  children,
}: DiscCardProps) => (
  <View style={styles.card}>
    <PlayButton
      poster={Image.resolveAssetSource(ICONS.audio_fill).uri}
      paused={isPaused}
      onPress={onToggle}
    />
    <View style={styles.track}>
      <DecorativeWave progress={duration ? currentTime / duration : 0} />
      <View style={styles.times}>
        <Text text={formatDuration(currentTime)} size="11" style={styles.time} />
        <Text text={formatDuration(duration)} size="11" style={styles.time} />
      </View>
    </View>
    {children}
  </View>
);

const styles = StyleSheet.create({
  card: {
    height: 92,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.$14,
    paddingHorizontal: spacing.$16,
    borderRadius: radius.$12,
    backgroundColor: colors.white,
    overflow: 'hidden',
  },
  track: { flex: 1, gap: spacing.$6 },
  times: { flexDirection: 'row', justifyContent: 'space-between' },
  time: { color: colors.textDim, fontVariant: ['tabular-nums'] },
});
