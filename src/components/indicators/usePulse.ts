import { useEffect } from 'react';
import { Animated, useAnimatedValue } from 'react-native';

/**
 * Animates back and forth in a loop, with `duration` milliseconds each way. Returns a function that
 * maps the animation to a range of values.
 */
export function usePulse(duration: number) {
  const pulse = useAnimatedValue(0);
  useEffect(() => {
    const to = (toValue: number) =>
      Animated.timing(pulse, { toValue, duration, isInteraction: false, useNativeDriver: true });
    const loop = Animated.loop(Animated.sequence([to(1), to(0)]));
    loop.start();
    return () => loop.stop();
  }, [duration]);
  return (from: number, to: number) =>
    pulse.interpolate({ inputRange: [0, 1], outputRange: [from, to] });
}
