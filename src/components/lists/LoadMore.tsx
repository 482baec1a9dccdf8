/*
 * Shows the state of paging below a list: a spinner, a button for the next page, or a hint that
 * the end is reached. The outer component takes `style` for the row and hands all other props to
 * the inner one, which picks the content.
 */
import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors } from '@/theme';
import { Button } from '../buttons/Button';
import { Text } from '../Text';

export interface LoadMoreProps {
  loading?: boolean;
  hasMore?: boolean;
  onLoadMore?: () => void;
  showEndHint?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The footer of a paged list. */
export const LoadMore = ({ style, ...state }: LoadMoreProps) => (
  <View style={[styles.row, style]}>
    <LoadMoreContent {...state} />
  </View>
);

function LoadMoreContent({ loading, hasMore, onLoadMore, showEndHint = true }: LoadMoreProps) {
  // Loading wins over `hasMore`, so `PagedRows` can set both, and there is no button to tap again
  // while a page is on its way.
  if (loading) {
    return (
      <>
        <ActivityIndicator size={16} color={colors.tint} />
        <Text text="数据加载中..." size="13" weight="500" style={styles.active} />
      </>
    );
  }
  if (hasMore) {
    const label = { size: '13', weight: '500', style: styles.active };
    return (
      <Button type="text" text="点击加载更多" textProps={label} hitSlop={12} onPress={onLoadMore} />
    );
  }
  // Without any props, this is the end hint, because `showEndHint` defaults to true.
  return showEndHint ? <Text text="到底了哦" size="12" style={styles.end} /> : null;
}

const styles = StyleSheet.create({
  row: {
    width: 108,
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
  },
  active: { color: colors.tint },
  end: { color: '#CCCDD4' },
});
