import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { ActivityIndicator, FlatList, StyleSheet } from 'react-native';
import { Screen, SearchField } from '@/components';
import { goBack } from '@/services/navigation';
import { $styles, colors, spacing } from '@/theme';
import { EmptyNote } from '../cards/EmptyNote';
import { FolderItemView } from '../cards/FolderItemView';
import { WordItemView } from '../cards/WordItemView';
import { isWord, keyOfEntry } from '../store/words';
import { PromptSearchController } from './PromptSearchController';

const Results = observer(({ controller }: { controller: PromptSearchController }) => {
  const { keyword, searchResults, isSearching } = controller;
  if (isSearching) return <ActivityIndicator color={colors.tint} style={$styles.flex1} />;
  if (!searchResults.length) {
    return <EmptyNote emoji="🔍" text={keyword ? '暂无搜索结果' : '输入关键词开始搜索'} />;
  }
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
  field: { marginHorizontal: spacing.$16, marginVertical: spacing.$10 },
  list: { paddingHorizontal: spacing.$16 },
});
