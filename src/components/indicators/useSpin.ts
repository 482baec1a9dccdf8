import { useEffect } from 'react';
import { Animated, Easing, useAnimatedValue } from 'react-native';

/** An angle that grows evenly by `degrees` in `duration` milliseconds, over and over while its view is mounted. */
export function useSpin(duration: number, degrees = 360) {
  const turn = useAnimatedValue(0);
  useEffect(() => {
    const timing = {
      toValue: 1,
      duration,
      easing: Easing.linear,
      // Lists draw their next rows only when no interaction runs.
      isInteraction: false,
      useNativeDriver: true,
    };
    const loop = Animated.loop(Animated.timing(turn, timing));
    loop.start();
    return () => loop.stop();
  }, [duration]);
  return turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', `${degrees}deg`] });
}
