import { StyleSheet, View } from 'react-native';
import { Button } from '@/components';
import { radius, spacing } from '@/theme';

interface Props<Value> {
  options: readonly { value: Value; label: string }[];
  selected: Value;
  onSelect(value: Value): void;
}

/** Above the records of a family that has several kinds. */
export const FilterChips = <Value,>({ options, selected, onSelect }: Props<Value>) => (
  <View style={styles.row}>
    {options.map(({ value, label }) => (
      <Button
        key={label}
        type={value === selected ? 'secondary' : 'info'}
        text={label}
        textProps={{ size: '13', weight: value === selected ? '600' : '400' }}
        accessibilityState={{ selected: value === selected }}
        style={styles.chip}
        onPress={() => onSelect(value)}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: spacing.$8, padding: spacing.$12, paddingBottom: spacing.$4 },
  chip: { height: 32, paddingHorizontal: spacing.$14, borderRadius: radius.$16 },
});
