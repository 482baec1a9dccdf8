import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Slider, type SliderProps, Text } from '@/components';
import { $styles, spacing } from '@/theme';
import { controlStyles } from './look';
import { ResetButton } from './ResetButton';

export interface ToolSliderProps extends SliderProps {
  value: number;
  min: number;
  max: number;
  /** Asked for, since the kit's default is one for milliseconds. */
  step: number;
  /** How a value reads; as the bare number without it. */
  format?(value: number): string;
}

interface SliderRowProps extends ToolSliderProps {
  label: string;
  /** Stands in front of the label. */
  icon?: ReactNode;
  onReset?(): void;
}

/** Label, slider and value in one line. */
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
    <Slider accessibilityLabel={label} {...slider} style={$styles.flex1} />
    <Text text={format(slider.value)} size="14" style={[controlStyles.label, styles.value]} />
    {onReset && <ResetButton subject={label} onPress={onReset} />}
  </View>
);

const styles = StyleSheet.create({
  row: { gap: spacing.$10 },
  // Both have room to spare: a track that changes its length would move under the finger.
  label: { minWidth: 56, gap: spacing.$4 },
  value: { minWidth: 42, textAlign: 'right', fontVariant: ['tabular-nums'] },
});
