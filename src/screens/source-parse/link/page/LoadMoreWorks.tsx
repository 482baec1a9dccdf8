/*
 * Draws one of four states from `loadingMore` and `cursor`: a spinner, nothing, a note that the
 * list has ended, or the button that requests the next page. The press goes straight to the mix
 * controller, whose changes then redraw this footer.
 */
import { observer } from 'mobx-react-lite';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Button, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import type { SourceParseMixController } from '../mix/SourceParseMixController';

/** Below the works of a homepage: how to get more of them. */
export const LoadMoreWorks = observer(({ mix }: { mix: SourceParseMixController }) => {
  const { cursor, loadingMore, didLoadMoreButtonClicked } = mix;
  // Comes first because the old cursor stays in place during the request and would still show the
  // button.
  if (loadingMore) {
    return (
      <View style={styles.row}>
        <ActivityIndicator size={16} color={colors.tint} />
        <Text text="数据加载中..." size="13" style={styles.dim} />
      </View>
    );
  }
  // No cursor means that paging is unknown, which differs from a known end.
  if (!cursor) return null;
  if (!cursor.has_more) {
    return (
      <View style={styles.row}>
        <Text text="没有更多数据了" size="13" style={styles.dim} />
      </View>
    );
  }
  return (
    <Button
      type="secondary"
      text="点击加载更多数据"
      textProps={{ size: '14', weight: '500' }}
      radius={radius.$12}
      style={styles.button}
      onPress={didLoadMoreButtonClicked}
    />
  );
});

/**
 * Row and button share height and vertical margin, so the list does not jump when one replaces the
 * other.
 */
const styles = StyleSheet.create({
  row: {
    height: 43,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.$8,
    marginVertical: spacing.$10,
  },
  button: { height: 43, marginVertical: spacing.$10, marginHorizontal: spacing.page },
  dim: { color: colors.textDim },
});
