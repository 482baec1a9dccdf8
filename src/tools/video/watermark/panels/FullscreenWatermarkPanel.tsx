/*
 * Shows the controls for the watermark that is repeated across the whole picture. Values come from
 * the config prop, and an edit goes back as a partial config for the owner to merge. The
 * arrangement is chosen from picture tiles built from a constant table, while the other settings
 * use the shared fields and sliders.
 */
import { Image, StyleSheet } from 'react-native';
import { hapticSelection } from '@/services/haptics';
import {
  ICON_WATERMARK_LAYOUT_DIAGONAL,
  ICON_WATERMARK_LAYOUT_GRID,
  ICON_WATERMARK_LAYOUT_RANDOM,
} from '@/theme/pictures';
import { LimitsSlider } from '@/tools/common/controls/LimitsSlider';
import { OptionTiles } from '@/tools/common/controls/OptionTiles';
import { SliderRow } from '@/tools/common/controls/SliderRow';
import { ToolSwitchRow } from '@/tools/common/controls/ToolSettingRow';
import { ColorField, OpacitySlider, Panel, type PanelProps, Section, TextField } from './fields';

/**
 * The ids are the values stored in the config's layout field. The number of columns follows the
 * length of this list, so a further layout makes the tiles narrower instead of starting a second
 * row.
 */
const FULLSCREEN_LAYOUTS = [
  { id: 'grid', label: '网格排列', icon: ICON_WATERMARK_LAYOUT_GRID },
  { id: 'random', label: '随机分布', icon: ICON_WATERMARK_LAYOUT_RANDOM },
  { id: 'diagonal', label: '斜向排列', icon: ICON_WATERMARK_LAYOUT_DIAGONAL },
];

/**
 * The density slider needs two texts: format tells 1 from everything else, which suits the ends of
 * the range, and valueText gives the exact level. A density of 3 reads 3级, although format would
 * turn it into 密集.
 */
export function FullscreenWatermarkPanel({ config, onChange }: PanelProps<'fullscreen'>) {
  // Gives haptic feedback first, then reports the change like the inline handlers below.
  function setAvoidCenter(avoidCenter: boolean) {
    hapticSelection();
    onChange({ avoidCenter });
  }
  return (
    <Panel>
      <TextField maxLength={20} value={config.text} onChange={(text) => onChange({ text })} />
      <ColorField label="水印颜色" color={config.color} onChange={(color) => onChange({ color })} />
      <ToolSwitchRow
        icon="layout_1"
        title="避开核心区域"
        note="中间30%区域不显示水印"
        value={config.avoidCenter}
        onValueChange={setAvoidCenter}
      />
      <Section title="排列样式">
        <OptionTiles
          columns={FULLSCREEN_LAYOUTS.length}
          options={FULLSCREEN_LAYOUTS}
          labelOf={({ label }) => label}
          isSelected={({ id }) => id === config.layout}
          onSelect={({ id }) => onChange({ layout: id })}
          renderPicture={({ icon }, { color }) => (
            <Image source={icon} tintColor={color} style={styles.icon} />
          )}
        />
      </Section>
      <LimitsSlider
        label="水印密度"
        min={1}
        max={5}
        step={1}
        format={(limit) => (limit === 1 ? '稀疏' : '密集')}
        value={config.density}
        valueText={`${config.density}级`}
        onValueChange={(density) => onChange({ density })}
      />
      <OpacitySlider config={config} onChange={onChange} />
      <SliderRow
        label="倾斜角度"
        min={0}
        max={90}
        step={1}
        format={(degrees) => `${degrees}°`}
        value={config.rotation}
        onValueChange={(rotation) => onChange({ rotation })}
      />
    </Panel>
  );
}

const styles = StyleSheet.create({ icon: { width: 24, height: 24 } });
