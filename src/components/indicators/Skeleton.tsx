/*
 * Shows a box with a highlight that sweeps across it from left to right. A looping animation
 * drives `progress` from -1 to 1, and the measured width of the box turns that into a distance.
 * Both ends of the gradient have the box's own colour, so the edges of the band don't show.
 */
import { useEffect, useState } from 'react';
import {
  Animated,
  type DimensionValue,
  Easing,
  type StyleProp,
  StyleSheet,
  useAnimatedValue,
  View,
  type ViewStyle,
} from 'react-native';
import { Gradient } from '@/platform/views';
import { colors } from '@/theme';

export interface SkeletonProps {
  width?: DimensionValue;
  height?: DimensionValue;
  borderRadius?: number;
  backgroundColor?: string;
  highlightColor?: string;
  /** Milliseconds for one pass of the shimmer. */
  duration?: number;
  style?: StyleProp<ViewStyle>;
}

/** Placeholder for content that is loading. */
export function Skeleton({
  width = '100%',
  height = 20,
  borderRadius = 8,
  backgroundColor = '#E8E8E8',
  highlightColor = colors.palette.neutral150,
  duration = 1000,
  style,
}: SkeletonProps) {
  const progress = useAnimatedValue(-1);
  const [measured, setMeasured] = useState(0);
  // The band is twice as wide as the box. In a box of 100 it moves from -200, where it ends at the
  // left edge, to 200, where it lies beyond the right edge. It is out of sight at both ends, so
  // the restart of the loop isn't visible. Until the first layout the distance is 0 and the band
  // stands still.
  const band = measured * 2;

  useEffect(() => {
    // Returns to the left end, so that a changed duration begins with a full pass.
    progress.setValue(-1);
    const sweep = Animated.loop(
      Animated.timing(progress, {
        toValue: 1,
        duration,
        easing: Easing.linear,
        isInteraction: false,
        useNativeDriver: true,
      }),
    );
    sweep.start();
    return () => sweep.stop();
  }, [duration]);

  return (
    <View
      style={[styles.box, { width, height, borderRadius, backgroundColor }, style]}
      onLayout={(event) => setMeasured(event.nativeEvent.layout.width)}
    >
      <Animated.View
        style={[styles.band, { transform: [{ translateX: Animated.multiply(progress, band) }] }]}
      >
        <Gradient
          angle={90}
          colors={[backgroundColor, highlightColor, backgroundColor]}
          style={StyleSheet.absoluteFill}
        />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { overflow: 'hidden' },
  band: { position: 'absolute', top: 0, bottom: 0, left: 0, width: '200%' },
});
