/*
 * Lets the user set a colour through a lightness slider and a grid of swatches inside a bottom
 * sheet. The selected colour belongs to the caller: both controls report through `onSelectColor`,
 * and the new `selectedColor` then recolours the gradient. Just the slider's position is kept
 * here.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Slider } from '@/components';
import { hexToHsl, hslToHex } from '@/platform/hsl';
import { Gradient } from '@/platform/views';
import { colors } from '@/theme';
import { ToolSheet, type ToolSheetProps } from '../sheets/ToolSheet';
import { Swatches, type SwatchesProps } from './Swatches';

/**
 * Props not taken out by name in `ColorSheet` end up in `choice` and go to `Swatches`, so a
 * further `ToolSheet` prop must be destructured there too.
 */
type ColorSheetProps = SwatchesProps &
  Pick<ToolSheetProps, 'visible' | 'onClose' | 'hasBackdrop' | 'onHide'> & { title?: string };

/**
 * Percentages; the ends equal the slider's `min` and `max`. Pure black or white would carry no hue
 * for the next shade to start from.
 */
const LIGHTNESS_STOPS = [5, 25, 50, 75, 95];

/** Sheet to choose a colour. Each change is applied at once; closing the sheet does not undo it. */
export function ColorSheet({
  title = '颜色填充',
  visible,
  onClose,
  hasBackdrop,
  onHide,
  ...choice
}: ColorSheetProps) {
  // The slider keeps its own position when a swatch is chosen.
  const [lightness, setLightness] = useState(50);
  // Keeps hue and saturation and replaces the lightness: "#2388FF" at 50 gives "#0075FF".
  const shadeOf = (l: number) => hslToHex({ ...hexToHsl(choice.selectedColor), l });
  function changeLightness(value: number) {
    setLightness(value);
    choice.onSelectColor(shadeOf(value));
  }
  return (
    <ToolSheet
      title={title}
      visible={visible}
      onClose={onClose}
      hasBackdrop={hasBackdrop}
      onHide={onHide}
    >
      <Gradient angle={90} colors={LIGHTNESS_STOPS.map(shadeOf)} style={styles.bar}>
        <Slider
          accessibilityLabel="明度"
          value={lightness}
          min={5}
          max={95}
          step={1}
          minimumTrackTintColor={colors.transparent}
          maximumTrackTintColor={colors.transparent}
          onValueChange={changeLightness}
        />
      </Gradient>
      <Swatches {...choice} />
    </ToolSheet>
  );
}

/**
 * The radius is half the height, which makes the ends round.
 */
const styles = StyleSheet.create({
  bar: { height: 28, justifyContent: 'center', paddingHorizontal: 2, borderRadius: 14 },
});
