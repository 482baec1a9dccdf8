import { type ReactNode, useEffect } from 'react';
import { Animated, Easing, Keyboard, useAnimatedValue } from 'react-native';
import { scale } from '@/theme';

/** Room that a dialog or sheet has below its inputs; the keyboard may cover it. */
const SPARE_ROOM = 220 * scale;
/** Android does not tell how long its keyboard moves. */
const USUAL_MS = 250;

/** Lifts its content out of the keyboard's way and moves with it. */
export function KeyboardLift({ children }: { children?: ReactNode }) {
  const shift = useAnimatedValue(0);

  useEffect(() => {
    const follow = (height: number, duration: number) =>
      Animated.timing(shift, {
        toValue: -Math.max(0, height - SPARE_ROOM),
        duration,
        easing: Easing.out(Easing.ease),
        useNativeDriver: true,
      }).start();
    follow(Keyboard.metrics()?.height ?? 0, 0);
    const subscriptions = [
      Keyboard.addListener('keyboardDidShow', ({ endCoordinates, duration }) =>
        follow(endCoordinates.height, duration || USUAL_MS),
      ),
      Keyboard.addListener('keyboardDidHide', ({ duration }) => follow(0, duration || USUAL_MS)),
    ];
    return () => {
      for (const subscription of subscriptions) subscription.remove();
    };
  }, []);

  return <Animated.View style={{ transform: [{ translateY: shift }] }}>{children}</Animated.View>;
}
