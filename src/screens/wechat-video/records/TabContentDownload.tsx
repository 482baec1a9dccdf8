/*
 * Shows the list of records with the toolbar above and a load-more footer below, or a spinner,
 * error or hint while there are no rows. All state comes from the shared controller, and each
 * observer reads just the part it draws. After a refresh that brought new records, the list
 * scrolls to the top and a line marks where the new ones end.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { ActivityIndicator, type FlatList, StyleSheet, View } from 'react-native';
import { Button, ListEmpty, LoadFailed, RowList, type RowProps, Spinner, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { uniqueKeyOf, type WechatVideoRecord } from '../store/record';
import { WechatVideoContentController } from '../store/WechatVideoContentController';
import { RecordCard } from './RecordCard';
import { Toolbar } from './Toolbar';

/** Shown below the last new record of a refresh. */
const NewRecordsLine = observer(({ index }: { index: number }) => {
  const { lastRefreshNewCount: count, videoList, hasMore } = WechatVideoContentController.shared();
  // With 2 new records the line follows index 1. A count of 0 matches no row, and `Math.min` keeps
  // the line on the last row if the count exceeds the list.
  if (index + 1 !== Math.min(count, videoList.length)) return null;
  // Only appears while every listed record is new. Once an older page is loaded, the list outgrows
  // the count and the hint goes away.
  const hint = count >= videoList.length && hasMore ? '，下滑查看更多历史内容' : '';
  return (
    <View style={styles.separator}>
      <View style={styles.line} />
      <Text text={`本次刷新，新增${count}条数据${hint}`} size="11" style={styles.label} />
      <View style={styles.line} />
    </View>
  );
});

const Row = observer(({ item, index }: RowProps<WechatVideoRecord>) => (
  <>
    <RecordCard record={item} />
    <NewRecordsLine index={index} />
  </>
));

const More = observer(() => {
  // The handler can be taken off the controller because its methods are auto-bound.
  const { hasMore, isLoading, didLoadMoreButtonClicked } = WechatVideoContentController.shared();
  if (!hasMore) return null;
  if (isLoading) return <ActivityIndicator color={colors.tint} style={styles.more} />;
  return (
    <Button
      type="text"
      text="加载更多"
      textProps={{ size: '13' }}
      style={styles.more}
      onPress={didLoadMoreButtonClicked}
    />
  );
});

export const TabContentDownload = observer(() => {
  const controller = WechatVideoContentController.shared();
  const { videoList, lastRefreshNewCount, lastRefreshWithNewDataAt } = controller;
  const list = useRef<FlatList<WechatVideoRecord>>(null);

  // The timestamp is a dependency because two refreshes in a row may both bring 2 records; the
  // count alone would not change and the second would not scroll.
  useEffect(() => {
    if (!lastRefreshNewCount) return;
    // Waits for the layout of the new rows.
    const timer = setTimeout(() => list.current?.scrollToOffset({ offset: 0 }), 60);
    // Cancels the pending scroll on unmount or when a newer refresh replaces it.
    return () => clearTimeout(timer);
  }, [lastRefreshNewCount, lastRefreshWithNewDataAt]);

  // Loading is checked before failure, so a retry shows the spinner. When rows exist, a failed
  // refresh leaves them on screen.
  if (!videoList.length) {
    if (controller.isLoading) return <Spinner />;
    return (
      <View style={styles.empty}>
        {controller.list.hasFailed ? (
          <LoadFailed onRetry={controller.didRefreshButtonClicked} />
        ) : (
          <ListEmpty text={'分享视频号给机器人客服\n即可查看提取结果'} />
        )}
      </View>
    );
  }
  // Reaching the end calls `loadMore`, which ignores calls during a load and reports no error; the
  // footer button uses the variant that does.
  return (
    <>
      <Toolbar />
      <RowList
        ref={list}
        items={videoList}
        keyOf={uniqueKeyOf}
        Row={Row}
        initialNumToRender={6}
        onEndReachedThreshold={0.3}
        onEndReached={controller.loadMore}
        ListFooterComponent={<More />}
        contentContainerStyle={styles.rows}
      />
    </>
  );
});

const styles = StyleSheet.create({
  rows: { paddingHorizontal: spacing.page },
  empty: { flex: 1, justifyContent: 'center' },
  more: { height: 44 },
  separator: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.$8,
    marginBottom: spacing.$8,
  },
  line: { flex: 1, height: StyleSheet.hairlineWidth, backgroundColor: colors.palette.neutral500 },
  label: {
    paddingVertical: spacing.$4,
    paddingHorizontal: spacing.$10,
    borderRadius: radius.$12,
    color: colors.textDim,
    backgroundColor: colors.white,
  },
});
