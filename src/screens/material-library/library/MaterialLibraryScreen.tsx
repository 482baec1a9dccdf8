import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { ActivityIndicator, Image, ScrollView, StyleSheet } from 'react-native';
import { Screen, SearchField } from '@/components';
import { $styles, colors, spacing } from '@/theme';
import { IMG_HONE_SEARCH_BUTTON } from '@/theme/pictures';
import { MaterialLibraryController } from './MaterialLibraryController';
import { TabContent } from './TabContent';
import { TabPills } from './TabPills';
import { TitleStrip } from './TitleStrip';

/** Only a face: the library has no search of its own. */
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

export const MaterialLibraryScreen = observer(() => {
  const { tabConfig, activeTabId, loading, setup } = MaterialLibraryController.shared();
  useEffect(setup, []);
  return (
    <Screen safeAreaEdges={['top', 'bottom']}>
      <TitleStrip />
      <SearchBar />
      <TabPills />
      {loading ? (
        <ActivityIndicator color={colors.tint} style={$styles.flex1} />
      ) : (
        <ScrollView key={activeTabId} showsVerticalScrollIndicator={false}>
          {tabConfig && <TabContent data={tabConfig} />}
        </ScrollView>
      )}
    </Screen>
  );
});

const styles = StyleSheet.create({
  search: { margin: spacing.page, marginBottom: spacing.$4 },
  button: { width: 52, height: 34 },
});
