import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, TouchableOpacity, View, type ViewStyle } from 'react-native';
import { Grid } from '@/components';
import { controlStyles } from './look';
import { ScrollingRow } from './ScrollingRow';

export interface OptionsProps<T> {
  options: readonly T[];
  /** Must be unique. */
  labelOf(option: T): string;
  /** A second, smaller line. */
  descriptionOf?(option: T): string;
  isSelected(option: T): boolean;
  /** Also called when the selected option is tapped again. */
  onSelect(option: T): void;
  disabled?: boolean;
  /** Number of equal columns; by default, the options are in one scrolling row. */
  columns?: number;
  /** Wraps the options to further lines instead of scrolling. */
  wrap?: boolean;
  gap?: number;
  /** Style of the content, so a scrolling row's padding scrolls with it. */
  style?: StyleProp<ViewStyle>;
}

interface Drawing<T> {
  renderOption(option: T, selected: boolean): ReactNode;
}

/** Lays out options as buttons; `renderOption` determines their look. */
export function Options<T>(props: OptionsProps<T> & Drawing<T>) {
  const { options, labelOf, disabled, columns, wrap, gap = 8, style } = props;
  const buttons = options.map((option) => {
    const selected = props.isSelected(option);
    return (
      <TouchableOpacity
        key={labelOf(option)}
        accessibilityRole="button"
        accessibilityLabel={labelOf(option)}
        accessibilityState={{ selected, disabled }}
        activeOpacity={0.7}
        disabled={disabled}
        onPress={() => props.onSelect(option)}
      >
        {props.renderOption(option, selected)}
      </TouchableOpacity>
    );
  });
  const content = [disabled && controlStyles.disabled, style];

  if (columns) {
    return (
      <View style={content}>
        <Grid columns={columns} gap={gap}>
          {buttons}
        </Grid>
      </View>
    );
  }
  if (wrap) return <View style={[styles.lines, { gap }, content]}>{buttons}</View>;
  const selectedIndex = options.findIndex((option) => props.isSelected(option));
  return <ScrollingRow items={buttons} selectedIndex={selectedIndex} style={[{ gap }, content]} />;
}

const styles = StyleSheet.create({
  lines: { flexDirection: 'row', flexWrap: 'wrap' },
});
