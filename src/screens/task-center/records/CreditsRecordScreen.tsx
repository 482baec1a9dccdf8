/*
 * Shows the credit records in month sections under a picture title. The list component owns a
 * store, starts its first load and passes each month to a header and a card. As an observer it
 * draws again when the store's list or months change.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { AppRefreshControl, ListEmpty, LoadFailed, LoadMore, Screen } from '@/components';
import { spacing } from '@/theme';
import { IMG_RECORD_TAB_POINTS_ACTIVE } from '@/theme/pictures';
import { scaled } from '../components/look';
import { PictureHeader } from '../components/PictureHeader';
import { CreditsListStore } from './CreditsListStore';
import { MonthCard, MonthCardHeader } from './MonthCard';

const CreditsRecordList = observer(() => {
  // The initialiser runs once per mount, so each opening of the screen starts with a new store.
  const [store] = useState(() => new CreditsListStore());
  const { list, monthRecordList: months } = store;
  useEffect(() => void list.load(), []);

  // Failure and emptiness replace the list only while there are no months, so records already
  // loaded stay visible when a later request fails.
  if (!months.length && list.hasFailed) {
    return <LoadFailed text="加载失败，点击重试" onRetry={list.load} />;
  }
  if (!months.length && list.hasLoaded) return <ListEmpty text="暂无积分记录" />;
  // Each month adds two children, its header and then its card, so the headers sit at even
  // positions: three months give the sticky indices 0, 2 and 4. Another child before or between
  // them would break this count.
  return (
    <ScrollView
      showsVerticalScrollIndicator={false}
      contentContainerStyle={styles.page}
      stickyHeaderIndices={months.map((_, index) => 2 * index)}
      refreshControl={<AppRefreshControl refreshing={list.isRefreshing} onRefresh={list.refresh} />}
    >
      {months.flatMap((month) => [
        <MonthCardHeader key={month.date} item={month} />,
        <MonthCard key={`${month.date} records`} list={month.records} />,
      ])}
      <LoadMore
        loading={!list.hasLoaded || list.isLoadingMore}
        hasMore={list.hasMore}
        onLoadMore={list.loadMore}
      />
    </ScrollView>
  );
});

export const CreditsRecordScreen = () => (
  <Screen safeAreaEdges={['bottom']}>
    <PictureHeader
      title="积分记录"
      picture={IMG_RECORD_TAB_POINTS_ACTIVE}
      width={scaled(115.2)}
      height={scaled(33.6)}
    />
    <CreditsRecordList />
  </Screen>
);

const styles = StyleSheet.create({
  page: { paddingHorizontal: spacing.page, paddingBottom: spacing.$24 },
});
