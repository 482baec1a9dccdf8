/*
 * Shows a number as large digits, a slider and optional preset buttons, all driven by the `value`
 * of the parent. Moving the slider or pressing a preset calls onChange, and the new number appears
 * when the parent passes it back.
 */
import { StyleSheet, View } from 'react-native';
import { Slider, Text } from '@/components';
import { colors, spacing } from '@/theme';
import { ChipRow, ValueChip } from '../../components/ValueChip';

export interface Scale {
  label: string;
  min: number;
  max: number;
  /**
   * Has to be a multiple of 0.1, since the slider's result is rounded to one decimal.
   * 0.7000000000000001 becomes 0.7 as wanted, but with a step of 0.25 the value 0.25 would turn
   * into 0.3.
   */
  step: number;
  /**
   * Used for the current value and for both ends of the slider. Without it the number is shown as
   * it is.
   */
  format?(value: number): string;
  unit?: string;
  /**
   * A preset is highlighted only if its value is exactly equal to the current one, which works for
   * 1.5 because of the rounding. Labels must be unique, as they are the keys.
   */
  presets?: [label: string, value: number][];
}

/**
 * Apart from the parts used for texts and buttons, these props go straight to the Slider.
 */
interface Props extends Scale {
  value: number;
  onChange(value: number): void;
}

/** Slider with its value in large digits, and buttons for common values. */
export function ValueSlider({
  label,
  format = String,
  unit = '',
  presets,
  onChange,
  ...slider
}: Props) {
  return (
    <>
      <View style={styles.value}>
        <Text text={label} size="14" weight="500" />
        <Text text={format(slider.value)} size="20" weight="700" style={styles.digits} />
        {!!unit && <Text text={unit} size="14" />}
      </View>
      <View>
        <Slider
          {...slider}
          accessibilityLabel={label}
          // Steps of 0.1 add up with rounding errors.
          onValueChange={(value) => onChange(Math.round(value * 10) / 10)}
        />
        <View style={styles.ends}>
          <Text text={format(slider.min) + unit} size="11" style={styles.end} />
          <Text text={format(slider.max) + unit} size="11" style={styles.end} />
        </View>
      </View>
      {presets && (
        <ChipRow>
          {presets.map(([text, value]) => (
            <ValueChip
              key={text}
              label={text}
              isSelected={value === slider.value}
              onPress={() => onChange(value)}
            />
          ))}
        </ChipRow>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  value: {
    flexDirection: 'row',
    alignItems: 'baseline',
    justifyContent: 'center',
    gap: spacing.$6,
  },
  digits: { color: colors.tint },
  ends: { flexDirection: 'row', justifyContent: 'space-between' },
  end: { color: colors.textHint },
});
