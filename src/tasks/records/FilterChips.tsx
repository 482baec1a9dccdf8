/*
 * Draws a wrapping row of chips and keeps no selection itself: a press only reports the value, and
 * the highlight moves when the parent passes a new `selected`.
 */
import { StyleSheet, View } from 'react-native';
import { Chip } from '@/components';
import { spacing } from '@/theme';

/**
 * Labels are the React keys, so they must be unique.
 */
interface Props<Value> {
  options: readonly { value: Value; label: string }[];
  selected: Value;
  onSelect(value: Value): void;
}

/** Chips above a list of records that has several types. */
export const FilterChips = <Value,>({ options, selected, onSelect }: Props<Value>) => (
  <View style={styles.row}>
    {options.map(({ value, label }) => (
      <Chip
        key={label}
        label={label}
        isSelected={value === selected}
        onPress={() => onSelect(value)}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: spacing.$8,
    padding: spacing.$12,
    paddingBottom: spacing.$4,
  },
});
