import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { AppRefreshControl } from '@/components';
import { reportFailure } from '@/services/request';
import { MaterialLibraryController } from './MaterialLibraryController';
import { MaterialSourceSkeleton } from './MaterialSourceSkeleton';
import { TabContent } from './TabContent';
import { TabPills } from './TabPills';
import { TitleStrip } from './TitleStrip';

/** The library as a page of Home. */
export const HomeSourceContent = observer(() => {
  const { config, tabConfig, activeTabId, loading, refreshing, refresh, setup } =
    MaterialLibraryController.shared();
  useEffect(setup, []);
  const page = {
    showsVerticalScrollIndicator: false,
    refreshControl: (
      <AppRefreshControl refreshing={refreshing} onRefresh={() => refresh().catch(reportFailure)} />
    ),
  };
  if (!config) {
    return (
      <ScrollView {...page} style={styles.waiting}>
        <MaterialSourceSkeleton variant="full" />
      </ScrollView>
    );
  }
  return (
    <ScrollView {...page} stickyHeaderIndices={[1]}>
      <TitleStrip />
      <View style={styles.band}>
        <TabPills />
      </View>
      {loading || !tabConfig ? (
        <MaterialSourceSkeleton variant="content" />
      ) : (
        <TabContent key={activeTabId} data={tabConfig} />
      )}
    </ScrollView>
  );
});

const styles = StyleSheet.create({
  waiting: { backgroundColor: '#F5F6FA' },
  band: { backgroundColor: '#F3F5FE' },
});
