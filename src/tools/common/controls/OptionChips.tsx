/*
 * Draws options as text chips, with an optional second line. Layout, taps and accessibility are
 * left to `Options`, which calls `renderChip` with each option and whether it is selected. The
 * selection itself belongs to the caller, through `isSelected` and `onSelect`.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { shrinkToFit, Text, type TextProps } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { controlColors, controlStyles } from './look';
import { Options, type OptionsProps } from './Options';

interface OptionChipsProps<T> extends OptionsProps<T> {
  /** Colour of the selected chip, as "#RRGGBB". */
  color?: string;
  /**
   * Applied before the highlight, so it cannot change the border and background colours of a
   * selected chip.
   */
  chipStyle?: StyleProp<ViewStyle>;
  labelSize?: TextProps['size'];
}

/** Lets the user choose one of several short texts. */
export function OptionChips<T>({ color = colors.tint, chipStyle, ...props }: OptionChipsProps<T>) {
  // Labels are larger by default when a description stands below them.
  const { labelOf, descriptionOf, columns, labelSize = descriptionOf ? '15' : '13' } = props;
  // Appends an alpha of 1A, about 10%, so "#2388FF" becomes "#2388FF1A". This is why `color` needs
  // exactly six digits; a short or named colour would become invalid.
  const highlight = { borderColor: color, backgroundColor: `${color}1A` };
  // Chips in columns get their width from the grid and need little padding; elsewhere the text
  // sets the width, hence `roomy`.
  const renderChip = (option: T, selected: boolean) => (
    <View style={[styles.chip, !columns && styles.roomy, chipStyle, selected && highlight]}>
      <Text
        {...shrinkToFit}
        text={labelOf(option)}
        size={labelSize}
        weight={selected || descriptionOf ? '600' : '400'}
        style={selected ? { color } : controlStyles.label}
      />
      {descriptionOf && (
        <Text
          text={descriptionOf(option)}
          size="10"
          numberOfLines={1}
          style={selected ? { color } : controlStyles.dim}
        />
      )}
    </View>
  );
  return <Options {...props} renderOption={renderChip} />;
}

const styles = StyleSheet.create({
  chip: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.$2,
    paddingHorizontal: spacing.$2,
    paddingVertical: spacing.$8,
    borderWidth: 1,
    borderRadius: radius.$8,
    borderColor: colors.transparent,
    backgroundColor: controlColors.fill,
  },
  roomy: { paddingHorizontal: spacing.$12 },
});
