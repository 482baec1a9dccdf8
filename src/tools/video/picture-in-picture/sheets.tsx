/*
 * Four sheets through which the user sets up the picture-in-picture window: preset position,
 * preset size, opacity and independent playback. They hold no state of their own: the parent
 * passes in the current values and receives each choice through a callback. The two preset sheets
 * also close themselves after a choice, while the other two stay open until `onClose` is called
 * from elsewhere.
 */
import { StyleSheet } from 'react-native';
import { Text } from '@/components';
import { colors } from '@/theme';
import { LimitsSlider } from '@/tools/common/controls/LimitsSlider';
import { controlStyles } from '@/tools/common/controls/look';
import { OptionChips } from '@/tools/common/controls/OptionChips';
import { ToolSwitchRow } from '@/tools/common/controls/ToolSettingRow';
import { ToolSheet } from '@/tools/common/sheets/ToolSheet';
import { OPACITY_RANGE, PRESET_POSITIONS, PRESET_SCALES, type PresetPosition } from './PipState';

/**
 * Each sheet takes its `Own` props out and spreads the rest onto `ToolSheet`, so an own prop that
 * is not destructured would end up there too.
 */
type SheetProps<Own> = Own & { visible: boolean; onClose(): void };

/**
 * Rounds to whole percents, so 0.333 becomes "33%".
 */
const percent = (fraction: number) => `${Math.round(fraction * 100)}%`;

/**
 * The window can also be dragged freely, so its place need not match a preset, and no chip is
 * marked as selected.
 */
export const PipPositionSheet = ({
  onSelect,
  ...sheet
}: SheetProps<{ onSelect(position: PresetPosition): void }>) => (
  <ToolSheet {...sheet} title="选择预设位置">
    <OptionChips
      options={PRESET_POSITIONS}
      columns={2}
      labelOf={({ label }) => label}
      isSelected={() => false}
      onSelect={(position) => {
        onSelect(position);
        sheet.onClose();
      }}
    />
    <Text text="提示：也可以直接拖动小窗口调整位置" size="12" style={controlStyles.dim} />
  </ToolSheet>
);

/**
 * A chip is marked only if `currentScale` is exactly equal to its preset, without any tolerance
 * for rounding.
 */
export const PipScaleSheet = ({
  currentScale,
  onSelect,
  ...sheet
}: SheetProps<{ currentScale: number; onSelect(scale: number): void }>) => (
  <ToolSheet {...sheet} title="选择预设尺寸">
    <OptionChips
      options={PRESET_SCALES}
      columns={3}
      labelOf={percent}
      isSelected={(scale) => scale === currentScale}
      onSelect={(scale) => {
        onSelect(scale);
        sheet.onClose();
      }}
    />
  </ToolSheet>
);

export const PipOpacitySheet = ({
  currentOpacity,
  onChange,
  ...sheet
}: SheetProps<{ currentOpacity: number; onChange(opacity: number): void }>) => (
  <ToolSheet {...sheet} title="透明度">
    <Text text={percent(currentOpacity)} size="29" weight="600" style={styles.value} />
    <LimitsSlider
      {...OPACITY_RANGE}
      accessibilityLabel="透明度"
      value={currentOpacity}
      format={percent}
      onValueChange={onChange}
    />
  </ToolSheet>
);

export const PipPlaySheet = ({
  isIndependentPlay,
  onIndependentPlayChange,
  ...sheet
}: SheetProps<{ isIndependentPlay: boolean; onIndependentPlayChange(isOn: boolean): void }>) => (
  <ToolSheet {...sheet} title="独立播放">
    <ToolSwitchRow
      title="独立播放控制"
      note="开启后，画中画视频可以独立控制播放/暂停"
      value={isIndependentPlay}
      onValueChange={onIndependentPlayChange}
    />
  </ToolSheet>
);

const styles = StyleSheet.create({ value: { color: colors.tint, textAlign: 'center' } });
