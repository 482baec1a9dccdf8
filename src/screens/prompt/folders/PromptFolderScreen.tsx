/*
 * Shows the words of one folder, with a button for a new text and two sheets for acting on a word.
 * The screen reads from PromptFolderController and PromptStore while rendering, so observer
 * redraws it when either changes. The "more" button of a row picks the word in the controller, and
 * the value of controller.sheet then decides which sheet is visible.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { Button, Header, Screen } from '@/components';
import { navigate } from '@/services/navigation';
import type { ScreenProps } from '@/services/routes';
import { useInstance } from '@/services/useInstance';
import { $styles, radius, spacing } from '@/theme';
import { EmptyNote } from '../cards/EmptyNote';
import { Placeholder } from '../cards/Placeholder';
import { WordItemView } from '../cards/WordItemView';
import { PromptStore } from '../store/PromptStore';
import { keyOfEntry } from '../store/words';
import { ActionSheetModal } from './ActionSheetModal';
import { MoveToFolderModal } from './MoveToFolderModal';
import { PromptFolderController } from './PromptFolderController';

export const PromptFolderScreen = observer(({ route }: ScreenProps<'PromptFolder'>) => {
  // The params can be absent. The defaults replace only undefined, so an empty folderName would be
  // shown as it is.
  const { folderId = '', folderName = '文件夹' } = route.params ?? {};
  // Another folderId gets its own controller, so a picked word or an open sheet isn't carried
  // over.
  const controller = useInstance(() => new PromptFolderController(folderId), [folderId]);
  // Runs again for a replaced controller. It can be passed directly because the controller binds
  // its methods.
  useEffect(controller.setup, [controller]);
  // Both sheets stay mounted and are only switched by isVisible, because the action sheet needs
  // its hide event to run the chosen action. Moving a word takes controller.sheet from 'actions'
  // to null and then to 'folders'.
  return (
    <Screen safeAreaEdges={['bottom']}>
      <Header
        title={folderName}
        RightActionComponent={
          <Button
            type="primary"
            text="+ 新建"
            textProps={{ size: '13', weight: '500' }}
            radius={radius.$16}
            style={styles.add}
            onPress={() => navigate('PromptEdit', { folderId })}
          />
        }
      />
      {controller.wordList.length ? (
        <FlatList
          data={controller.wordList}
          keyExtractor={keyOfEntry}
          renderItem={({ item }) => (
            <WordItemView item={item} onMorePress={() => controller.didWordMoreClicked(item)} />
          )}
          showsVerticalScrollIndicator={false}
          style={$styles.flex1}
          contentContainerStyle={styles.list}
        />
      ) : (
        <Placeholder onRetry={PromptStore.shared().fetchList}>
          <EmptyNote emoji="📁" text="文件夹内还没有内容" hint={'点击 "+" 创建台词'} />
        </Placeholder>
      )}
      <ActionSheetModal
        isVisible={controller.sheet === 'actions'}
        actions={controller.wordActions}
        onClose={controller.closeSheet}
      />
      <MoveToFolderModal
        isVisible={controller.sheet === 'folders'}
        folderList={PromptStore.shared().folderList}
        onMove={controller.moveToFolder}
        onClose={controller.closeSheet}
      />
    </Screen>
  );
});

/**
 * The padding belongs to the list's content, so it scrolls along with the rows.
 */
const styles = StyleSheet.create({
  add: { width: 68, height: 30 },
  list: { padding: spacing.page },
});
