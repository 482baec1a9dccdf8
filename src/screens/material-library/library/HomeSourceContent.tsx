/*
 * Shows the material library in a scroll view with pull-to-refresh, and chooses between skeleton,
 * failure and content. Until `config` is there, the skeleton or the failure stands alone; after
 * that the title and the tab pills stay, and only the part below them changes. The state comes
 * from the shared controller, whose `setup` serves both the first load and a retry.
 */
import { observer } from 'mobx-react-lite';
import { useLayoutEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { AppRefreshControl, ListEmpty, LoadFailed } from '@/components';
import { reportFailure } from '@/services/request';
import { MaterialLibraryController } from './MaterialLibraryController';
import { MaterialSourceSkeleton } from './MaterialSourceSkeleton';
import { TabContent } from './TabContent';
import { TabPills } from './TabPills';
import { TitleStrip } from './TitleStrip';

/** The material library as a tab of Home. */
export const HomeSourceContent = observer(() => {
  const { config, tabConfig, activeTabId, loading, hasFailed, refreshing, refresh, setup } =
    MaterialLibraryController.shared();
  // `void` drops the promise, because React accepts only a cleanup function or nothing as the
  // result of an effect.
  useLayoutEffect(() => void setup(), []);
  const page = {
    showsVerticalScrollIndicator: false,
    refreshControl: (
      <AppRefreshControl refreshing={refreshing} onRefresh={() => refresh().catch(reportFailure)} />
    ),
  };
  const pending = (variant: 'full' | 'content') =>
    hasFailed ? <LoadFailed onRetry={setup} /> : <MaterialSourceSkeleton variant={variant} />;
  if (!config) {
    return (
      <ScrollView {...page} style={!hasFailed && styles.waiting}>
        {pending('full')}
      </ScrollView>
    );
  }
  // Index 1 is the band with the pills, which sticks while the title scrolls away, so a child
  // added before it would shift the index. The key mounts the content anew for each tab. Without
  // an active tab there is nothing to wait for, and the empty message shows.
  return (
    <ScrollView {...page} stickyHeaderIndices={[1]}>
      <TitleStrip />
      <View style={styles.band}>
        <TabPills />
      </View>
      {tabConfig && !loading && <TabContent key={activeTabId} data={tabConfig} />}
      {(!tabConfig || loading) &&
        (activeTabId ? pending('content') : <ListEmpty text="暂无素材" />)}
    </ScrollView>
  );
});

const styles = StyleSheet.create({
  waiting: { backgroundColor: '#F5F6FA' },
  band: { backgroundColor: '#F3F5FE' },
});
