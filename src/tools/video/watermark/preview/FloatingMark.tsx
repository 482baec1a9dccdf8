import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, useAnimatedValue, View } from 'react-native';
import { legSeconds } from '@/media';
import { controlStyles } from '@/tools/common/controls/look';
import { noSize, type Size } from '@/tools/common/geometry';
import type { FloatWatermarkConfig } from '../configs';
import { MarkText, scaledFontSize, UnboundedLine } from './MarkText';

/**
 * Direction of the first movement, and how much longer the vertical one takes than the horizontal
 * one.
 */
type Swing = [x: number, y: number, slowness: number];

const SWINGS: Record<string, Swing> = {
  'left-to-right': [1, 0, 1],
  'top-to-bottom': [0, 1, 1],
  'top-left-to-bottom-right': [1, 1, 1],
  'top-right-to-bottom-left': [-1, 1, 1],
};
/** For the trajectories without a direction. The slower vertical movement keeps changing the path. */
const WANDERING: Swing = [1, 1, 1.2];

const leg = (
  value: Animated.Value,
  toValue: number,
  duration: number,
  easing?: typeof Easing.sin,
) =>
  Animated.timing(value, {
    toValue,
    duration,
    ...(easing && { easing }),
    isInteraction: false,
    useNativeDriver: true,
  });

/** Each cycle starts in the middle. */
const swing = (value: Animated.Value, reach: number, duration: number) =>
  Animated.sequence([leg(value, 0, 0), leg(value, reach, duration), leg(value, -reach, duration)]);

/**
 * Approximates the movement in the export: swings around the middle, even while the video is
 * paused.
 */
export function FloatingMark({ config, size }: { config: FloatWatermarkConfig; size: Size }) {
  const translateX = useAnimatedValue(0);
  const translateY = useAnimatedValue(0);
  const opacity = useAnimatedValue(1);
  const [textSize, setTextSize] = useState(noSize);
  const { width, height } = size;

  useEffect(() => {
    const direction = SWINGS[config.trajectory];
    const [x, y, slowness] = direction ?? WANDERING;
    const share = config.useFullScreen ? 0.4 : 0.3;
    // Only a text that crosses the picture may leave it.
    const reach = (whole: number, own: number) =>
      Math.min(share * whole, direction ? whole : Math.abs(whole - own) / 2);
    const duration = legSeconds(config.speed) * 1000;
    const full = config.opacity / 100;
    const faded = full * (1 - config.fadeRange / 100);
    const fade = (to: number) => leg(opacity, to, duration / 2, Easing.inOut(Easing.sin));
    opacity.setValue(full);
    const cycles = [
      Animated.parallel([
        swing(translateX, x * reach(width, textSize.width), duration),
        swing(translateY, y * reach(height, textSize.height), duration * slowness),
      ]),
      ...(config.fadeOpacity ? [Animated.sequence([fade(faded), fade(full)])] : []),
    ];
    const motion = Animated.parallel(cycles.map((cycle) => Animated.loop(cycle)));
    motion.start();
    return motion.stop;
  }, [config, width, height, textSize]);

  return (
    <Animated.View
      testID="watermark"
      style={[
        StyleSheet.absoluteFill,
        controlStyles.centered,
        { opacity, transform: [{ translateX }, { translateY }] },
      ]}
    >
      <UnboundedLine style={controlStyles.centered}>
        <View onLayout={({ nativeEvent }) => setTextSize(nativeEvent.layout)}>
          <MarkText
            text={config.text}
            color={config.color}
            size={scaledFontSize(config.fontSize, height)}
          />
        </View>
      </UnboundedLine>
    </Animated.View>
  );
}
