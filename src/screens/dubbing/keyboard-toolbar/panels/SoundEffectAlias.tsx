/*
 * Lets the user replace the selected words with a sound effect. The words come from the shared
 * alias selection and the effect from a separate picker, which hands it back through setEffect.
 * Once both exist, SpanActions can play or apply the mark.
 */
import { useState } from 'react';
import { Icon } from '@/components';
import type { DubbingSoundEffect } from '../../script/contents';
import { KeyboardToolBarController, pickSoundEffect } from '../KeyboardToolBarController';
import { Panel } from './Panel';
import { aliasHint, Replacement, useAliasSelection } from './Replacement';
import { KeyboardToolbarContentSelectionExample, SpanActions } from './selection';

export function KeyboardToolbarContentSoundEffectAlias() {
  const selection = useAliasSelection();
  // Undefined until an effect is picked; the footer buttons then show their toasts, and the row
  // shows the placeholder.
  const [effect, setEffect] = useState<DubbingSoundEffect>();

  async function onPickEffectPress() {
    const range = await selection.getRange();
    // Leaving here, before the listener is removed, matters: without a range no page opens, so no
    // return of focus would add the listener again.
    if (!range) return;
    // The library has a search field, whose keyboard must not affect the toolbar. The listener is
    // added again when this page regains focus.
    KeyboardToolBarController.shared().removeKeyboardHideListener();
    pickSoundEffect(range, setEffect);
  }

  return (
    <Panel
      title="音效别名"
      hint={aliasHint('音效')}
      footer={
        <SpanActions
          selection={selection}
          span={effect && { type: 'effect-alias', value: effect }}
          insertText="插入音效"
          missingToasts={{ trial: '请选择替换音效', insert: '请输入替换音效' }}
        />
      }
    >
      {selection.text ? (
        <Replacement
          original={selection.text}
          label="替换音效"
          value={effect?.title}
          placeholder="选取音效"
          accessory={<Icon icon="arrow_black" size={14} pointerEvents="none" />}
          onPress={onPickEffectPress}
        />
      ) : (
        <KeyboardToolbarContentSelectionExample text="长按选择对应文本，以使用音效别名" />
      )}
    </Panel>
  );
}
