/*
 * Draws a close icon that leaves the screen through `leave`: `beforeBack` runs first, and
 * navigation goes back unless it returns exactly true.
 */
import { StyleSheet } from 'react-native';
import { radius } from '@/theme';
import { type LeaveButtonProps, leave } from './BackButton';
import { Button } from './Button';

export const CloseButton = ({ style, beforeBack }: LeaveButtonProps) => (
  <Button
    accessibilityLabel="关闭"
    hitSlop={6}
    iconProps={{ icon: 'close_1', size: 12 }}
    radius={radius.$12}
    onPress={leave(beforeBack)}
    style={[styles.button, style]}
  />
);

/**
 * With the `hitSlop` of 6 on each side, the touch area is 44 by 44.
 */
const styles = StyleSheet.create({ button: { width: 32, height: 32 } });
