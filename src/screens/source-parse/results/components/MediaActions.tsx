import type { GestureResponderEvent } from 'react-native';
import { colors } from '@/theme';
import {
  ActionButton,
  ActionRow,
  JoinedActions,
  JoinedMainAction,
  SelectAllAction,
} from './actions';
import { Md5Button } from './Md5Button';
import type { Chosen, Selection } from './useSelection';

interface Props {
  selection: Selection;
  /** Flex value of the save button. */
  saveWidth: number;
  onCopy(chosen: Chosen[]): void;
  onSave(event: GestureResponderEvent): void;
}

/** Actions for the selected pictures or videos. */
export const MediaActions = ({ selection, saveWidth, onCopy, onSave }: Props) => (
  <ActionRow>
    <Md5Button />
    <ActionButton
      flex={83}
      text="复制"
      iconProps={{ icon: 'link_6', size: 22, color: colors.textSecondary }}
      enableHaptics
      onPress={() => selection.run('复制', onCopy)}
    />
    <JoinedActions flex={67 + saveWidth}>
      <SelectAllAction flex={67} selection={selection} />
      <JoinedMainAction
        flex={saveWidth}
        text={`保存(${selection.indices.length})`}
        onPress={onSave}
      />
    </JoinedActions>
  </ActionRow>
);
