/*
 * Inserts a pause of a chosen length at the cursor, or opens the batch page with the editor's
 * current contents. The slider and its preset buttons share one value in milliseconds.
 */
import { useState } from 'react';
import { Button } from '@/components';
import { navigate } from '@/services/navigation';
import { MainButton } from '../../components/ActionRow';
import { KeyboardToolBarController } from '../KeyboardToolBarController';
import { Panel, panelStyles } from './Panel';
import { mainEditor } from './selection';
import { type Scale, ValueSlider } from './ValueSlider';

/**
 * Each preset becomes a label and value pair, for example ['200ms', 200].
 */
const scale: Scale = {
  label: '停顿',
  unit: 'ms',
  min: 10,
  max: 1000,
  step: 10,
  presets: [100, 200, 300, 400, 500].map((ms) => [`${ms}ms`, ms]),
};

/**
 * The page is opened only once the contents have arrived; without an editor nothing happens.
 */
async function onPatchInsert() {
  const contents = await mainEditor()?.getContents();
  if (contents) navigate('DubbingBatchPause', { contents });
}

/**
 * Only the start of the range matters, so selected text is kept and the pause goes in front of it.
 */
async function onInsert(ms: number) {
  const range = await mainEditor()?.getRange();
  if (!range) return;
  void mainEditor()?.insert(range.index, { type: 'pause', value: ms });
  KeyboardToolBarController.shared().setLastPauseMs(ms);
}

export function KeyboardToolbarContentInsertPause() {
  // 200 equals a preset, so that button is highlighted from the start.
  const [ms, setMs] = useState(200);
  return (
    <Panel
      title="插入停顿"
      hint="设置光标处停顿时长"
      accessory={
        <Button
          type="secondary"
          text="批量插入停顿"
          textProps={{ size: '12', weight: '500' }}
          iconProps={{ icon: 'expand_5', size: 14 }}
          style={panelStyles.smallButton}
          onPress={onPatchInsert}
        />
      }
      footer={<MainButton text="插入停顿" onPress={() => onInsert(ms)} />}
    >
      <ValueSlider {...scale} value={ms} onChange={setMs} />
    </Panel>
  );
}
