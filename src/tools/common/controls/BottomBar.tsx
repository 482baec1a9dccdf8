/*
 * Provides a bar for the bottom of a screen and the buttons that go into it. The bar adds the
 * device's bottom inset to its own padding, and leaves out the hint's line if the hint is empty.
 * Each `BarButton` stretches by default, so buttons side by side share the width.
 */
import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { type ButtonProps, WideButton } from '@/components';
import { $styles, colors, spacing } from '@/theme';
import type { IconKey } from '@/theme/pictures';

/** Fixed bar at the bottom of a screen: a hint, and `BarButton`s side by side. */
export const BottomBar = ({ hint, children }: { hint?: ReactNode; children: ReactNode }) => (
  <View style={[styles.bar, { paddingBottom: useSafeAreaInsets().bottom + spacing.$12 }]}>
    {!!hint && <View style={styles.hint}>{hint}</View>}
    <View style={styles.buttons}>{children}</View>
  </View>
);

interface BarButtonProps extends Pick<ButtonProps, 'text' | 'disabled' | 'style'> {
  /**
   * Gives way to the spinner while `isBusy` is set.
   */
  icon?: IconKey;
  outlined?: boolean;
  /** Shows a spinner and disables the button. */
  isBusy?: boolean;
  /**
   * May be async: the result is ignored, so a handler must deal with its own rejections.
   */
  onPress(): unknown;
}

export function BarButton({ icon, outlined, isBusy, onPress, ...button }: BarButtonProps) {
  // Shared by icon and spinner, to stand out from the white bar or the filled button.
  const color = outlined ? colors.tint : colors.white;
  // `button` is spread first so that the merged `disabled` and `style` below replace its own. A
  // busy button stays disabled even if the caller passes `disabled={false}`; the caller's style
  // comes last and wins.
  return (
    <WideButton
      {...button}
      type={outlined ? 'text' : 'primary-linear-gradient'}
      disabled={button.disabled || isBusy}
      gap={spacing.$6}
      iconProps={icon && !isBusy ? { icon, size: 18, color } : undefined}
      LeftActionComponent={isBusy ? <ActivityIndicator color={color} /> : undefined}
      onPress={() => onPress()}
      style={[$styles.flex1, outlined && styles.outlined, button.style]}
    />
  );
}

const styles = StyleSheet.create({
  bar: {
    gap: spacing.$10,
    paddingTop: spacing.$12,
    paddingHorizontal: spacing.$16,
    backgroundColor: colors.white,
  },
  hint: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: spacing.$6 },
  buttons: { flexDirection: 'row', gap: spacing.$12 },
  outlined: { borderWidth: 1, borderColor: colors.tint },
});
