/*
 * Draws a pressable chip whose look depends entirely on its props: the parent holds the selection
 * and passes `isSelected` back after `onPress`. A selected chip uses one colour for its border and
 * text and a faint tint of it for its background. `Chips` only lays chips out and knows nothing of
 * which one is selected.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors, radius, spacing } from '@/theme';
import { PressableButton } from '../buttons/PressableButton';
import { Text, type TextProps } from '../Text';

export interface ChipProps {
  label?: string;
  isSelected?: boolean;
  disabled?: boolean;
  /** Text and border colour when selected, as "#RRGGBB". */
  color?: string;
  before?: ReactNode;
  after?: ReactNode;
  /**
   * Spread after the default size and line count, so it can replace them; the label's own `style`
   * comes later and wins.
   */
  textProps?: TextProps;
  style?: StyleProp<ViewStyle>;
  onPress(): void;
}

/** One option of several, e.g. a ratio, a style or a filter. */
export function Chip({ label, isSelected, color = colors.tint, style, ...props }: ChipProps) {
  // Two hex digits of alpha are appended, which works only with six-digit colours: "#3366FF"
  // becomes "#3366FF14", and 0x14 is 20 of 255, about 8% opacity.
  const selected = { borderColor: color, backgroundColor: `${color}14` };
  return (
    <PressableButton
      accessibilityState={{ selected: isSelected }}
      disabled={props.disabled}
      style={[styles.chip, style, isSelected && selected]}
      onPress={() => props.onPress()}
    >
      {props.before}
      <Text
        text={label}
        size="13"
        numberOfLines={1}
        {...props.textProps}
        style={[styles.label, isSelected && { color }]}
      />
      {props.after}
    </PressableButton>
  );
}

/** A row of chips that wraps. */
export const Chips = ({ children }: { children: ReactNode }) => (
  <View style={styles.chips}>{children}</View>
);

const styles = StyleSheet.create({
  chip: {
    minHeight: 32,
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.$4,
    paddingVertical: spacing.$4,
    paddingHorizontal: spacing.$12,
    borderRadius: radius.$16,
    borderWidth: 1,
    borderColor: colors.transparent,
    backgroundColor: colors.fill,
  },
  label: { flexShrink: 1, textAlign: 'center', color: colors.textSecondary },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.$8 },
});
