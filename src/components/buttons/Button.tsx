/*
 * Renders the app's general button: a `Pressable` that stacks an optional gradient, the items and
 * a press overlay, in that order. `lookOf` supplies the colours of the type, and `ButtonItems`
 * lays out the label, icons and action components. A press runs through `press`, which adds the
 * haptics.
 */
import type { Ref } from 'react';
import {
  type GestureResponderEvent,
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  type View,
  type ViewStyle,
} from 'react-native';
import { Gradient } from '@/platform/views';
import { hapticLight } from '@/services/haptics';
import { spacing } from '@/theme';
import { useRadiusStyle } from '../images/useRadiusStyle';
import { ButtonItems, type ButtonItemsProps, isSharedRow } from './ButtonItems';
import { type ButtonType, lookOf, primaryGradient } from './buttonLooks';
import { PressOverlay } from './PressOverlay';

export interface ButtonProps
  extends ButtonItemsProps,
    Omit<PressableProps, 'style' | 'children' | 'disabled'> {
  type?: ButtonType;
  disabled?: boolean;
  radius?: ViewStyle['borderRadius'];
  /** Background gradient from left to right; overrides the button type's background. */
  gradientColors?: readonly string[];
  /** Plays light haptic feedback before `onPress`. */
  enableHaptics?: boolean;
  /** Dims a "text" button while it is pressed. */
  textPressDim?: boolean;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<View>;
}

export function Button({
  text,
  textProps,
  iconProps,
  rightIconProps,
  gap = 4,
  vertical = false,
  centerLabel = false,
  LeftActionComponent,
  RightActionComponent,
  type = 'default',
  disabled = false,
  radius,
  gradientColors,
  enableHaptics = false,
  textPressDim = true,
  style,
  onPress,
  ...rest
}: ButtonProps) {
  const look = lookOf(type);
  // The overlay and the gradient are layers of their own, so they need the button's corners too.
  // The corners from `style` come second and win over `radius`, the same order as in `areaStyle`.
  const corners = [radius !== undefined && { borderRadius: radius }, useRadiusStyle(style)];
  const gradient =
    gradientColors ?? (type === 'primary-linear-gradient' ? primaryGradient : undefined);
  const labels = { text, textProps, centerLabel };
  const icons = { iconProps, rightIconProps, LeftActionComponent, RightActionComponent };
  const items: ButtonItemsProps = { ...labels, ...icons, gap, vertical };

  // Only an explicit `height` counts, not `minHeight`. With a height of 48, for example, the label
  // is kept to one line and shrinks to fit.
  const isFixed = StyleSheet.flatten(style)?.height !== undefined;

  // `Pressable` doesn't call this while disabled, so a disabled button doesn't vibrate either.
  const press = (event: GestureResponderEvent) => {
    if (enableHaptics) hapticLight();
    onPress?.(event);
  };
  // Later entries win, so the caller's `style` can override everything before it. The gap is left
  // out for a shared row, because `ButtonItems` puts it on the inner row instead. Only "text"
  // buttons dim when pressed; the other types get the overlay.
  const areaStyle = ({ pressed }: { pressed: boolean }): StyleProp<ViewStyle> => [
    styles.area,
    !vertical && styles.row,
    isFixed && !vertical && type !== 'text' && styles.inset,
    !isSharedRow(items) && { gap },
    disabled && styles.disabled,
    look.area,
    type === 'text' && textPressDim && pressed && styles.dimmed,
    radius !== undefined && { borderRadius: radius },
    style,
  ];

  return (
    <Pressable
      accessibilityRole="button"
      {...rest}
      disabled={disabled}
      onPress={press}
      style={areaStyle}
    >
      {({ pressed }) => (
        <>
          {gradient && <Gradient angle={90} colors={gradient} style={[styles.layer, corners]} />}
          <ButtonItems {...items} labelStyle={look.label} isFixed={isFixed} />
          {pressed && !disabled && type !== 'text' && <PressOverlay style={corners} />}
        </>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  area: { alignItems: 'center', justifyContent: 'center' },
  row: { flexDirection: 'row' },
  /** Keeps a label that shrinks to fit away from the edges. */
  inset: { padding: spacing.$4 },
  disabled: { opacity: 0.6 },
  dimmed: { opacity: 0.5 },
  layer: StyleSheet.absoluteFill,
});
