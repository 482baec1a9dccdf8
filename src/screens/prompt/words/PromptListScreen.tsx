/*
 * Shows the tab that is selected in `PromptStore` as one scrolling list, with a button for a new
 * word. The screen keeps no data of its own: it asks for the first page when it opens, and pulling
 * down or reaching the end calls the store again. Being observers, the screen and its rows follow
 * whatever the store changes.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { ActivityIndicator, StyleSheet } from 'react-native';
import { AppRefreshControl, ImageButton, RowList, type RowProps, Screen } from '@/components';
import { navigate } from '@/services/navigation';
import { UserStore } from '@/services/user';
import { $styles, colors, spacing } from '@/theme';
import { IMG_PROMPT_ADD_WORD_ICON } from '@/theme/pictures';
import { FolderItemView } from '../cards/FolderItemView';
import { Placeholder } from '../cards/Placeholder';
import { WordItemView } from '../cards/WordItemView';
import { PromptStore } from '../store/PromptStore';
import { isWord, keyOfEntry, type PromptEntry } from '../store/words';
import { PromptHeader } from './PromptHeader';

const Entry = observer(({ item }: RowProps<PromptEntry>) =>
  isWord(item) ? (
    <WordItemView item={item} variant="history" showFavoriteBadge={false} />
  ) : (
    <FolderItemView item={item} showFavoriteBadge={false} />
  ),
);

/** Lists the folders, and the saved words outside of them. */
export const PromptListScreen = observer(() => {
  const store = PromptStore.shared();
  // Runs once per opening. Without a login nothing is requested, and the screen shows what the
  // store already holds.
  useEffect(() => {
    if (UserStore.shared().isLogin) void store.fetchList();
  }, []);

  // Looks at the lists themselves, because `displayList` contains the tutorial when nothing is
  // saved and so would not be empty under All.
  const isEmpty = !store.wordList.length && !store.folderList.length;
  // Also handed to `Placeholder` when nothing is saved, so that both cases use the same list with
  // its refresh control.
  const list = (
    <RowList
      items={store.displayList}
      keyOf={keyOfEntry}
      Row={Entry}
      refreshControl={
        <AppRefreshControl refreshing={store.isLoading} onRefresh={store.fetchList} />
      }
      onEndReachedThreshold={0.35}
      onEndReached={store.loadMoreWordList}
      ListFooterComponent={store.isLoadingMore ? <ActivityIndicator color={colors.tint} /> : null}
      style={$styles.flex1}
      contentContainerStyle={styles.list}
    />
  );
  return (
    <Screen safeAreaEdges={['bottom']}>
      <PromptHeader>
        <ImageButton
          source={IMG_PROMPT_ADD_WORD_ICON}
          accessibilityLabel="添加台词"
          width={96}
          height={30}
          hitSlop={10}
          onPress={() => navigate('PromptEdit')}
        />
      </PromptHeader>
      {isEmpty ? <Placeholder onRetry={store.fetchList}>{list}</Placeholder> : list}
    </Screen>
  );
});

const styles = StyleSheet.create({ list: { padding: spacing.page } });
