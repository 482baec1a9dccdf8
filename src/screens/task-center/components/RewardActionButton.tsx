/*
 * Lays a caller's props over the gradient defaults; textProps and style are taken out of the
 * spread because they are merged, with the caller's values last so they win.
 */
import { StyleSheet } from 'react-native';
import { Button, type ButtonProps } from '@/components';
import { look, rewardGradient, scaled } from './look';

/** Red button for rewards. */
export const RewardActionButton = ({ textProps, style, ...props }: ButtonProps) => (
  <Button
    gradientColors={rewardGradient}
    radius={31}
    {...props}
    textProps={{ size: '16', weight: '700', ...textProps, style: [look.white, textProps?.style] }}
    style={[styles.button, style]}
  />
);

const styles = StyleSheet.create({ button: { height: scaled(45) } });
