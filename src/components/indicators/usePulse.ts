import { useEffect } from 'react';
import { Animated, useAnimatedValue } from 'react-native';

/** Swings to and fro while its view is mounted, `duration` milliseconds each way. Gives what maps the swing onto a range. */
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
