import { observer } from 'mobx-react-lite';
import { type ComponentType, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { LoadFailed, LoadMore, RowList, type RowProps, Text } from '@/components';
import type { PagedList } from '@/services/PagedList';
import { $styles, colors, radius, spacing } from '@/theme';
import { type AnchorListItem, voiceIdOf } from '../model/anchors';
import { AnchorItem } from './AnchorItem';
import { chooseListedVoice, currentEmotionOf } from './choose';
import { DubbingAnchorController } from './DubbingAnchorController';
import { NoVoices } from './NoVoices';
import { AnchorItemClone, AnchorItemTemplate } from './ownVoiceRows';

/** The room that the floating hint takes at the list's end. */
const TEMPLATE_HINT_FLOAT_EXTRA = 72;

interface RowsProps<T> {
  type: string | undefined;
  /** None where the server is not asked. */
  list: PagedList<T> | undefined;
  items: readonly T[];
  keyOf(item: T): string;
  Row: ComponentType<RowProps<T>>;
  swipeHint?: string;
}

const Rows = observer(<T,>({ type, list, swipeHint, ...rows }: RowsProps<T>) => {
  const { bottom } = useSafeAreaInsets();
  const paddingBottom = bottom + spacing.$16 + (swipeHint ? TEMPLATE_HINT_FLOAT_EXTRA : 0);
  const [visibleHeight, setVisibleHeight] = useState(0);
  const [contentHeight, setContentHeight] = useState(0);

  function placeholder() {
    if (list?.hasFailed) return <LoadFailed onRetry={list.load} />;
    if (!list || (list.hasLoaded && !list.isLoading)) return <NoVoices type={type} />;
    return <ActivityIndicator color={colors.tint} style={$styles.flex1} />;
  }

  const hasMore = list?.hasMore || list?.hasFailed;
  const overflows = visibleHeight > 0 && contentHeight - paddingBottom > visibleHeight + 16;
  return (
    <View style={styles.area}>
      {rows.items.length ? (
        <RowList
          {...rows}
          initialNumToRender={8}
          showsVerticalScrollIndicator={false}
          contentContainerStyle={{ paddingBottom }}
          onLayout={({ nativeEvent }) => setVisibleHeight(nativeEvent.layout.height)}
          onContentSizeChange={(_width, height) => setContentHeight(height)}
          onEndReachedThreshold={0.3}
          // After a failure the footer waits for a tap: each try would bring the end into view again.
          onEndReached={() => list?.hasMore && !list.hasFailed && list.loadMore()}
          ListFooterComponent={
            <LoadMore
              loading={list?.isLoadingMore}
              hasMore={hasMore}
              showEndHint={overflows}
              onLoadMore={list?.hasMore ? list.loadMore : list?.load}
              style={styles.footer}
            />
          }
        />
      ) : (
        <View style={[$styles.flex1, { paddingBottom }]}>{placeholder()}</View>
      )}
      {!!swipeHint && (
        <Text text={swipeHint} size="12" style={[styles.hint, { bottom: bottom + spacing.$10 }]} />
      )}
    </View>
  );
});

const Card = ({ item }: RowProps<AnchorListItem>) => (
  <AnchorItem
    data={item}
    emotion={currentEmotionOf(item)}
    onFavorite={DubbingAnchorController.shared().didFavoriteButtonClicked}
    onPress={chooseListedVoice}
  />
);

/** What the selected tab holds. */
export const VoiceRows = observer(() => {
  const store = DubbingAnchorController.shared();
  const { lists, selectedCate: tab } = store;
  const type = tab?.group_type;
  if (type === 'template') {
    return (
      <Rows
        key={type}
        {...{ type, list: lists.templates, items: lists.templates.items }}
        keyOf={({ template_id }) => template_id}
        Row={AnchorItemTemplate}
        swipeHint={'支持语音、语速、语调配置\n左滑可删除、可编辑'}
      />
    );
  }
  if (type === 'clone') {
    return (
      <Rows
        key={type}
        {...{ type, list: lists.clones, items: lists.clones.items }}
        keyOf={voiceIdOf}
        Row={AnchorItemClone}
        swipeHint="可以左滑删除，可以编辑"
      />
    );
  }
  return (
    <Rows
      key={tab?.group_id}
      {...{ type, list: lists.cardsOf(tab), items: store.anchorList }}
      keyOf={voiceIdOf}
      Row={Card}
    />
  );
});

const styles = StyleSheet.create({
  area: { flex: 1, backgroundColor: colors.white },
  footer: { height: 44 },
  hint: {
    position: 'absolute',
    alignSelf: 'center',
    width: '88%',
    maxWidth: 300,
    padding: spacing.$10,
    lineHeight: 18,
    textAlign: 'center',
    borderRadius: radius.$12,
    color: colors.tint,
    backgroundColor: colors.tintFill,
  },
});
