/*
 * Shows the sample videos as one scrolling page: banner and search button, a row of group tabs
 * that sticks to the top, and the cards of the selected group. `Tabs` and `Cases` observe the
 * shared `DubbingCaseController` themselves, so a new selection or page re-renders them and not
 * the whole screen. The screen only starts the controller on mount, unloads it on unmount and
 * tracks whether the tabs are stuck.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { ActivityIndicator, Image, ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { BackButton, Button, Header, LoadFailed, LoadMore, Screen } from '@/components';
import { navigate } from '@/services/navigation';
import { colors, radius, scale, spacing } from '@/theme';
import { IMG_DUBBING_CASE_BANNER } from '@/theme/pictures';
import { SearchButton } from '../components/SearchButton';
import type { DubbingCaseGroup } from './api';
import { CaseItem } from './CaseItem';
import { DubbingCaseController } from './DubbingCaseController';

interface TabProps {
  group: DubbingCaseGroup;
  selected: boolean;
  onPress(): void;
}

const TabItem = ({ group: { title, icon }, selected, onPress }: TabProps) => (
  <Button
    type={selected ? 'primary' : 'default'}
    text={title}
    textProps={{ size: '14', weight: '500' }}
    accessibilityState={{ selected }}
    LeftActionComponent={icon ? <Image source={{ uri: icon }} style={styles.icon} /> : null}
    style={[styles.tab, selected && styles.selectedTab]}
    onPress={onPress}
  />
);

/**
 * The groups arrive with the first page of cases, so this row is empty until then. A tap passes
 * the index and not the id, because the controller selects by position in `cateList`.
 */
const Tabs = observer(() => {
  const store = DubbingCaseController.shared();
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.tabs}
    >
      {store.cateList.map((group, index) => (
        <TabItem
          key={group.group_id}
          group={group}
          selected={index === store.selectedCateIndex}
          onPress={() => store.setSelectedCateIndex(index)}
        />
      ))}
    </ScrollView>
  );
});

/**
 * The order of the checks matters. The spinner replaces the list while it loads, and the retry
 * view appears only if a failure left no cases at all. If a later page fails, the cards already
 * loaded stay visible.
 */
const Cases = observer(() => {
  // `getCaseList` can be taken off the controller because its methods are bound.
  const { caseList, getCaseList } = DubbingCaseController.shared();
  if (caseList.isLoading) return <ActivityIndicator color={colors.tint} style={styles.spinner} />;
  if (caseList.hasFailed && !caseList.items.length) return <LoadFailed onRetry={caseList.load} />;
  return (
    <View style={styles.cases}>
      {caseList.items.map((item, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a case has no id, and pages only append
        <CaseItem key={index} data={item} style={styles.card} />
      ))}
      <LoadMore
        loading={caseList.isLoadingMore}
        hasMore={caseList.hasMore}
        onLoadMore={getCaseList}
      />
    </View>
  );
});

export function DubbingCaseScreen() {
  const paddingBottom = useSafeAreaInsets().bottom + spacing.$10;
  // Height of the block above the tabs, which is also their offset, since that block is the first
  // child and nothing precedes it. Infinity until the first layout, so that no scroll offset
  // counts as stuck before the height is known. With a height of 150, an offset of 149 is not
  // stuck and 150 is.
  const [tabsTop, setTabsTop] = useState(Number.POSITIVE_INFINITY);
  // Set on every scroll event, but React skips the re-render while the value stays the same.
  const [isStuck, setStuck] = useState(false);
  // Starts afresh on each mount, with the first group selected. The returned `unload` is the
  // cleanup and resets the list on unmount.
  useEffect(() => {
    const store = DubbingCaseController.shared();
    store.setup();
    return store.unload;
  }, []);

  // `stickyHeaderIndices` counts the direct children of the `ScrollView`: 1 is the wrapper of the
  // tabs. Adding or moving a child before it means changing the index, and `tabsTop` must then
  // cover the new child too.
  return (
    <Screen>
      <Header LeftActionComponent={<BackButton />} />
      <ScrollView
        showsVerticalScrollIndicator={false}
        stickyHeaderIndices={[1]}
        scrollEventThrottle={16}
        contentContainerStyle={{ paddingBottom }}
        onScroll={({ nativeEvent }) => setStuck(nativeEvent.contentOffset.y >= tabsTop)}
      >
        <View onLayout={({ nativeEvent }) => setTabsTop(nativeEvent.layout.height)}>
          <Image source={IMG_DUBBING_CASE_BANNER} resizeMode="contain" style={styles.banner} />
          <SearchButton
            text="搜索主播名称"
            style={styles.search}
            onPress={() => navigate('DubbingCaseSearch')}
          />
        </View>
        <View style={isStuck && styles.stuck}>
          <Tabs />
        </View>
        <Cases />
      </ScrollView>
    </Screen>
  );
}

/**
 * `stuck` gives the tab row a background only while cards scroll behind it. `card` replaces the
 * default background of `CaseItem`.
 */
const styles = StyleSheet.create({
  banner: { width: '100%', height: 87 * scale },
  search: {
    height: 44,
    justifyContent: 'flex-start',
    marginHorizontal: spacing.page,
    paddingHorizontal: spacing.$14,
  },
  stuck: { backgroundColor: colors.background },
  tabs: { gap: spacing.$8, padding: spacing.page },
  tab: {
    height: 32,
    paddingHorizontal: spacing.$12,
    borderRadius: radius.$16,
    borderWidth: 1,
    borderColor: colors.border,
  },
  selectedTab: { borderColor: colors.tint },
  icon: { width: 18, height: 18 },
  spinner: { height: 200 },
  cases: { gap: spacing.$10, paddingHorizontal: spacing.page },
  card: { backgroundColor: colors.white },
});
