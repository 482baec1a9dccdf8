/*
 * Shows the controls for the fixed text watermark. Edits are reported field by field as partial
 * configs, and the owner merges them and passes the new config back.
 */
import { Divider } from '@/components';
import { SliderRow } from '@/tools/common/controls/SliderRow';
import { ToolSwitchRow } from '@/tools/common/controls/ToolSettingRow';
import {
  ColorField,
  FontSizeSlider,
  OpacitySlider,
  Panel,
  type PanelProps,
  TextField,
} from './fields';
import { WatermarkPositionPad } from './WatermarkPositionPad';

/**
 * The pad takes the whole config as its position and reports customX and customY together, which
 * fits onChange as it is. Background colour and corner radius are mounted only while the
 * background is on. Switching it off reports hasBackground alone, so the panel doesn't reset those
 * two values.
 */
export const TextWatermarkPanel = ({ config, onChange }: PanelProps<'text'>) => (
  <Panel>
    <TextField
      multiline
      maxLength={50}
      value={config.text}
      onChange={(text) => onChange({ text })}
    />
    <WatermarkPositionPad position={config} onPositionChange={onChange} />
    <Divider />
    <FontSizeSlider config={config} onChange={onChange} />
    <OpacitySlider config={config} onChange={onChange} />
    <Divider />
    <ColorField label="文字颜色" color={config.color} onChange={(color) => onChange({ color })} />
    <ToolSwitchRow
      title="文字背景"
      value={config.hasBackground}
      onValueChange={(hasBackground) => onChange({ hasBackground })}
    />
    {config.hasBackground && (
      <>
        <ColorField
          label="背景颜色"
          color={config.backgroundColor}
          onChange={(backgroundColor) => onChange({ backgroundColor })}
        />
        <SliderRow
          label="圆角"
          min={0}
          max={20}
          step={1}
          value={config.backgroundRadius}
          onValueChange={(backgroundRadius) => onChange({ backgroundRadius })}
        />
      </>
    )}
  </Panel>
);
