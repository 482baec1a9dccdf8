import { observer } from 'mobx-react-lite';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { PagedList } from '@/services/PagedList';
import { colors, spacing } from '@/theme';
import { Text } from '../Text';
import { AppRefreshControl } from './AppRefreshControl';
import { ListEmpty } from './ListEmpty';
import { LoadFailed } from './LoadFailed';
import { LoadMore } from './LoadMore';
import { RowList, type RowListProps } from './RowList';

export interface PagedRowsProps<T, Cursor> extends Omit<RowListProps<T>, 'items'> {
  list: PagedList<T, Cursor>;
  /** How the next page is loaded: by a tap on the footer, or by scrolling to the end. */
  loadsMore?: 'tap' | 'scroll';
  emptyText?: string;
  /** Shown if loading failed and the list is empty. */
  failedText?: string;
  /** Replaces the footer's text below the last page; an empty string hides it. */
  endText?: string;
  isRefreshable?: boolean;
}

/**
 * Renders a `PagedList` with pull to refresh, a footer, and placeholders for an empty or failed
 * list.
 */
export const PagedRows = observer(<T, Cursor>(props: PagedRowsProps<T, Cursor>) => {
  const { list, loadsMore = 'scroll', isRefreshable = true, ...others } = props;
  const { emptyText, failedText, endText, ...rest } = others;

  function placeholder() {
    if (list.hasFailed) return <LoadFailed text={failedText} onRetry={list.load} />;
    if (list.hasLoaded && !list.isLoading) return <ListEmpty text={emptyText} />;
    return list.isRefreshing ? null : (
      <ActivityIndicator color={colors.tint} style={styles.spinner} />
    );
  }

  function footer() {
    const canLoad = list.hasLoaded ? list.hasMore : list.hasFailed && list.items.length > 0;
    if (canLoad || list.isLoadingMore) {
      return <LoadMore hasMore loading={list.isLoadingMore} onLoadMore={list.loadMore} />;
    }
    if (!list.hasLoaded || !list.items.length || endText === '') return null;
    return endText ? <Text text={endText} size="12" style={styles.end} /> : <LoadMore />;
  }

  // After a failure, the user has to tap the footer; otherwise every failed request would trigger
  // the next one.
  const reachEnd = () => list.hasMore && !list.hasFailed && list.loadMore();
  return (
    <RowList
      items={list.items}
      refreshControl={
        isRefreshable ? (
          <AppRefreshControl refreshing={list.isRefreshing} onRefresh={list.refresh} />
        ) : undefined
      }
      ListEmptyComponent={list.items.length ? null : placeholder()}
      ListFooterComponent={<View style={styles.footer}>{footer()}</View>}
      onEndReached={loadsMore === 'scroll' ? reachEnd : undefined}
      onEndReachedThreshold={0.3}
      {...rest}
    />
  );
});

const styles = StyleSheet.create({
  spinner: { marginTop: 160 },
  footer: { height: 50, alignItems: 'center', paddingTop: spacing.$16 },
  end: { color: colors.palette.neutral500 },
});
