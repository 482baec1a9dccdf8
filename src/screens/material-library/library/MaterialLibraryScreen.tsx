/*
 * Draws the page of the material library, where the title, search field and tabs stay in place and
 * only the content below them scrolls. The parts take no props, as each one that needs data reads
 * the shared controller.
 */
import { observer } from 'mobx-react-lite';
import { useLayoutEffect } from 'react';
import { Image, ScrollView, StyleSheet } from 'react-native';
import { ListEmpty, LoadFailed, Screen, SearchField, Spinner } from '@/components';
import { spacing } from '@/theme';
import { IMG_HONE_SEARCH_BUTTON } from '@/theme/pictures';
import { MaterialLibraryController } from './MaterialLibraryController';
import { TabContent } from './TabContent';
import { TabPills } from './TabPills';
import { TitleStrip } from './TitleStrip';

/** Decorative, since the library has no search of its own. */
const SearchBar = () => (
  <SearchField
    value=""
    placeholder="4K热门短视频风景素材 👍"
    autoFocus={false}
    accessory={<Image source={IMG_HONE_SEARCH_BUTTON} style={styles.button} />}
    style={styles.search}
    onChangeText={() => {}}
  />
);

const Content = observer(() => {
  const { config, tabConfig, activeTabId, loading, hasFailed, setup } =
    MaterialLibraryController.shared();
  // Failure comes first, because tabConfig is missing then too and the spinner below would turn
  // forever.
  if (hasFailed) return <LoadFailed onRetry={setup} />;
  if (config && !activeTabId) return <ListEmpty text="暂无素材" />;
  if (loading || !tabConfig) return <Spinner />;
  // The key gives each tab a new scroll view, so its content starts at the top.
  return (
    <ScrollView key={activeTabId} showsVerticalScrollIndicator={false}>
      <TabContent data={tabConfig} />
    </ScrollView>
  );
});

export function MaterialLibraryScreen() {
  // Runs before the first paint, so that the failure reported before any request isn't seen.
  useLayoutEffect(() => void MaterialLibraryController.shared().setup(), []);
  return (
    <Screen safeAreaEdges={['top', 'bottom']}>
      <TitleStrip />
      <SearchBar />
      <TabPills />
      <Content />
    </Screen>
  );
}

const styles = StyleSheet.create({
  search: { margin: spacing.page, marginBottom: spacing.$4 },
  button: { width: 52, height: 34 },
});
