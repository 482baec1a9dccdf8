/*
 * Lays out chips in columns of equal width. `ValueChip` sets `textProps` after the spread, so a
 * caller's are replaced, while a caller's `style` comes last and wins. `ChipRow` wraps whatever
 * `Children.map` visits, so a child that is `null` or `false` still takes up an empty column.
 */
import { Children, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Chip, type ChipProps, shrinkToFit } from '@/components';
import { $styles, radius, spacing } from '@/theme';

/** One of several values in a row, all equally wide. */
export const ValueChip = ({ style, ...chip }: ChipProps) => (
  <Chip {...chip} textProps={{ ...shrinkToFit, weight: '500' }} style={[styles.chip, style]} />
);

/** Gives its chips equal widths. */
export const ChipRow = ({ children }: { children: ReactNode }) => (
  <View style={styles.row}>
    {Children.map(children, (chip) => (
      <View style={$styles.flex1}>{chip}</View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  chip: { minHeight: 36, paddingHorizontal: spacing.$2, borderRadius: radius.$10 },
  row: { alignSelf: 'stretch', flexDirection: 'row', gap: spacing.$8 },
});
