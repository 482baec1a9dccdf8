/*
 * Sets the text and icon props after those of the caller, so a caller decides the label, the
 * handler and additions to the style, but not how the text and icon look.
 */
import { StyleSheet } from 'react-native';
import { Button, type ButtonProps, shrinkToFit } from '@/components';
import { colors, radius } from '@/theme';

/** Looks like a search field, but opens the search screen. */
export const SearchButton = ({ style, ...button }: ButtonProps) => (
  <Button
    {...button}
    textProps={{ ...shrinkToFit, size: '14', style: styles.text }}
    iconProps={{ icon: 'search_2', size: 14, color: colors.textDim }}
    style={[styles.button, style]}
  />
);

const styles = StyleSheet.create({
  button: { borderRadius: radius.$12 },
  text: { color: colors.textDim },
});
