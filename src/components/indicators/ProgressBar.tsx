/*
 * Draws a horizontal bar whose filled part is a gradient, and reports the progress to screen
 * readers as a percentage. One limited value feeds both the width and the report, so they agree.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Gradient } from '@/platform/views';
import { clamp } from '@/services/clamp';
import { primaryGradient } from '../buttons/buttonLooks';
import { useRadiusStyle } from '../images/useRadiusStyle';

export interface ProgressBarProps {
  /** From 0 to 1. */
  progress?: number;
  height?: number;
  color?: string | readonly string[];
  style?: StyleProp<ViewStyle>;
}

export function ProgressBar({
  progress = 0,
  height = 5,
  color = primaryGradient,
  style,
}: ProgressBarProps) {
  // The fill has its own radius, so corners that the caller sets on the track must be repeated on
  // it.
  const corners = useRadiusStyle(style);
  // `|| 0` turns NaN into 0. A progress of 0.256 fills 25.6% and is reported as 26.
  const filled = clamp(progress || 0, 0, 1);
  return (
    <View
      accessibilityRole="progressbar"
      accessibilityValue={{ min: 0, max: 100, now: Math.round(filled * 100) }}
      style={[styles.track, { height }, style]}
    >
      <View style={[styles.fill, { width: `${filled * 100}%`, height }, corners]}>
        <Gradient
          angle={90}
          colors={typeof color === 'string' ? [color, color] : color}
          style={StyleSheet.absoluteFill}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  track: { backgroundColor: '#EAEAEA', borderRadius: 4, overflow: 'hidden' },
  fill: { borderRadius: 4, overflow: 'hidden' },
});
