/*
 * Provides the frame and the button for building dialogs. The frame puts its content above a
 * dimmed backdrop, and a tap on that backdrop ends in the same `close` as the back key.
 */
import { type ReactNode, useEffect, useRef } from 'react';
import { Pressable, Text, View, type ViewStyle } from 'react-native';
import { cover } from '../react-native/back.web';
import { ink, look } from './look.web';

interface FrameProps {
  title: string;
  /** Called by the back key and by a tap outside the dialog. */
  close(): void;
  children: ReactNode;
  kind?: 'sheet' | 'card' | 'full';
}

/** Frame of a system dialog. It covers the app and handles the back key first. */
export function Frame({ title, close, children, kind = 'sheet' }: FrameProps) {
  const latest = useRef(close);
  // The effect below runs only once per mount. Without this update, the back key would call the
  // `close` of the first render, with outdated state.
  latest.current = close;
  useEffect(() => cover(() => latest.current()), []);
  const box = (
    <View style={kind === 'full' ? [look.cover, look.full] : look[kind]}>{children}</View>
  );
  // A card sits in an extra full-size layer. Its "box-none" lets taps beside the card fall through
  // to the backdrop.
  return (
    <View role="dialog" aria-label={title} style={[look.cover, { pointerEvents: 'auto' }]}>
      <Pressable aria-label="关闭" tabIndex={-1} style={[look.cover, look.dim]} onPress={close} />
      {kind === 'card' ? (
        <View style={[look.cover, { pointerEvents: 'box-none' }]}>{box}</View>
      ) : (
        box
      )}
    </View>
  );
}

interface ButtonProps {
  text: string;
  onPress(): void;
  main?: boolean;
  destructive?: boolean;
  disabled?: boolean;
  style?: ViewStyle;
}

/**
 * Later styles win, so `destructive` overrides the white text of `main`, and `style` can override
 * the background.
 */
export const Button = ({ text, main, destructive, disabled, ...props }: ButtonProps) => (
  <Pressable
    role="button"
    disabled={disabled}
    onPress={props.onPress}
    style={[
      look.button,
      { backgroundColor: main ? ink.accent : ink.ground, opacity: disabled ? 0.4 : 1 },
      props.style,
    ]}
  >
    <Text
      style={[look.buttonText, main && { color: ink.white }, destructive && { color: ink.danger }]}
    >
      {text}
    </Text>
  </Pressable>
);
