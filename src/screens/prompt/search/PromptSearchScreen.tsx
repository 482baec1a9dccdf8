/*
 * Lets the user search texts and folders, and shows the matches with the keyword passed to each
 * row. Typing only updates the controller's keyword; the search runs on submit. Results then goes
 * from the spinner to the matches or to a note.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { Screen, SearchField, Spinner } from '@/components';
import { goBack } from '@/services/navigation';
import { $styles, spacing } from '@/theme';
import { EmptyNote } from '../cards/EmptyNote';
import { FolderItemView } from '../cards/FolderItemView';
import { Placeholder } from '../cards/Placeholder';
import { WordItemView } from '../cards/WordItemView';
import { isWord, keyOfEntry } from '../store/words';
import { PromptSearchController } from './PromptSearchController';

/**
 * An observer of its own, so new results redraw this part without the search field.
 */
const Results = observer(({ controller }: { controller: PromptSearchController }) => {
  const { keyword, searchResults, isSearching } = controller;
  // Checked first, so results of the previous search are hidden while a new one waits for the
  // words.
  if (isSearching) return <Spinner />;
  if (!searchResults.length) {
    // An empty field isn't a search without matches, so it gets a hint and no retry.
    if (!keyword) return <EmptyNote emoji="🔍" text="输入关键词开始搜索" />;
    return (
      <Placeholder onRetry={controller.retry}>
        <EmptyNote emoji="🔍" text="暂无搜索结果" />
      </Placeholder>
    );
  }
  // Words and folders share one list, so each item is checked for its kind. Persisting handled
  // taps lets a row react to the first tap while the keyboard is open; by default that tap would
  // only close the keyboard.
  return (
    <FlatList
      data={searchResults}
      keyExtractor={keyOfEntry}
      renderItem={({ item }) =>
        isWord(item) ? (
          <WordItemView item={item} keyword={keyword} />
        ) : (
          <FolderItemView item={item} keyword={keyword} />
        )
      }
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      style={$styles.flex1}
      contentContainerStyle={styles.list}
    />
  );
});

export const PromptSearchScreen = observer(() => {
  const [controller] = useState(() => new PromptSearchController());
  // Loading starts on mount, so it's already under way while the user types.
  useEffect(controller.setup, []);
  return (
    <Screen safeAreaEdges={['top', 'bottom']}>
      <SearchField
        value={controller.keyword}
        placeholder="搜索"
        onChangeText={controller.setKeyword}
        onSubmit={controller.search}
        onCancel={goBack}
        style={styles.field}
      />
      <Results controller={controller} />
    </Screen>
  );
});

const styles = StyleSheet.create({
  field: { margin: spacing.page, marginTop: spacing.$2 },
  list: { paddingHorizontal: spacing.page },
});
