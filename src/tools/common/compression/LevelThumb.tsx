/*
 * Moves the thumb by an animated offset and turns that offset into a level index. During a drag
 * the finger controls `place`, and `onChange` runs as the nearest stop changes; at other times
 * `place` follows the `value` prop. `isHeld` decides between the two.
 */
import { useEffect, useRef } from 'react';
import { Animated, StyleSheet, useAnimatedValue, Vibration, View } from 'react-native';
import { type Drag, Draggable } from '@/components';
import { clamp } from '@/services/clamp';
import { colors } from '@/theme';

interface LevelThumbProps {
  value: number;
  /** The highest value. */
  last: number;
  /** Points between two values. */
  step: number;
  onChange(value: number): void;
}

/**
 * The grip starts half its width left of the track, so an offset of 0 centres it on the first
 * stop.
 */
const GRIP_WIDTH = 30;

/** The slider's thumb; follows the finger and snaps to the nearest stop on release. */
export function LevelThumb({ value, last, step, onChange }: LevelThumbProps) {
  const place = useAnimatedValue(value * step);
  const isHeld = useRef(false);
  // Without the check, the new `value` that follows `onChange` would pull the thumb onto the stop
  // while the finger is still moving it.
  useEffect(() => {
    if (!isHeld.current) place.setValue(value * step);
  }, [value, step]);

  const drag: Drag<{ from: number; value: number }> = {
    // Stops a spring still running from the last release, which would compete with the finger. The
    // drag starts from the stop of `value`.
    onStart() {
      place.stopAnimation();
      isHeld.current = true;
      return { from: clamp(value * step, 0, last * step), value };
    },
    // With a step of 75, dragging from 150 by 50 gives 200; 200 / 75 rounds to 3, so `onChange(3)`
    // is called. `held.value` remembers the last reported index, so further moves near the same
    // stop report nothing.
    onMove(held, dx) {
      const moved = clamp(held.from + dx, 0, last * step);
      place.setValue(moved);
      const nearest = clamp(Math.round(moved / step), 0, last);
      if (nearest === held.value) return;
      held.value = nearest;
      onChange(nearest);
    },
    // Settles on the index reported last; no further `onChange` is needed.
    onEnd(held) {
      isHeld.current = false;
      Vibration.vibrate(10);
      const toValue = held.value * step;
      Animated.spring(place, {
        toValue,
        tension: 120,
        friction: 12,
        useNativeDriver: true,
      }).start();
    },
  };
  return (
    <Animated.View style={[styles.grip, { transform: [{ translateX: place }] }]}>
      <Draggable drag={drag} testID="level-thumb" style={styles.touchable}>
        <View pointerEvents="none" style={styles.ring} />
      </Draggable>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  grip: {
    position: 'absolute',
    left: -GRIP_WIDTH / 2,
    top: 0,
    bottom: 0,
    width: GRIP_WIDTH,
  },
  touchable: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  ring: {
    width: 28,
    height: 28,
    borderWidth: 6,
    borderRadius: 14,
    borderColor: colors.tint,
    backgroundColor: colors.white,
    boxShadow: '0px 2px 6px 0px rgba(0, 54, 158, 0.3)',
  },
});
