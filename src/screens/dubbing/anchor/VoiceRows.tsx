/*
 * Renders the voices of the selected tab as a scrolling, paged list. The exported component picks
 * a setup by the tab's group type (templates, clones, or cards for the others) and hands the paged
 * list, its items, a key function and a row component to one shared list view. That view shows
 * rows as soon as there are items, and otherwise a spinner, an error with a retry, or the empty
 * hint. Pressing a row leads to the functions that put the voice into the editor.
 */
import { observer } from 'mobx-react-lite';
import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import {
  LoadFailed,
  LoadMore,
  RowList,
  type RowProps,
  Spinner,
  Text,
  useOverflow,
} from '@/components';
import type { PagedList } from '@/services/PagedList';
import { $styles, colors, radius, spacing } from '@/theme';
import { type AnchorListItem, voiceIdOf } from '../model/anchors';
import { DubbingController } from '../model/DubbingController';
import { AnchorItem } from './AnchorItem';
import { ContentEmpty } from './ContentEmpty';
import { chooseListedVoice, currentEmotionOf } from './choose';
import { DubbingAnchorController } from './DubbingAnchorController';
import { AnchorItemClone, AnchorItemTemplate } from './ownVoiceRows';

/** Height of the floating hint at the end of the list. */
const TEMPLATE_HINT_FLOAT_EXTRA = 72;

interface RowsProps<T> {
  type: string | undefined;
  /** Undefined for tabs that aren't loaded from the server. */
  list: PagedList<T> | undefined;
  /**
   * Passed separately from `list`, because a tab without a paged list can have items too.
   */
  items: readonly T[];
  keyOf(item: T): string;
  Row: ComponentType<RowProps<T>>;
  /**
   * Floats over the bottom of the list. Setting it also enlarges the padding below the last row.
   */
  swipeHint?: string;
}

/** Shows "empty" only after a successful load, and otherwise a spinner or the error. */
const Placeholder = observer(<T,>({ type, list }: Pick<RowsProps<T>, 'type' | 'list'>) => {
  const { config, isConfigLoading, hasConfigFailed, getConfig } = DubbingController.shared();
  const lacksGroups = !config?.voice_group_list?.length;
  // A failed config only matters while there are no groups. If groups were loaded before, the
  // state of the list decides.
  if (lacksGroups && hasConfigFailed) return <LoadFailed onRetry={getConfig} />;
  if (list?.hasFailed) return <LoadFailed onRetry={list.load} />;
  // A list that hasn't loaded yet counts as loading even before its request starts, so the empty
  // hint doesn't flash up first. Without a list, only the config can still be on its way.
  const isLoading = list ? !list.hasLoaded || list.isLoading : lacksGroups && isConfigLoading;
  if (isLoading) return <Spinner />;
  return <ContentEmpty type={type} />;
});

const TemplateSwipeHint = ({ text, bottomInset }: { text: string; bottomInset: number }) => (
  <Text text={text} size="12" style={[styles.hint, { bottom: bottomInset + spacing.$10 }]} />
);

const Rows = observer(<T,>({ type, list, swipeHint, ...rows }: RowsProps<T>) => {
  const { bottom } = useSafeAreaInsets();
  // Lets the last row scroll clear of the screen's bottom inset and of the floating hint. With an
  // inset of 34 and a hint, this is 34 + `spacing.$16` + 72.
  const paddingBottom = bottom + spacing.$16 + (swipeHint ? TEMPLATE_HINT_FLOAT_EXTRA : 0);
  const { overflows, measuring } = useOverflow(paddingBottom + 16);

  // A failure counts as having more, so that the footer stays available for a retry. If the list
  // has no further page, that tap runs `load` instead of `loadMore`.
  const hasMore = list?.hasMore || list?.hasFailed;
  return (
    <View style={styles.area}>
      {rows.items.length ? (
        <RowList
          {...rows}
          initialNumToRender={8}
          showsVerticalScrollIndicator={false}
          contentContainerStyle={{ paddingBottom }}
          {...measuring}
          onEndReachedThreshold={0.3}
          // After a failure, only a tap on the footer retries. Scrolling would retry endlessly,
          // because each attempt brings the end into view again.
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
        <View style={[$styles.flex1, { paddingBottom }]}>
          <Placeholder type={type} list={list} />
        </View>
      )}
      {!!swipeHint && <TemplateSwipeHint text={swipeHint} bottomInset={bottom} />}
    </View>
  );
});

/**
 * Adds the editor's emotion, which is only set if this voice is the one in the editor.
 */
const Card = ({ item }: RowProps<AnchorListItem>) => (
  <AnchorItem
    data={item}
    emotion={currentEmotionOf(item)}
    onFavorite={DubbingAnchorController.shared().didFavoriteButtonClicked}
    onPress={chooseListedVoice}
  />
);

/** The voices of the selected tab. */
export const VoiceRows = observer(() => {
  const store = DubbingAnchorController.shared();
  const { lists, selectedCate: tab } = store;
  const type = tab?.group_type;
  if (type === 'template') {
    return (
      <Rows
        key={type}
        type={type}
        list={lists.templates}
        items={lists.templates.items}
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
        type={type}
        list={lists.clones}
        items={lists.clones.items}
        keyOf={voiceIdOf}
        Row={AnchorItemClone}
        swipeHint="可以左滑删除，可以编辑"
      />
    );
  }
  // The key differs from tab to tab, so React mounts a new list on a change of tab, and the scroll
  // position and measured overflow of the old one don't carry over.
  return (
    <Rows
      key={tab?.group_id}
      type={type}
      list={lists.cardsOf(tab)}
      items={store.anchorList}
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
