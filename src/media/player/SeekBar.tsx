/*
 * Puts a slider between two time labels. The caller owns the position: the bar displays what it is
 * given and passes slider callbacks through, so nothing moves unless `position` changes or the
 * slider is being dragged.
 */
import { StyleSheet, View } from 'react-native';
import { Slider, type SliderProps, Text } from '@/components';
import { formatDuration } from '@/services/formatters';
import { $styles, colors, spacing } from '@/theme';

interface SeekBarProps extends Omit<SliderProps, 'accessibilityLabel' | 'value' | 'max'> {
  /** In seconds, like `duration`. */
  position: number;
  /**
   * While this is 0 or NaN, the slider is disabled and its maximum is 1, so that its range is
   * never empty.
   */
  duration: number;
  /** For a bar above a picture or video. */
  isLight?: boolean;
}

/** A slider between the current time and the duration. */
export function SeekBar({ position, duration, isLight, style, ...slider }: SeekBarProps) {
  // `style` goes to the whole row, whereas the remaining props go to the slider and can replace
  // its default step and thumb.
  const time = [styles.time, isLight && styles.light];
  return (
    <View style={[styles.bar, style]}>
      <Text text={formatDuration(position)} size="12" style={time} />
      <Slider
        step={1}
        maximumTrackTintColor={isLight ? 'rgba(255, 255, 255, 0.4)' : undefined}
        thumbStyle={styles.thumb}
        {...slider}
        accessibilityLabel="播放进度"
        value={position}
        max={duration || 1}
        disabled={!duration}
        style={$styles.flex1}
      />
      <Text text={formatDuration(duration)} size="12" style={time} />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', gap: spacing.$8 },
  time: { color: colors.textSecondary, fontVariant: ['tabular-nums'] },
  light: { color: colors.white },
  thumb: { width: 14, height: 14 },
});
