/*
 * Lays out the screen for choosing a voice: two search entries at the top, then the tabs beside
 * the voices of the selected tab. The screen keeps no state itself. It starts
 * DubbingAnchorController before the first frame and unloads it on leaving, and the tab list and
 * both sheets follow that shared controller in between.
 */
import { observer } from 'mobx-react-lite';
import { useLayoutEffect } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { BackButton, Button, Header, Screen } from '@/components';
import { navigate } from '@/services/navigation';
import type { ScreenProps } from '@/services/routes';
import { colors, radius, spacing } from '@/theme';
import { IMG_DUBBING_EXAMPLE_BUTTON } from '@/theme/pictures';
import { ContentCateList } from '../components/ContentCateList';
import { SearchButton } from '../components/SearchButton';
import { useSilenceOnBlur } from '../components/useSilenceOnBlur';
import { AnchorUpdateModal } from './AnchorUpdateModal';
import { DubbingAnchorController } from './DubbingAnchorController';
import { TemplateSettingsModal } from './TemplateSettingsModal';
import { VoiceRows } from './VoiceRows';

const VIOLET = '#6B4DFF';

/**
 * The button consists of pictures alone, so the accessibility label is what a screen reader can
 * announce.
 */
const CasesButton = () => (
  <Button
    type="text"
    accessibilityLabel="配音样例"
    gap={0}
    hitSlop={10}
    LeftActionComponent={<Image source={IMG_DUBBING_EXAMPLE_BUTTON} style={styles.cases} />}
    rightIconProps={{ icon: 'triangle_black', size: 14, color: colors.tint }}
    onPress={() => navigate('DubbingCase')}
  />
);

/**
 * The first button searches voices by name, and the second opens the recognition screen on its tab
 * 0. They share the width by the flex values 146 and 201, so the second is wider on every screen
 * size.
 */
const SearchBar = () => (
  <View style={styles.searchBar}>
    <SearchButton
      text="搜索主播名称"
      style={styles.byName}
      onPress={() => navigate('DubbingAnchorSearch')}
    />
    <Button
      text="搜索视频同款声音"
      gradientColors={[colors.tintFill, '#F3EEFF', '#FFF0F8']}
      textProps={{ size: '13', weight: '500', style: { color: VIOLET } }}
      iconProps={{ icon: 'search_4', size: 16 }}
      style={styles.byVideo}
      onPress={() => navigate('DubbingRecognize', { tab: 0 })}
    />
  </View>
);

export const DubbingAnchorScreen = observer(
  ({ route: { params } }: ScreenProps<'DubbingAnchor'>) => {
    const store = DubbingAnchorController.shared();
    // Before the first frame, which would otherwise show an empty group.
    useLayoutEffect(() => {
      // Runs again only when `cateType` changes, and React calls the returned `unload` before
      // that. A new `navigateToDubbing` alone has no effect until then. `params` may be undefined,
      // in which case the controller restores the last used tab.
      store.setup(params?.cateType, params?.navigateToDubbing);
      return store.unload;
    }, [params?.cateType]);
    useSilenceOnBlur();

    // Tabs are selected through the controller's method and not by setting the index, so the login
    // check and the storing of the index apply to each tap. The sheets are always mounted and
    // become visible through flags in the `edits` store.
    return (
      <Screen>
        <Header
          title="主播选择"
          LeftActionComponent={<BackButton />}
          RightActionComponent={<CasesButton />}
        />
        <SearchBar />
        <View style={styles.lists}>
          <ContentCateList
            groups={store.displayCateList}
            selectedIndex={store.selectedCateIndex}
            onSelect={(at) => store.setSelectedCateIndex(at)}
          />
          <VoiceRows />
        </View>
        <AnchorUpdateModal />
        <TemplateSettingsModal />
      </Screen>
    );
  },
);

/**
 * `lists` takes the height left below the header and search bar, and its row direction puts the
 * tabs beside the voices.
 */
const styles = StyleSheet.create({
  cases: { width: 77, height: 21 },
  searchBar: { height: 36, flexDirection: 'row', gap: spacing.$8, marginHorizontal: spacing.page },
  byName: { flex: 146, borderRadius: radius.$10 },
  byVideo: {
    flex: 201,
    borderRadius: radius.$10,
    borderWidth: 1,
    borderColor: colors.palette.primary20,
  },
  lists: { flex: 1, flexDirection: 'row', marginTop: spacing.$10 },
});
