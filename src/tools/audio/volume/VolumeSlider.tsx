/*
 * Lets the user set one percentage by slider, by step buttons or by preset chips. All three report
 * through the same `onVolumeChange` and draw from the `volume` prop, so they agree as long as the
 * owner passes the new value back in.
 */
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { Divider, Icon, Slider, Text } from '@/components';
import { clamp } from '@/services/clamp';
import { $styles, colors, spacing } from '@/theme';
import { controlStyles } from '@/tools/common/controls/look';
import { OptionChips } from '@/tools/common/controls/OptionChips';
import { Pill } from '@/tools/common/controls/Pill';
import { ToolCard } from '@/tools/common/controls/ToolCard';

/**
 * Upper end for both the slider and the step buttons. The three texts of the scale and the centred
 * mark are fixed for a range of 0 to 200, so they have to change along with it.
 */
const MAX_VOLUME = 200;
/**
 * The length of this list is also the number of columns, so another preset narrows the chips
 * instead of starting a second row. Keep the values within `MAX_VOLUME`: a chip reports its value
 * without clamping it.
 */
const VOLUME_PRESETS = [25, 50, 75, 100, 150, 200];

interface VolumeSliderProps {
  /** In percent. */
  volume: number;
  onVolumeChange(volume: number): void;
}

export const VolumeSlider = ({ volume, onVolumeChange }: VolumeSliderProps) => (
  <ToolCard title="音量大小" accessory={<Pill text={`${volume}%`} />}>
    <View>
      <View style={[controlStyles.row, styles.controls]}>
        <StepButton step={-10} volume={volume} onVolumeChange={onVolumeChange} />
        <View style={$styles.flex1}>
          <View style={styles.mark} />
          <Slider
            accessibilityLabel="音量"
            value={volume}
            max={MAX_VOLUME}
            step={1}
            onValueChange={onVolumeChange}
          />
        </View>
        <StepButton step={10} volume={volume} onVolumeChange={onVolumeChange} />
      </View>
      <View style={styles.scale}>
        <Text text="0%" size="11" style={[$styles.flex1, controlStyles.dim]} />
        <Text text="100%" size="11" style={styles.middle} />
        <Text text="200%" size="11" style={[controlStyles.dim, styles.end]} />
      </View>
    </View>
    <Divider margin={0} />
    <Text text="快捷设置" size="13" style={controlStyles.label} />
    <OptionChips
      options={VOLUME_PRESETS}
      columns={VOLUME_PRESETS.length}
      gap={spacing.$6}
      labelOf={(preset) => `${preset}%`}
      isSelected={(preset) => preset === volume}
      onSelect={onVolumeChange}
    />
    <View style={styles.tip}>
      <Icon icon="warning_1" size={16} />
      <Text
        text="提示：超过100%可能导致音频失真，淡入淡出可让音频过渡更自然"
        size="12"
        style={[$styles.flex1, controlStyles.dim]}
      />
    </View>
  </ToolCard>
);

function StepButton({ step, volume, onVolumeChange }: VolumeSliderProps & { step: number }) {
  // Clamping lets uneven values reach the ends: 195 plus 10 gives 200, and 5 minus 10 gives 0. At
  // an end the result equals the current volume, which greys the sign and disables the button.
  const next = clamp(volume + step, 0, MAX_VOLUME);
  const color = next === volume ? '#CCC' : '#666';
  return (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel={step > 0 ? '增大音量' : '减小音量'}
      disabled={next === volume}
      onPress={() => onVolumeChange(next)}
      style={[controlStyles.centered, styles.step]}
    >
      {step > 0 ? (
        <Icon icon="plus_1" size={16} color={color} />
      ) : (
        <View style={[styles.minus, { backgroundColor: color }]} />
      )}
    </TouchableOpacity>
  );
}

/**
 * `mark` is centred on the slider's width, which is where 100 lies between 0 and 200. The side
 * padding of `scale` makes room for a step button and the gap next to it, so that the texts line
 * up with the slider; a different button width needs a different padding.
 */
const styles = StyleSheet.create({
  controls: { gap: spacing.$10 },
  step: { width: 32, height: 32, borderRadius: 16, backgroundColor: colors.fill },
  minus: { width: 12, height: 1.5, borderRadius: 1 },
  mark: {
    position: 'absolute',
    alignSelf: 'center',
    top: 13,
    width: 2,
    height: 14,
    backgroundColor: colors.palette.neutral500,
  },
  scale: { flexDirection: 'row', paddingHorizontal: 42 },
  middle: { color: colors.tint },
  end: { flex: 1, textAlign: 'right' },
  tip: { flexDirection: 'row', gap: spacing.$6 },
});
