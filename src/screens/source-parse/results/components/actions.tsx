/*
 * Provides the buttons and containers for the action bar below a result. `ActionButton` sets the
 * common look, and the toggle and main buttons build on it with flattened inner corners, so that
 * the two look like one pill inside `JoinedActions`. None of them holds state; on and off come
 * from the caller or the selection.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, type ButtonProps } from '@/components';
import { radius, spacing } from '@/theme';
import type { Selection } from './useSelection';

/** Actions at the bottom of a result, which share the width by their `flex`. */
export const ActionRow = ({ children }: { children: ReactNode }) => (
  <View style={styles.row}>{children}</View>
);

interface ActionProps extends ButtonProps {
  /**
   * Relative to the siblings in the same container, either the row or the pill.
   */
  flex: number;
}

/**
 * The caller's `textProps` are merged key by key, so one weight can be changed while size 16
 * stays. `style` comes last and can override the shape.
 */
export const ActionButton = ({ flex, type = 'info', textProps, style, ...rest }: ActionProps) => (
  <Button
    {...rest}
    type={type}
    textProps={{ size: '16', weight: type === 'info' ? '500' : '700', ...textProps }}
    style={[styles.button, { flex }, style]}
  />
);

/** Joins a switch and its button to one pill. */
export const JoinedActions = ({ flex, children }: { flex: number; children: ReactNode }) => (
  <View style={[styles.joined, { flex }]}>{children}</View>
);

interface ToggleProps {
  flex: number;
  text: string;
  isOn: boolean;
  onPress(): void;
}

/**
 * The fixed props follow `rest` and therefore win. The weight is given because any type but "info"
 * would be set in 700.
 */
export const ToggleAction = ({ isOn, ...rest }: ToggleProps) => (
  <ActionButton
    {...rest}
    type="secondary"
    accessibilityRole="checkbox"
    accessibilityState={{ checked: isOn }}
    iconProps={{ icon: isOn ? 'check_blue' : 'uncheck', size: 16 }}
    gap={3}
    textProps={{ weight: '500' }}
    style={styles.left}
  />
);

export const SelectAllAction = ({ flex, selection }: { flex: number; selection: Selection }) => (
  <ToggleAction flex={flex} text="全选" isOn={selection.isFull} onPress={selection.toggleAll} />
);

/** The main button of the pill. */
export const JoinedMainAction = (props: ActionProps) => (
  <ActionButton enableHaptics {...props} type="primary-linear-gradient" style={styles.right} />
);

/**
 * The corner values of `left` and `right` are more specific than the `borderRadius` of `button`,
 * so they flatten just the side where the pill's halves meet.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    gap: spacing.$8,
    marginTop: spacing.$8,
    marginHorizontal: spacing.page,
  },
  button: { height: 43, borderRadius: radius.$12 },
  joined: { flexDirection: 'row' },
  left: { borderTopRightRadius: 0, borderBottomRightRadius: 0 },
  right: { borderTopLeftRadius: 0, borderBottomLeftRadius: 0 },
});
