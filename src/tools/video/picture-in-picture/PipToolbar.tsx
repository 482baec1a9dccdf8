import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { Text } from '@/components';
import { colors } from '@/theme';
import {
  ICON_WATERMARK_4,
  ICON_WATERMARK_5,
  ICON_WATERMARK_6,
  ICON_WATERMARK_7,
} from '@/theme/pictures';
import { IconBar } from '@/tools/common/controls/IconBar';
import { LimitsSlider } from '@/tools/common/controls/LimitsSlider';
import { controlStyles } from '@/tools/common/controls/look';
import { OptionChips } from '@/tools/common/controls/OptionChips';
import { SwitchRow } from '@/tools/common/controls/SwitchRow';
import { ToolSheet } from '@/tools/common/sheets/ToolSheet';
import { OPACITY_RANGE, PRESET_POSITIONS, PRESET_SCALES } from './PipState';
import type { PipTool } from './PipTool';

const TOOLS = [
  { id: 'position', label: '位置调整', icon: ICON_WATERMARK_4 },
  { id: 'scale', label: '尺寸缩放', icon: ICON_WATERMARK_5 },
  { id: 'opacity', label: '透明度', icon: ICON_WATERMARK_6 },
  { id: 'independent', label: '独立播放', icon: ICON_WATERMARK_7 },
] as const;

const percent = (fraction: number) => `${Math.round(fraction * 100)}%`;

/** The window's four settings, each in a sheet. */
export const PipToolbar = observer(({ tool }: { tool: PipTool }) => {
  const { window: state, openSheet } = tool;
  const close = () => tool.showSheet(undefined);
  const closingAfter =
    <T,>(choose: (option: T) => void) =>
    (option: T) => {
      choose(option);
      close();
    };
  return (
    <>
      <IconBar
        items={TOOLS.map(({ id, ...item }) => ({
          ...item,
          selected: id === 'independent' ? state.isIndependentPlay : id === openSheet,
          onPress: () => tool.showSheet(id),
        }))}
      />
      <ToolSheet title="选择预设位置" visible={openSheet === 'position'} onClose={close}>
        <OptionChips
          options={PRESET_POSITIONS}
          columns={2}
          labelOf={({ label }) => label}
          isSelected={() => false}
          onSelect={closingAfter(state.moveToPreset)}
        />
        <Text text="提示：也可以直接拖动小窗口调整位置" size="12" style={controlStyles.dim} />
      </ToolSheet>
      <ToolSheet title="选择预设尺寸" visible={openSheet === 'scale'} onClose={close}>
        <OptionChips
          options={PRESET_SCALES}
          columns={3}
          labelOf={percent}
          isSelected={(scale) => scale === state.scale}
          onSelect={closingAfter(state.setScale)}
        />
      </ToolSheet>
      <ToolSheet title="透明度" visible={openSheet === 'opacity'} onClose={close}>
        <Text text={percent(state.opacity)} size="29" weight="600" style={styles.value} />
        <LimitsSlider
          {...OPACITY_RANGE}
          accessibilityLabel="透明度"
          value={state.opacity}
          format={percent}
          onValueChange={state.setOpacity}
        />
      </ToolSheet>
      <ToolSheet title="独立播放" visible={openSheet === 'independent'} onClose={close}>
        <SwitchRow
          label="独立播放控制"
          hint="开启后，画中画视频可以独立控制播放/暂停"
          value={state.isIndependentPlay}
          onValueChange={state.setIndependentPlay}
        />
      </ToolSheet>
    </>
  );
});

const styles = StyleSheet.create({ value: { color: colors.tint, textAlign: 'center' } });
