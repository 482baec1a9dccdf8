/*
 * Picks the layout of a tab by the number of its items, and shows a short text if there are none.
 * The two render functions come from the caller, and at most one of them is called per render.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import { colors } from '@/theme';
import type { SourceInfoItem, SourceItem } from '../../model/parseResult';

interface ResultFrameProps {
  data: SourceInfoItem;
  single(item: SourceItem): ReactNode;
  multi(list: SourceItem[]): ReactNode;
}

/** Page of a tab: renders `single` for one item and `multi` for several. */
export function ResultFrame({ data: { source_list: list = [] }, single, multi }: ResultFrameProps) {
  const [first] = list;
  // Covers a list left undefined as well as an empty one, so `single` and `multi` get at least one
  // item.
  if (!first)
    return (
      <View style={[styles.page, styles.empty]}>
        <Text text="暂无内容" size="14" style={styles.dim} />
      </View>
    );
  return <View style={styles.page}>{list.length > 1 ? multi(list) : single(first)}</View>;
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  empty: { alignItems: 'center', justifyContent: 'center' },
  dim: { color: colors.textDim },
});
