/*
 * Shows several texts as selectable cards with actions for sharing and copying. The selection is
 * created here and given to the layout, the select-all action and both buttons, so they all work
 * on the same state. The buttons go through `selection.run`, which hands the chosen entries to the
 * action.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import { shareText } from '@/media';
import { reportFailure } from '@/services/request';
import { colors, spacing } from '@/theme';
import { copyCaptions } from '../../saving/copySources';
import {
  ActionButton,
  ActionRow,
  JoinedActions,
  JoinedMainAction,
  SelectAllAction,
} from '../components/actions';
import { MultiLayout, type MultiLayoutProps } from '../components/layouts';
import { type Chosen, useSelection } from '../components/useSelection';

/**
 * Keeps the order of the chosen entries. A text may be undefined, which `join` turns into an empty
 * line.
 */
const textsOf = (chosen: Chosen[]) => chosen.map(({ item }) => item.text);

/**
 * The failure is reported here, so callers need no handler of their own.
 */
const share = (chosen: Chosen[]) =>
  shareText({ title: '分享文案', text: textsOf(chosen).join('\n') }).catch((error) =>
    reportFailure(error, '分享失败'),
  );

export function SourceContentTextMulti({ sourceList, noticeTip }: MultiLayoutProps) {
  const selection = useSelection(sourceList, 'none');
  // The flex values are shares of the row: 106 for sharing against 83 + 158 = 241 for the joined
  // pair, which uses the same two numbers inside.
  return (
    <MultiLayout
      sourceList={sourceList}
      selection={selection}
      noticeTip={noticeTip}
      renderItem={({ text }) => (
        <View style={styles.card}>
          <Text text={text} size="13" numberOfLines={4} style={styles.text} />
        </View>
      )}
    >
      <ActionRow>
        <ActionButton flex={106} text="分享文案" onPress={() => selection.run('分享', share)} />
        <JoinedActions flex={83 + 158}>
          <SelectAllAction flex={83} selection={selection} />
          <JoinedMainAction
            flex={158}
            text="复制文案"
            onPress={() => selection.run('复制', (chosen) => copyCaptions(textsOf(chosen)))}
          />
        </JoinedActions>
      </ActionRow>
    </MultiLayout>
  );
}

const styles = StyleSheet.create({
  card: {
    flex: 1,
    // Leaves room for the number and the checkbox.
    paddingTop: 32,
    paddingHorizontal: spacing.$8,
    backgroundColor: colors.palette.neutral150,
  },
  text: { lineHeight: 22, color: colors.textDim },
});
