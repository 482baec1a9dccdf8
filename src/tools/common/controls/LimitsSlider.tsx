import { StyleSheet, View } from 'react-native';
import { Slider, Text } from '@/components';
import { $styles, colors, spacing } from '@/theme';
import { controlStyles } from './look';
import type { ToolSliderProps } from './SliderRow';

interface LimitsSliderProps extends ToolSliderProps {
  /** Adds a line with this label above the slider. */
  label?: string;
  /** Shown at the right end of that line. */
  valueText?: string;
}

/** A slider with its minimum and maximum written at its ends, if there is a `format`. */
export const LimitsSlider = ({ label, valueText, format, style, ...slider }: LimitsSliderProps) => (
  <View style={[slider.disabled && controlStyles.disabled, style]}>
    {label && (
      <View style={[controlStyles.row, styles.header]}>
        <Text text={label} size="14" weight="500" />
        <Text text={valueText} size="14" weight="600" style={styles.value} />
      </View>
    )}
    <View style={[controlStyles.row, styles.line]}>
      {format && <Text text={format(slider.min)} size="12" style={controlStyles.dim} />}
      <Slider
        {...slider}
        accessibilityLabel={slider.accessibilityLabel ?? label}
        style={$styles.flex1}
      />
      {format && <Text text={format(slider.max)} size="12" style={controlStyles.dim} />}
    </View>
  </View>
);

const styles = StyleSheet.create({
  header: { justifyContent: 'space-between' },
  value: { color: colors.tint },
  line: { gap: spacing.$10 },
});
