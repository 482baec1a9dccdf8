/*
 * Slides the marker of the selected tab to a new position while blending its colour. The pair of
 * colours is updated during the render, so the interpolation has both ends before the layout
 * effect runs the blend from 0 to 1.
 */
import { useLayoutEffect, useRef } from 'react';
import { Animated, StyleSheet, useAnimatedValue } from 'react-native';

export const UNDERLINE_WIDTH = 16;

interface Props {
  left: number;
  color: string;
}

/** Starts at its position without an animation, and slides after that. */
export function Underline({ left, color }: Props) {
  const x = useAnimatedValue(left);
  const blend = useAnimatedValue(1);
  const tones = useRef({ from: color, to: color });
  const isFirst = useRef(true);
  // The former target becomes the new start: after red, a change to green blends from red to
  // green.
  if (tones.current.to !== color) tones.current = { from: tones.current.to, to: color };

  useLayoutEffect(() => {
    const isMoving = !isFirst.current;
    isFirst.current = false;
    if (!isMoving) return;
    // The native driver cannot animate a background colour, so both values, which style the same
    // view, run in JavaScript.
    const timed = { duration: 200, useNativeDriver: false };
    blend.setValue(0);
    Animated.parallel([
      Animated.timing(x, { toValue: left, ...timed }),
      Animated.timing(blend, { toValue: 1, ...timed }),
    ]).start(({ finished }) => {
      // With both ends equal, a later move without a change of colour does not replay the blend.
      // An interrupted run reports false and leaves the pair to the run that replaced it.
      if (finished) tones.current.from = tones.current.to;
    });
  }, [left, color]);

  const { from, to } = tones.current;
  const backgroundColor = blend.interpolate({ inputRange: [0, 1], outputRange: [from, to] });
  return (
    <Animated.View
      testID="tab-underline"
      style={[styles.line, { backgroundColor, transform: [{ translateX: x }] }]}
    />
  );
}

const styles = StyleSheet.create({
  line: {
    position: 'absolute',
    left: 0,
    bottom: 0,
    width: UNDERLINE_WIDTH,
    height: 4,
    borderRadius: 2,
    pointerEvents: 'none',
  },
});
