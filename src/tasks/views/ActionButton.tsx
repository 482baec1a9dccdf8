import { StyleSheet } from 'react-native';
import { Button, type ButtonProps } from '@/components';

/** The wide button that starts a task or saves its result. */
export const ActionButton = ({ style, ...props }: ButtonProps) => (
  <Button
    type="primary-linear-gradient"
    textProps={{ size: '16', weight: '500' }}
    {...props}
    style={[styles.button, style]}
  />
);

const styles = StyleSheet.create({ button: { height: 48, borderRadius: 24 } });
