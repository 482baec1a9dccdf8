/*
 * Puts the search field into the header, and below it the results or the suggestions, depending on
 * showResult in HomeSearchController. The button in the field and the submit key start the same
 * search. Unmounting clears the keyword and with it the results, so the next visit starts afresh.
 */
import { observer } from 'mobx-react-lite';
import { useLayoutEffect } from 'react';
import { View } from 'react-native';
import { BackButton, Header, ImageButton, Screen, SearchField } from '@/components';
import { quietly } from '@/services/quietly';
import { $styles } from '@/theme';
import { IMG_HONE_SEARCH_BUTTON } from '@/theme/pictures';
import { HomeSearchController } from './HomeSearchController';
import { SearchResults } from './SearchResults';
import { Suggestions } from './Suggestions';

const KeywordField = observer(() => {
  const { keyword, setKeyword, didSearchButtonPress } = HomeSearchController.shared();
  // A failed search rejects even though its tab is already marked as failed, so the promise isn't
  // left bare.
  const search = () => quietly(didSearchButtonPress());
  return (
    <SearchField
      value={keyword}
      placeholder="搜索功能名称"
      autoFocus={false}
      style={$styles.flex1}
      accessory={
        <ImageButton
          source={IMG_HONE_SEARCH_BUTTON}
          width={52}
          height={34}
          accessibilityLabel="搜索"
          onPress={search}
        />
      }
      onChangeText={setKeyword}
      onSubmit={search}
    />
  );
});

export const HomeSearchScreen = observer(() => {
  const { showResult, setup, unload } = HomeSearchController.shared();
  // A layout effect runs before painting, so the stored history is there from the start.
  useLayoutEffect(() => {
    setup();
    return unload;
  }, []);
  return (
    <Screen safeAreaEdges={['bottom']}>
      <Header
        LeftActionComponent={<BackButton />}
        TitleComponent={<KeywordField />}
        RightActionComponent={<View />}
      />
      {showResult ? <SearchResults /> : <Suggestions />}
    </Screen>
  );
});
