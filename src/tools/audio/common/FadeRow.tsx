/*
 * Shows a labelled row of chips for choosing the length of a fade. The caller owns the value: a
 * press only reports the chosen length through `onChange`, and the chip equal to `value` is
 * marked.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import { $styles, spacing } from '@/theme';
import { controlStyles } from '@/tools/common/controls/look';
import { OptionChips } from '@/tools/common/controls/OptionChips';

/** Milliseconds. */
const FADE_OPTIONS = [0, 500, 1000, 2000, 3000, 5000];

interface FadeRowProps {
  label: string;
  /** Milliseconds, like `max`, which hides longer options. */
  value: number;
  max: number;
  color?: string;
  onChange(value: number): void;
}

export function FadeRow({ label, value, max, color, onChange }: FadeRowProps) {
  // A `max` of 2500 leaves 0, 500, 1000 and 2000. The 0 stays for a `max` of 0 too, so a fade can
  // still be turned off.
  const options = FADE_OPTIONS.filter((length) => length <= max);
  return (
    <View accessibilityLabel={label} style={[controlStyles.row, styles.row]}>
      <Text text={label} size="14" style={controlStyles.label} />
      <OptionChips
        options={options}
        columns={Math.max(5, options.length)}
        gap={spacing.$6}
        color={color}
        labelOf={(length) => (length ? `${length / 1000}s` : '无')}
        isSelected={(length) => length === value}
        onSelect={onChange}
        style={$styles.flex1}
      />
    </View>
  );
}

const styles = StyleSheet.create({ row: { gap: spacing.$12 } });
