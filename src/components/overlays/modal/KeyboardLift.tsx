import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Easing, useAnimatedValue, useWindowDimensions } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { spacing } from '@/theme';
import { useKeyboardHeight } from '../../layout/useKeyboardHeight';

/** Duration of the animation on Android, which does not report that of its keyboard. */
const USUAL_MS = 250;

interface Props {
  /** A sheet is aligned to the bottom of the screen, a dialog to its centre. */
  isSheet: boolean;
  children?: ReactNode;
}

/**
 * Moves its content above the keyboard. Content that is too high shrinks if its root view has
 * `flexShrink`.
 */
export function KeyboardLift({ isSheet, children }: Props) {
  const shift = useAnimatedValue(0);
  const keyboard = useKeyboardHeight();
  const screen = useWindowDimensions().height;
  const { top } = useSafeAreaInsets();
  const [height, setHeight] = useState(0);

  const maxHeight = keyboard ? screen - keyboard - top - 2 * spacing.$8 : undefined;
  const below = isSheet ? 0 : (screen - height) / 2 - spacing.$8;
  const lift = Math.max(0, keyboard - below);
  useEffect(() => {
    Animated.timing(shift, {
      toValue: -lift,
      duration: USUAL_MS,
      easing: Easing.out(Easing.ease),
      useNativeDriver: true,
    }).start();
  }, [lift]);

  return (
    <Animated.View
      style={{ maxHeight, transform: [{ translateY: shift }] }}
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
    >
      {children}
    </Animated.View>
  );
}
