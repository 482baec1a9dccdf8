/*
 * Draws a search screen for a `KeywordSearch`, which holds the keyword, the suggested words and
 * the results. The field and the suggestions call its methods, and as an `observer` the page
 * renders again when the observable state it has read changes. Below the field, `content` picks
 * one view for the current state. The search is set up on mount and unloaded on unmount.
 */
import { observer } from 'mobx-react-lite';
import { type ReactNode, useEffect } from 'react';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { Chip, Chips, Header, LoadFailed, Screen, SearchField, Spinner, Text } from '@/components';
import { goBack } from '@/services/navigation';
import { $styles, colors, spacing } from '@/theme';
import { IMG_DUBBING_SEARCH_EMPTY } from '@/theme/pictures';
import type { KeywordSearch } from '../model/KeywordSearch';

interface Props<T> {
  search: KeywordSearch<T>;
  placeholder: string;
  emptyText: string;
  /** The results. Only rendered if there are some. */
  children: ReactNode;
}

/**
 * The word is also the key of its chip, so duplicates are dropped first: a, b, a becomes a, b.
 * Persisting taps lets a chip be pressed while the keyboard is open; otherwise the first tap would
 * just close the keyboard.
 */
const ContentRecommend = (props: { words: string[]; onPress(word: string): void }) => (
  <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.recommend}>
    <Text text="猜你想搜" size="14" weight="500" />
    <Chips>
      {[...new Set(props.words)].map((word) => (
        <Chip key={word} label={word} style={styles.word} onPress={() => props.onPress(word)} />
      ))}
    </Chips>
  </ScrollView>
);

const ContentEmpty = ({ text }: { text: string }) => (
  <View style={styles.centre}>
    <Image source={IMG_DUBBING_SEARCH_EMPTY} style={styles.picture} />
    <Text text={text} size="14" style={styles.emptyText} />
  </View>
);

export const KeywordSearchPage = observer(<T,>({ search, ...props }: Props<T>) => {
  useEffect(() => {
    search.setup();
    // Passed on without its object, like the handlers below, so `unload` must not depend on how it
    // is called.
    return search.unload;
  }, []);

  function content() {
    const { results, hotWordList } = search;
    // Checked first: while suggestions are due, the state of the results isn't shown.
    if (search.showRecommend) {
      // A failure replaces the suggestions only if there are none. Words that are already there
      // stay usable.
      if (search.haveHotWordsFailed && !hotWordList.length) {
        return <LoadFailed onRetry={() => search.getHotWordList()} />;
      }
      return <ContentRecommend words={hotWordList} onPress={search.didHotWordClicked} />;
    }
    // Loading and failure come before the length, because an empty list means that nothing was
    // found only once a search has succeeded.
    if (results.isLoading) return <Spinner />;
    if (results.hasFailed) return <LoadFailed onRetry={search.didSearchButtonClicked} />;
    return results.items.length ? props.children : <ContentEmpty text={props.emptyText} />;
  }

  return (
    <Screen>
      <Header
        LeftActionComponent={<View />}
        RightActionComponent={<View />}
        TitleComponent={
          <SearchField
            value={search.keyword}
            placeholder={props.placeholder}
            onChangeText={search.setKeyword}
            onSubmit={search.didSearchButtonClicked}
            onCancel={goBack}
            style={$styles.flex1}
          />
        }
      />
      {content()}
    </Screen>
  );
});

const styles = StyleSheet.create({
  recommend: { gap: spacing.$12, padding: spacing.$14 },
  word: { backgroundColor: colors.white },
  centre: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  picture: { width: 805 / 3, height: 383 / 3 },
  emptyText: { marginTop: -spacing.$16, color: colors.textDim },
});
