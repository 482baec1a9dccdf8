/*
 * Wraps any content in a `Pressable` and lays a `PressOverlay` over it during a press. Unlike the
 * `style` of `Pressable`, the one here can't be a function, since the corners are also read from
 * it.
 */
import type { ReactNode, Ref } from 'react';
import {
  Pressable,
  type PressableProps,
  type StyleProp,
  type View,
  type ViewStyle,
} from 'react-native';
import { useRadiusStyle } from '../images/useRadiusStyle';
import { PressOverlay } from './PressOverlay';

export interface PressableButtonProps extends Omit<PressableProps, 'style' | 'children'> {
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
  ref?: Ref<View>;
}

/** Makes a button of any content; it darkens while pressed. */
export function PressableButton({ children, style, disabled, ...rest }: PressableButtonProps) {
  // Rounds the overlay like the button; otherwise its square corners would show outside a rounded
  // one.
  const corners = useRadiusStyle(style);
  return (
    <Pressable accessibilityRole="button" {...rest} disabled={disabled} style={style}>
      {({ pressed }) => (
        <>
          {children}
          {pressed && !disabled && <PressOverlay style={corners} />}
        </>
      )}
    </Pressable>
  );
}
