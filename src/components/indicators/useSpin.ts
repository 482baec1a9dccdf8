import { useEffect } from 'react';
import { Animated, Easing, useAnimatedValue } from 'react-native';

/** Animates a rotation in a loop: by `degrees` in `duration` milliseconds. */
export function useSpin(duration: number, degrees = 360) {
  const turn = useAnimatedValue(0);
  useEffect(() => {
    const timing = {
      toValue: 1,
      duration,
      easing: Easing.linear,
      // An endless interaction would stop lists from rendering more rows.
      isInteraction: false,
      useNativeDriver: true,
    };
    const loop = Animated.loop(Animated.timing(turn, timing));
    loop.start();
    return () => loop.stop();
  }, [duration]);
  return turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', `${degrees}deg`] });
}
