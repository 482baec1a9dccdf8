/*
 * Draws a rounded track with a gradient that fills it from the left up to the given fraction,
 * overlaid with slanted stripes.
 */
import { StyleSheet, View } from 'react-native';
import { Gradient } from '@/platform/views';
import { colors } from '@/theme';

/**
 * Stripes sit at fixed offsets, from 8 to 331 points, and overflow hidden cuts off those beyond
 * the fill, so a growing bar uncovers more of them.
 */
const STRIPES = Array.from({ length: 20 }, (_, index) => index);

/** Progress bar. `value` is a fraction. */
export function StripedBar({ value, height }: { value: number; height: number }) {
  // Half the height gives round ends. The fraction is capped at the top: 0.75 fills 75%, 1.2 fills
  // 100%.
  const borderRadius = height / 2;
  return (
    <View style={[styles.track, { height, borderRadius }]}>
      <Gradient
        angle={90}
        colors={['#FABD30', '#FF5261']}
        style={[styles.filled, { width: `${Math.min(value, 1) * 100}%`, borderRadius }]}
      >
        {STRIPES.map((index) => (
          <View key={index} style={[styles.stripe, { left: 8 + index * 17 }]} />
        ))}
      </Gradient>
    </View>
  );
}

const styles = StyleSheet.create({
  track: { backgroundColor: colors.palette.primary20 },
  filled: { height: '100%', overflow: 'hidden' },
  stripe: {
    position: 'absolute',
    top: -4,
    bottom: -4,
    width: 6,
    backgroundColor: 'rgba(255, 255, 255, 0.25)',
    transform: [{ rotate: '25deg' }],
  },
});
