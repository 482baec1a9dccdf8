/*
 * Lays out the library's prompts in a scrolling area and asks for further pages as the end comes
 * near. Placement is computed for the whole list, but cards are rendered only within a band around
 * the scroll offset. Before the first result placeholders are shown, and afterwards an empty or
 * failed list gets a message.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useMemo, useState } from 'react';
import { ActivityIndicator, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { AppRefreshControl, keyed, ListEmpty, LoadFailed } from '@/components';
import { colors } from '@/theme';
import type { PromptItem } from './api';
import { GAP, placeCards } from './masonry';
import { PromptCard, PromptPlaceholders } from './PromptCard';
import type { PromptLibrary } from './PromptLibrary';

/**
 * Rounds the scroll offset to steps of this many points, so that few scroll events cause a render.
 */
const STEP = 100;
/**
 * Share of a window height below the visible part at which the next page is requested.
 */
const END_THRESHOLD = 0.4;

const Empty = ({ hasFailed, onRetry }: { hasFailed: boolean; onRetry(): void }) =>
  hasFailed ? (
    <LoadFailed text={'加载失败，请稍后重试\n请检查网络或稍后再试'} onRetry={onRetry} />
  ) : (
    <ListEmpty text={'暂无提示词模板\n请稍后再试或联系管理员'} />
  );

interface Props {
  library: PromptLibrary;
  onSelect(item: PromptItem): void;
}

/** Two columns of cards. Only those near the screen are rendered. */
export const PromptMasonry = observer(({ library, onSelect }: Props) => {
  const { list, hasFailed } = library;
  const window = useWindowDimensions();
  // Three gaps: left, middle and right. A window of 390 with gaps of 10 would give cards of 180.
  const cardWidth = (window.width - 3 * GAP) / 2;
  // The font scale counts as well, because it changes the space that texts need.
  const { cards, height } = useMemo(
    () => placeCards(list.items, cardWidth, window.fontScale),
    [list.items, cardWidth, window.fontScale],
  );
  const [offset, setOffset] = useState(0);

  // Only when the end comes near. After a failure, scrolling there again retries.
  const isNearEnd = offset + window.height * (1 + END_THRESHOLD) > height;
  // New items run this again, so short pages keep loading until the end is far enough away. A
  // failure leaves the items unchanged, which prevents an endless loop of requests.
  useEffect(() => {
    if (isNearEnd) library.loadMore();
  }, [isNearEnd, list.items]);

  // The band reaches one window above and one below the visible part: at offset 2000 and height
  // 800 it is 1200 to 3600. This margin also absorbs the rounding of the offset, which is at most
  // 50 points off.
  const [from, to] = [offset - window.height, offset + 2 * window.height];
  const isEmpty = !cards.length && (list.hasLoaded || hasFailed);
  // The inner view has the height of the full layout, so the scroll length stays right although
  // few cards are mounted.
  return (
    <ScrollView
      showsVerticalScrollIndicator={false}
      refreshControl={<AppRefreshControl refreshing={list.isRefreshing} onRefresh={list.refresh} />}
      scrollEventThrottle={16}
      onScroll={({ nativeEvent }) =>
        setOffset(Math.round(nativeEvent.contentOffset.y / STEP) * STEP)
      }
    >
      {isEmpty && <Empty hasFailed={hasFailed} onRetry={list.load} />}
      {!isEmpty && !cards.length && <PromptPlaceholders cardWidth={cardWidth} />}
      <View style={{ height }}>
        {keyed(cards, (card) => card.item.id).map(
          ([key, card]) =>
            card.frame.top > from &&
            card.frame.top < to && <PromptCard key={key} card={card} onPress={onSelect} />,
        )}
      </View>
      {list.isLoadingMore ? (
        <ActivityIndicator color={colors.tint} style={styles.spinner} />
      ) : (
        <View style={styles.end} />
      )}
    </ScrollView>
  );
});

const styles = StyleSheet.create({
  spinner: { height: 48 },
  end: { height: 20 },
});
