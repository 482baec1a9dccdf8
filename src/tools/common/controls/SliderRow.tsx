import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Slider, type SliderProps, Text } from '@/components';
import { $styles, spacing } from '@/theme';
import { controlStyles } from './look';
import { ResetButton } from './ResetButton';

export interface ToolSliderProps extends Omit<SliderProps, 'accessibilityLabel'> {
  /** The slider's label by default. */
  accessibilityLabel?: string;
  value: number;
  min: number;
  max: number;
  /** Required here, because the default of `Slider` is meant for milliseconds. */
  step: number;
  /** Formats the value; by default it is shown as a plain number. */
  format?(value: number): string;
}

interface SliderRowProps extends ToolSliderProps {
  label: string;
  /** Shown before the label. */
  icon?: ReactNode;
  onReset?(): void;
}

/** A label, a slider and its value in one line. */
export const SliderRow = ({
  label,
  icon,
  format = String,
  onReset,
  style,
  ...slider
}: SliderRowProps) => (
  <View style={[controlStyles.row, styles.row, slider.disabled && controlStyles.disabled, style]}>
    <View style={[controlStyles.row, styles.label]}>
      {icon}
      <Text text={label} size="14" style={controlStyles.label} />
    </View>
    <Slider
      {...slider}
      accessibilityLabel={slider.accessibilityLabel ?? label}
      style={$styles.flex1}
    />
    <Text text={format(slider.value)} size="14" style={[controlStyles.label, styles.value]} />
    {onReset && <ResetButton subject={label} onPress={onReset} />}
  </View>
);

const styles = StyleSheet.create({
  row: { gap: spacing.$10 },
  // Wide enough for any value: if the track changed its length, it would move under the finger.
  label: { minWidth: 56, gap: spacing.$4 },
  value: { minWidth: 42, textAlign: 'right', fontVariant: ['tabular-nums'] },
});
