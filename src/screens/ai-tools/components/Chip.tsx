/*
 * Draws a pill-shaped button that can look selected, and a row that wraps several of them. Neither
 * keeps state: the parent passes the selection and updates it when a chip is pressed.
 */
import type { ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Text } from '@/components';
import { colors, spacing } from '@/theme';

interface Props {
  label?: string;
  isSelected?: boolean;
  /** Of the text and the border while it is selected. */
  color?: string;
  before?: ReactNode;
  after?: ReactNode;
  style?: StyleProp<ViewStyle>;
  onPress(): void;
}

export function Chip({ label, isSelected, color = colors.tint, style, ...props }: Props) {
  // Appends a hexadecimal alpha of 14, which is 20 of 255 or about 8%. The colour must therefore
  // have the form #RRGGBB: "#4FC3F7" becomes "#4FC3F714", while a colour name would become
  // invalid.
  const selected = { borderColor: color, backgroundColor: `${color}14` };
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityState={{ selected: isSelected }}
      onPress={props.onPress}
      style={[styles.chip, style, isSelected && selected]}
    >
      {props.before}
      <Text
        text={label}
        size="13"
        numberOfLines={1}
        style={[styles.label, isSelected && { color }]}
      />
      {props.after}
    </Pressable>
  );
}

export const Chips = ({ children }: { children: ReactNode }) => (
  <View style={styles.chips}>{children}</View>
);

/**
 * The border is there but transparent when unselected, so selecting a chip does not shift its
 * content.
 */
const styles = StyleSheet.create({
  chip: {
    height: 32,
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.$4,
    paddingHorizontal: spacing.$12,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: colors.transparent,
    backgroundColor: colors.fill,
  },
  label: { flexShrink: 1, color: colors.textSecondary },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.$8 },
});
