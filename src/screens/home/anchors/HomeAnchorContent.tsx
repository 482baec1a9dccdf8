/*
 * The anchor tab of Home shows sections from one remote configuration, held in a shared store that
 * is backed by a storage cache. Mounting fetches it and pulling down refreshes it; each section
 * takes its part of the configuration.
 */
import { observer } from 'mobx-react-lite';
import { lazy, Suspense, useEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { AppRefreshControl, keyed, LoadFailed, SectionHeading } from '@/components';
import { navigate } from '@/services/navigation';
import { single } from '@/services/single';
import { cacheAt } from '@/services/storage';
import { colors, spacing } from '@/theme';
import { CaseSection } from '../cards/CaseSection';
import { HomeAnchorSkeleton } from '../cards/skeletons';
import { ToolCard } from '../cards/ToolCard';
import { openVoiceList } from '../cards/ToolCardAnchorList';
import { TopCardSection } from '../cards/TopCardSection';
import { fetchAnchorConfig } from '../model/api';
import { TabConfigStore } from '../model/TabConfigStore';
import type { HomeAnchorConfig } from '../model/types';

const HomeAnchorController = {
  shared: single(
    () => new TabConfigStore({ cache: cacheAt('home-anchor-config'), fetch: fetchAnchorConfig }),
  ),
};

// Loaded lazily: Home is part of the start, while the cases are below the fold and need the dubbing
// code.
const CaseItem = lazy(async () => ({ default: (await import('@/screens/dubbing')).CaseItem }));

/**
 * Suspense surrounds only the cases, so the heading stays visible while their code loads. It has
 * no fallback, which leaves that space empty until then. The data is non-nullable, so the caller
 * checks that the section exists.
 */
const CaseContent = ({ data }: { data: NonNullable<HomeAnchorConfig['peiyin_zone_case']> }) => (
  <View style={styles.block}>
    <SectionHeading
      title={data.title}
      tags={data.tag_list}
      onMorePress={() => navigate('DubbingCase')}
    />
    <View style={styles.cases}>
      <Suspense>
        {keyed(data.item_list, (item) => item.title).map(([key, item]) => (
          <CaseItem key={key} data={item} style={styles.case} />
        ))}
      </Suspense>
    </View>
  </View>
);

export const HomeAnchorContent = observer(() => {
  const { config, loading, refreshing, fetchData, refresh } = HomeAnchorController.shared();
  useEffect(() => void fetchData(), []);
  // The skeleton is for having nothing to show; an existing configuration stays on screen during a
  // reload.
  if (loading && !config) return <HomeAnchorSkeleton />;
  // Without a configuration the failure notice sits inside the ScrollView, so pulling down works
  // there as well as the retry button. The optional chaining matters in that state, because
  // TopCardSection and CaseSection are rendered even then and receive undefined.
  return (
    <ScrollView
      showsVerticalScrollIndicator={false}
      contentContainerStyle={styles.page}
      refreshControl={<AppRefreshControl refreshing={refreshing} onRefresh={refresh} />}
    >
      {!config && <LoadFailed onRetry={fetchData} />}
      <TopCardSection data={config?.top_card} leftCarouselVisual="caseCover" />
      {config?.peiyin_zone && <ToolCard data={config.peiyin_zone} />}
      <CaseSection data={config?.zhubo_zone_list} onMorePress={openVoiceList} />
      {config?.peiyin_zone_case && <CaseContent data={config.peiyin_zone_case} />}
    </ScrollView>
  );
});

const styles = StyleSheet.create({
  page: { gap: spacing.$14, paddingVertical: spacing.$14 },
  block: { gap: spacing.$12 },
  cases: { gap: spacing.$14, marginHorizontal: spacing.page },
  case: { backgroundColor: colors.white },
});
