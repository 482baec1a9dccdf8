/*
 * Shows a row of choices with one checked, and leaves the chosen value to the parent.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Button } from '@/components';
import { colors, spacing } from '@/theme';

/**
 * Values are compared with ===, so objects would have to be the same instance to appear checked.
 * Labels are the React keys and must differ within a group.
 */
interface Props<Value> {
  value: Value;
  data: readonly { label: string; value: Value }[];
  onChange(value: Value): void;
  style?: StyleProp<ViewStyle>;
}

/**
 * The comma in `<Value,>` is needed in a .tsx file, where `<Value>` would be read as a JSX tag.
 */
export const RadioGroup = <Value,>({ value, data, onChange, style }: Props<Value>) => (
  <View style={[styles.row, style]}>
    {data.map((choice) => (
      <Button
        key={choice.label}
        type="text"
        accessibilityRole="radio"
        accessibilityState={{ checked: choice.value === value }}
        text={choice.label}
        textProps={{ size: '14', weight: '500', style: styles.label }}
        iconProps={{ icon: choice.value === value ? 'check_indeterminate' : 'uncheck', size: 22 }}
        onPress={() => onChange(choice.value)}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: spacing.$24, paddingVertical: spacing.$4 },
  label: { color: colors.text },
});
