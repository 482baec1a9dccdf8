/*
 * Builds the panels for local speed, volume and intonation from one component. They differ just in
 * texts, span type, start value and scale. The slider's value is held here and goes into the span
 * as a plain number, which SpanActions plays or applies to the selection.
 */
import { useState } from 'react';
import { Panel } from './Panel';
import { KeyboardToolbarContentSelectionExample, SpanActions, useSelection } from './selection';
import { type Scale, ValueSlider } from './ValueSlider';

/**
 * `type` becomes the type of the span.
 */
interface Props {
  type: 'speed' | 'volume' | 'intonation';
  /** Name of the setting in the panel's texts. */
  name: string;
  hint: string;
  /**
   * Should lie within the scale. If it equals a preset, as 1 does for speed, that button starts
   * out selected.
   */
  initial: number;
  scale: Scale;
}

/**
 * The slider needs a selection to act on; without one the example takes its place. The span always
 * has a value, so no toasts for a missing one are passed.
 */
function TuningPanel({ type, name, hint, initial, scale }: Props) {
  const selection = useSelection(`请选择需要设置\n${name}的文字哦`);
  const [value, setValue] = useState(initial);
  return (
    <Panel
      title={`局部${name}`}
      hint={hint}
      footer={
        <SpanActions selection={selection} span={{ type, value }} insertText={`插入${name}`} />
      }
    >
      {selection.text ? (
        <ValueSlider {...scale} value={value} onChange={setValue} />
      ) : (
        <KeyboardToolbarContentSelectionExample text={`长按选择对应文本，即可调整局部${name}`} />
      )}
    </Panel>
  );
}

export const KeyboardToolbarContentSpeed = () => (
  <TuningPanel
    type="speed"
    name="变速"
    hint="长按选中某一段文字后进行局部变速"
    initial={1}
    scale={{
      label: '语速',
      min: 0.5,
      max: 2,
      step: 0.1,
      // Keeps one decimal, so 1 is shown as "1.0x" and the width of the digits doesn't jump.
      format: (value) => `${value.toFixed(1)}x`,
      presets: Object.entries({ 默认语速: 1, 较快语速: 1.5, 较慢语速: 0.5 }),
    }}
  />
);

export const KeyboardToolbarContentVolume = () => (
  <TuningPanel
    type="volume"
    name="音量"
    hint="长按选中某一段文字后进行局部音量调整"
    initial={100}
    scale={{
      label: '音量',
      min: 0,
      max: 200,
      step: 10,
      presets: Object.entries({ 默认音量: 100, 较低音量: 50, 较高音量: 150 }),
    }}
  />
);

/**
 * Has no presets, so ValueSlider leaves out the row of buttons.
 */
export const KeyboardToolbarContentIntonation = () => (
  <TuningPanel
    type="intonation"
    name="语调"
    hint="长按选中某一段文字后进行局部语调调整"
    initial={0}
    scale={{ label: '语调', min: -10, max: 10, step: 1 }}
  />
);
