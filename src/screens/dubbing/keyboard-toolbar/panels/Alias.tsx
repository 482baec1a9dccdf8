/*
 * Lets the user replace the selected words with other words to be spoken. The selection is read
 * when the panel opens, and the replacement comes from a dialog or the clipboard. Both meet in
 * `alias`, from which the span for SpanActions is built on each render.
 */
import { useState } from 'react';
import { Button } from '@/components';
import { paste } from '@/services/clipboard';
import { IMG_MODAL_BANNER_TEXT } from '@/theme/pictures';
import { askForText } from '../askForText';
import { Panel, panelStyles } from './Panel';
import { aliasHint, Replacement, useAliasSelection } from './Replacement';
import { KeyboardToolbarContentSelectionExample, SpanActions } from './selection';

const ASK_TEXT = '请输入替换文本';

export function KeyboardToolbarContentAlias() {
  const selection = useAliasSelection();
  // An empty string stands for "no alias". The span is then undefined, so the footer buttons show
  // a toast instead of acting, and the small button pastes rather than clears. A null or undefined
  // clipboard result also ends up as ''.
  const [alias, setAlias] = useState('');

  function askForAlias() {
    const dialog = {
      bannerImage: IMG_MODAL_BANNER_TEXT,
      title: '输入替换文本',
      placeholder: ASK_TEXT,
    };
    // Returning true accepts whatever was typed and closes the dialog. Confirming an empty text
    // therefore removes the alias.
    askForText(dialog, (text) => {
      setAlias(text);
      return true;
    });
  }

  return (
    <Panel
      title="文本别名"
      hint={aliasHint('别名')}
      footer={
        <SpanActions
          selection={selection}
          span={alias ? { type: 'alias', value: alias } : undefined}
          insertText="插入别名"
          missingToasts={{ trial: ASK_TEXT, insert: ASK_TEXT }}
        />
      }
    >
      {selection.text ? (
        <Replacement
          original={selection.text}
          label="替换文本"
          value={alias}
          placeholder="自定义输入"
          onPress={askForAlias}
          accessory={
            <Button
              type="info"
              text={alias ? '清除' : '粘帖'}
              textProps={{ size: '12' }}
              iconProps={{ icon: alias ? 'delete_gray' : 'copy_7', size: 14 }}
              style={panelStyles.smallButton}
              onPress={async () => setAlias(alias ? '' : ((await paste()) ?? ''))}
            />
          }
        />
      ) : (
        <KeyboardToolbarContentSelectionExample text="长按选择对应文本，以使用文本别名" />
      )}
    </Panel>
  );
}
