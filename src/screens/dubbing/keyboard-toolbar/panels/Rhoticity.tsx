/*
 * Inserts a fixed rhoticity mark at the cursor, which needs neither a selection nor a value to
 * choose.
 */
import { MainButton } from '../../components/ActionRow';
import { Panel } from './Panel';
import { mainEditor } from './selection';

const onInsertPress = () => mainEditor()?.insertAtCursor({ type: 'rhoticity', value: 'er' });

export const KeyboardToolbarContentRhoticity = () => (
  <Panel title="儿化音" hint="设置光标处插入儿化音">
    <MainButton text="插入儿化音" onPress={onInsertPress} />
  </Panel>
);
