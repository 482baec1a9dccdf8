/*
 * Draws a small rounded label with an optional icon before the text; numbers are accepted as they
 * are.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { controlStyles } from './look';

/** A count or short text beside a card's title. */
export const Pill = ({ text, icon }: { text: string | number; icon?: ReactNode }) => (
  <View style={[controlStyles.row, styles.pill]}>
    {icon}
    <Text text={text} size="12" weight="500" numberOfLines={1} style={styles.text} />
  </View>
);

/**
 * Shrinking works together with the one-line limit: in a narrow row, a long text is cut short
 * instead of pushing its neighbours out.
 */
const styles = StyleSheet.create({
  pill: {
    flexShrink: 1,
    gap: spacing.$4,
    paddingHorizontal: spacing.$8,
    paddingVertical: spacing.$2,
    borderRadius: radius.$12,
    backgroundColor: colors.tintFill,
  },
  text: { color: colors.tint },
});
