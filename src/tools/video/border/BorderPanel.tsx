/*
 * Controls for the kind, width and colour of a border. The panel keeps no state of its own: each
 * control passes a complete copy of `settings` with one field replaced to `onChange`, and shows
 * the change once the owner hands the new settings back. For a mirrored border a tip takes the
 * place of the colour choice.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import type { VideoBorderSettings } from '@/media';
import { spacing } from '@/theme';
import { PRESET_COLORS } from '@/tools/common/color/presetColors';
import { controlStyles } from '@/tools/common/controls/look';
import { OptionChips } from '@/tools/common/controls/OptionChips';
import { ResetButton } from '@/tools/common/controls/ResetButton';
import { SliderRow } from '@/tools/common/controls/SliderRow';
import { ToolSettingRow } from '@/tools/common/controls/ToolSettingRow';
import { ColorChoice } from '../common/ColorChoice';

/**
 * Both the initial settings of the screen and the value for a reset. The same object is handed out
 * each time, so it must not be modified; changes are made on copies.
 */
export const DEFAULT_BORDER: VideoBorderSettings = { type: 'solid', width: 50, color: '#000000' };

/**
 * `as const` keeps the literal types, so a chosen `type` fits the settings without a cast.
 */
const KINDS = [
  { type: 'solid', label: '纯色' },
  { type: 'mirror', label: '镜像' },
  { type: 'frame', label: '画框' },
] as const;

/**
 * Defined outside the component, so each render passes the same object. It offers at most the
 * first 44 preset colours.
 */
const COLOR_SHEET = { title: '边框颜色', swatches: PRESET_COLORS.slice(0, 44), hasBackdrop: false };

interface BorderPanelProps {
  settings: VideoBorderSettings;
  onChange(settings: VideoBorderSettings): void;
}

/**
 * A colour survives a switch to the mirrored kind and back, because the copies keep it while its
 * control is hidden. The slider allows a width of 0, and it is left to the screen to answer an
 * export without a border.
 */
export function BorderPanel({ settings, onChange }: BorderPanelProps) {
  return (
    <View style={styles.panel}>
      <View style={styles.reset}>
        <ResetButton onPress={() => onChange(DEFAULT_BORDER)} />
      </View>
      <ToolSettingRow title="边框类型">
        <OptionChips
          wrap
          options={KINDS}
          labelOf={({ label }) => label}
          isSelected={({ type }) => type === settings.type}
          onSelect={({ type }) => onChange({ ...settings, type })}
          chipStyle={styles.kind}
        />
      </ToolSettingRow>
      <SliderRow
        label="边框宽度"
        value={settings.width}
        min={0}
        max={200}
        step={5}
        format={(width) => `${width}px`}
        onValueChange={(width) => onChange({ ...settings, width })}
      />
      {settings.type === 'mirror' ? (
        <Text
          text="💡 镜像边框会将视频边缘内容镜像扩展"
          size="13"
          style={[controlStyles.dim, styles.tip]}
        />
      ) : (
        <ColorChoice
          label="边框颜色"
          color={settings.color}
          text="选择颜色"
          sheet={COLOR_SHEET}
          onChange={(color) => onChange({ ...settings, color })}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { gap: spacing.$12, paddingHorizontal: spacing.$16, paddingTop: spacing.$8 },
  reset: { alignItems: 'flex-end' },
  kind: { width: 76 },
  tip: { paddingVertical: spacing.$12 },
});
