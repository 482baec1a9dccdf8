/*
 * Stacks the cards of the free credits tab in a scroll view that reloads on pull. The cards read
 * the controller themselves; quick area and task wall draw nothing without data, so after a failed
 * first load the retry button stands in their place.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet } from 'react-native';
import { AppRefreshControl, BannerGrid, LoadFailed } from '@/components';
import { spacing } from '@/theme';
import { look } from '../components/look';
import { CreditsCenterController } from './CreditsCenterController';
import { QuickArea } from './QuickArea';
import { TaskWallCard } from './TaskWallCard';
import { WalletCard } from './WalletCard';

const EntranceBanner = observer(() => {
  const banners = CreditsCenterController.shared().entranceConfig?.banner_info?.list ?? [];
  const data = banners.map(({ entrance_gift_banner_config, dp_actions }) => ({
    image: entrance_gift_banner_config?.image ?? '',
    actions: dp_actions,
  }));
  return <BannerGrid data={data} defaultAspectRatio={355 / 72} style={styles.banners} />;
});

export const TaskContent = observer(() => {
  // Refresh serves both the pull and the retry, so either one shows the spinner and reloads the
  // balance too.
  const { hasFailed, isRefreshing, refresh } = CreditsCenterController.shared();
  return (
    <ScrollView
      showsVerticalScrollIndicator={false}
      contentContainerStyle={[look.page, styles.page]}
      refreshControl={<AppRefreshControl refreshing={isRefreshing} onRefresh={refresh} />}
    >
      <WalletCard />
      {hasFailed && <LoadFailed onRetry={refresh} />}
      <QuickArea />
      <EntranceBanner />
      <TaskWallCard />
    </ScrollView>
  );
});

const styles = StyleSheet.create({
  page: { gap: spacing.$8 },
  // The page already has a margin.
  banners: { marginHorizontal: 0 },
});
