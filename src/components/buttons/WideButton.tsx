/*
 * Presets `Button` for the main action of a page. Props given by the caller replace the presets
 * whole, so own `textProps` must repeat the weight to keep it.
 */
import { StyleSheet } from 'react-native';
import { Button, type ButtonProps } from './Button';

/** A page's primary button, in full width. */
export const WideButton = ({ style, ...props }: ButtonProps) => (
  <Button
    type="primary-linear-gradient"
    textProps={{ weight: '600' }}
    radius={24}
    {...props}
    style={[styles.button, style]}
  />
);

const styles = StyleSheet.create({ button: { alignSelf: 'stretch', height: 48 } });
