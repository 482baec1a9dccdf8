/*
 * Renders the page that the music and the effect screen share, with wording and pictures chosen by
 * `library.kind`. The state lives in the `MaterialLibrary`: the search bar writes the keyword to
 * it, the shelves show either search results or the groups beside the selected group's list, and
 * the sheet opens when a row hands its material to the library. Rows find the library through
 * `LibraryContext`, so they have to be rendered inside its provider.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { CloseButton, Header, LoadFailed, Screen, SearchField } from '@/components';
import { $styles, colors, radius, spacing } from '@/theme';
import { ContentCateList } from '../components/ContentCateList';
import { SearchButton } from '../components/SearchButton';
import { useSilenceOnBlur } from '../components/useSilenceOnBlur';
import { OWN_UPLOADS } from './api';
import { looks } from './looks';
import type { MaterialLibrary } from './MaterialLibrary';
import { ContentUserUpload, MaterialList } from './MaterialLists';
import { LibraryContext } from './MaterialRow';
import { MaterialSheet, type MaterialSheetProps } from './MaterialSheet';

const SearchBar = observer(({ library }: { library: MaterialLibrary }) => {
  // Only the choice between button and field is local. Keyword and results belong to the library,
  // so `cancel` has to reset both sides.
  const [isExpanded, setExpanded] = useState(false);
  const { search, placeholder } = looks[library.kind];
  function cancel() {
    setExpanded(false);
    library.cancelSearch();
  }
  return isExpanded ? (
    <SearchField
      value={library.keyword}
      placeholder={placeholder}
      style={styles.search}
      onChangeText={library.setKeyword}
      onSubmit={library.search}
      onCancel={cancel}
    />
  ) : (
    <SearchButton text={search} style={styles.search} onPress={() => setExpanded(true)} />
  );
});

const Shelves = observer(({ library }: { library: MaterialLibrary }) => {
  const { groups, list, searchList, selectedCate } = library;
  const { notFound, emptyGroup } = looks[library.kind];
  if (library.showSearchList) return <MaterialList list={searchList} emptyText={notFound} />;
  // Groups that have loaded but leave nothing selected, as after an empty answer, get the retry
  // view too. Otherwise the page would show a list that belongs to no group.
  if (groups.hasFailed || (groups.hasLoaded && !selectedCate))
    return <LoadFailed onRetry={groups.load} />;
  return (
    <View style={[$styles.flex1, $styles.row]}>
      <ContentCateList
        groups={groups.items}
        selectedIndex={library.selectedCateIndex}
        onSelect={library.setSelectedCateIndex}
      />
      <View style={$styles.flex1}>
        {selectedCate?.cid === OWN_UPLOADS ? (
          <ContentUserUpload library={library} />
        ) : (
          <MaterialList list={list} emptyText={emptyGroup} />
        )}
      </View>
    </View>
  );
});

export function LibraryPage(props: MaterialSheetProps) {
  const { library } = props;
  const { title, speaker } = looks[library.kind];
  useSilenceOnBlur();
  // The library outlives the page, so `unload` has to run on leaving: it closes the sheet, ends
  // the search and returns to the first group. It can be passed without its object because the
  // library binds its methods.
  useEffect(() => {
    library.setup();
    return library.unload;
  }, []);
  return (
    <Screen safeAreaEdges={['bottom']}>
      <View>
        <Header
          LeftActionComponent={
            <>
              <CloseButton />
              <Image source={title} style={styles.title} />
            </>
          }
        />
        <Image source={speaker} resizeMode="contain" style={styles.speaker} />
      </View>
      <SearchBar library={library} />
      <View style={styles.body}>
        <LibraryContext value={library}>
          <Shelves library={library} />
        </LibraryContext>
      </View>
      <MaterialSheet {...props} />
    </Screen>
  );
}

const styles = StyleSheet.create({
  title: { width: 111, height: 31, marginLeft: spacing.$8 },
  speaker: { position: 'absolute', right: spacing.$20, bottom: -18, width: 76, height: 60 },
  search: { height: 40, margin: spacing.page, borderRadius: radius.$12 },

  body: {
    flex: 1,
    overflow: 'hidden',
    borderTopLeftRadius: radius.$16,
    borderTopRightRadius: radius.$16,
    backgroundColor: colors.white,
  },
});
