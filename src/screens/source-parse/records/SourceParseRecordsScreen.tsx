/*
 * Shows the stored history as a list of cards, with a button in the header that clears it and a
 * hint floating over the bottom. The store puts a new array in recordList on each change, and
 * because this observer reads it, the list is drawn again after a row is deleted or the history is
 * cleared. Rows are keyed by uid, so the others keep their identity when one goes.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { BackButton, Header, ListEmpty, PressableIcon, RowList, Screen, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { RecordRow } from './RecordRow';
import { SourceParseRecordStore } from './SourceParseRecordStore';
import { SourceParseRecordsController } from './SourceParseRecordsController';

/** History of extracted links. */
export const SourceParseRecordsScreen = observer(() => {
  const { recordList } = SourceParseRecordStore.shared();
  const { didClearButtonClicked } = SourceParseRecordsController.shared();
  return (
    <Screen safeAreaEdges={['bottom']}>
      <Header
        title="链接提取记录"
        LeftActionComponent={<BackButton />}
        RightActionComponent={
          <PressableIcon
            icon="delete_1"
            size={22}
            accessibilityLabel="清空"
            onPress={didClearButtonClicked}
          />
        }
      />
      <RowList
        items={recordList}
        keyOf={({ uid }) => uid}
        Row={RecordRow}
        ListEmptyComponent={<ListEmpty text="暂无链接提取记录" />}
        showsVerticalScrollIndicator={false}
        style={styles.list}
        contentContainerStyle={styles.rows}
      />
      <View pointerEvents="none" style={styles.footer}>
        <Text text="默认保留最近 50 条" size="12" style={styles.hint} />
        <Text text="为保护隐私，记录仅保存在本地" size="12" style={styles.hint} />
      </View>
    </Screen>
  );
});

/**
 * The footer lies over the list and lets touches through to the rows. The bottom padding of 60
 * lets the last card scroll clear of it, and flexGrow makes the content fill the list even when
 * there are few or no records.
 */
const styles = StyleSheet.create({
  list: { flex: 1 },
  rows: { flexGrow: 1, paddingTop: spacing.$8, paddingBottom: 60 },
  footer: {
    position: 'absolute',
    bottom: 10,
    alignSelf: 'center',
    alignItems: 'center',
    paddingVertical: spacing.$6,
    paddingHorizontal: spacing.$16,
    borderRadius: radius.$12,
    backgroundColor: '#EAF2FF',
  },
  hint: { color: colors.tint },
});
