/*
 * Follows a running batch by comparing the links with the results so far. Results are matched to
 * links by position, so the two lists must keep the same order.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { colors, radius, spacing } from '@/theme';
import { BatchContentController } from '../store/BatchContentController';
import { ITEM_HEIGHT, ParsingModalItem, type ParsingStatus } from './ParsingModalItem';

/** All links of the batch. The one being extracted is kept in the middle. */
export const ParsingList = observer(() => {
  const { links, results } = BatchContentController.shared();
  const { sourceList } = results;
  const list = useRef<FlatList<string>>(null);
  // The number of results is also the index of the next link: with 2 results, the link at index 2
  // is current.
  const current = sourceList.length;

  useEffect(() => {
    // After the last result `current` equals the number of links, an index that `scrollToIndex`
    // would reject.
    if (current >= links.length) return;
    list.current?.scrollToIndex({ index: current, viewPosition: 0.5, animated: true });
  }, [current, links.length]);

  const statusOf = (index: number): ParsingStatus => {
    const info = sourceList[index];
    // Links still waiting have no result either, so they show as being extracted too.
    if (!info) return 'parsing';
    return info.status ? 'success' : 'failed';
  };
  return (
    <FlatList
      ref={list}
      data={links}
      extraData={sourceList}
      keyExtractor={(_, index) => String(index)}
      getItemLayout={(_, index) => ({ index, length: ITEM_HEIGHT, offset: index * ITEM_HEIGHT })}
      showsVerticalScrollIndicator={false}
      renderItem={({ item, index }) => (
        <ParsingModalItem index={index + 1} link={item} status={statusOf(index)} />
      )}
      style={styles.box}
    />
  );
});

/**
 * Vertical padding would shift the offsets of `getItemLayout`, which start at 0.
 */
const styles = StyleSheet.create({
  box: {
    alignSelf: 'stretch',
    height: 134,
    flexGrow: 0,
    paddingHorizontal: spacing.$10,
    borderRadius: radius.$12,
    backgroundColor: colors.tint10,
  },
});
