/*
 * Shows the controls for the moving text watermark. They take their values from the config prop
 * and report an edit as an object with just the changed field, so the owner has to merge it and
 * pass the result back. The panel itself keeps nothing between renders.
 */
import { OptionChips } from '@/tools/common/controls/OptionChips';
import { SliderRow } from '@/tools/common/controls/SliderRow';
import { ToolSettingRow, ToolSwitchRow } from '@/tools/common/controls/ToolSettingRow';
import { FLOAT_TRAJECTORIES } from '../configs';
import {
  ColorField,
  FontSizeSlider,
  OpacitySlider,
  Panel,
  type PanelProps,
  Section,
  TextField,
} from './fields';

/**
 * The chips for the range use the boolean itself as the option, so it can be compared with
 * useFullScreen and reported without a lookup. The trajectory chips report the id alone, not the
 * whole entry. Switching the fade off unmounts its slider but reports nothing about fadeRange, so
 * the slider can come back with the earlier value.
 */
export const FloatWatermarkPanel = ({ config, onChange }: PanelProps<'float'>) => (
  <Panel>
    <TextField maxLength={30} value={config.text} onChange={(text) => onChange({ text })} />
    <ColorField label="文字颜色" color={config.color} onChange={(color) => onChange({ color })} />
    <ToolSettingRow
      icon="layout_1"
      title="运动范围"
      note={config.useFullScreen ? '全屏运动' : '安全区运动'}
    >
      <OptionChips
        wrap
        options={[false, true]}
        labelOf={(isFull) => (isFull ? '全屏' : '安全区')}
        isSelected={(isFull) => isFull === config.useFullScreen}
        onSelect={(useFullScreen) => onChange({ useFullScreen })}
      />
    </ToolSettingRow>
    <ToolSwitchRow
      icon="eye_1"
      title="透明度变化"
      note="运动过程中透明度渐变"
      value={config.fadeOpacity}
      onValueChange={(fadeOpacity) => onChange({ fadeOpacity })}
    />
    <Section title="运动轨迹">
      <OptionChips
        columns={3}
        options={FLOAT_TRAJECTORIES}
        labelOf={({ label }) => label}
        isSelected={({ id }) => id === config.trajectory}
        onSelect={({ id }) => onChange({ trajectory: id })}
      />
    </Section>
    <FontSizeSlider config={config} onChange={onChange} />
    <OpacitySlider config={config} onChange={onChange} />
    <SliderRow
      label="运动速度"
      min={1}
      max={10}
      step={1}
      format={(speed) => `${speed}x`}
      value={config.speed}
      onValueChange={(speed) => onChange({ speed })}
    />
    {config.fadeOpacity && (
      <SliderRow
        label="渐变幅度"
        min={0}
        max={70}
        step={1}
        format={(percent) => `${percent}%`}
        value={config.fadeRange}
        onValueChange={(fadeRange) => onChange({ fadeRange })}
      />
    )}
  </Panel>
);
