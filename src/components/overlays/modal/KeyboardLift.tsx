import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Easing, useAnimatedValue, useWindowDimensions } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { spacing } from '@/theme';
import { useKeyboardHeight } from '../../layout/useKeyboardHeight';

/** Android does not tell how long its keyboard moves. */
const USUAL_MS = 250;

interface Props {
  /** A sheet stands on the screen's bottom, a dialog in its middle. */
  isSheet: boolean;
  children?: ReactNode;
}

/**
 * Lifts its content above the keyboard. What is too high for the room that is left shrinks, if its
 * outermost view lets it (`flexShrink`).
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
