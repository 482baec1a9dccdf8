/*
 * Gives the dialogs one shared button look.
 */
import { StyleSheet } from 'react-native';
import { Button, type ButtonProps } from '@/components';
import { radius } from '@/theme';

/**
 * Props come last and can replace the defaults, but style is taken out and merged.
 */
export const DialogButton = ({ style, ...props }: ButtonProps) => (
  <Button
    textProps={{ size: '16', weight: '500' }}
    radius={radius.$12}
    style={[styles.button, style]}
    {...props}
  />
);

const styles = StyleSheet.create({ button: { height: 48, alignSelf: 'stretch' } });
