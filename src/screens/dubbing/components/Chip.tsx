/*
 * Draws a choice as a button whose type and border follow `isSelected`, and lays several of them
 * out in equal widths. The selection is kept by the caller, which passes the flag and the press
 * handler.
 */
import { Children, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, type ButtonProps } from '@/components';
import { $styles, colors, radius, spacing } from '@/theme';

/** One of a few values to choose from. */
export const Chip = ({ isSelected, style, ...button }: ButtonProps & { isSelected?: boolean }) => (
  <Button
    type={isSelected ? 'secondary' : 'info'}
    accessibilityState={{ selected: isSelected }}
    textProps={{ size: '13', weight: '500', numberOfLines: 1 }}
    {...button}
    style={[styles.chip, isSelected && styles.selected, style]}
  />
);

/** Its chips share the width. */
export const ChipRow = ({ children }: { children: ReactNode }) => (
  <View style={styles.row}>
    {Children.map(children, (chip) => (
      <View style={$styles.flex1}>{chip}</View>
    ))}
  </View>
);

/**
 * The border exists in both states and is just transparent until the chip is selected. Adding it
 * on selection would shift the content.
 */
const styles = StyleSheet.create({
  chip: { height: 36, borderRadius: radius.$10, borderWidth: 1, borderColor: colors.transparent },
  selected: { borderColor: colors.tint },
  row: { alignSelf: 'stretch', flexDirection: 'row', gap: spacing.$8 },
});
