/*
 * Presets the shared `Button` with a gradient look. Props are spread last, so a caller's `style`
 * replaces the height instead of adding to it.
 */
import { StyleSheet } from 'react-native';
import { Button, type ButtonProps } from '@/components';

export const WideButton = (props: ButtonProps) => (
  <Button
    type="primary-linear-gradient"
    textProps={{ weight: '600' }}
    radius={23}
    style={styles.button}
    {...props}
  />
);

const styles = StyleSheet.create({ button: { height: 46 } });
