import { observer } from 'mobx-react-lite';
import { type ComponentType, type Ref, useCallback } from 'react';
import { FlatList, type FlatListProps } from 'react-native';

export interface RowProps<T> {
  item: T;
  index: number;
}

export interface RowListProps<T>
  extends Omit<FlatListProps<T>, 'data' | 'renderItem' | 'keyExtractor'> {
  /** A store's own list, or any other. */
  items: readonly T[];
  keyOf: (item: T, index: number) => string;
  /** An observer made outside of the screen: it reads its item's fields, so a changed item redraws it alone. */
  Row: ComponentType<RowProps<T>>;
  ref?: Ref<FlatList<T>>;
}

/** A long list: only what is near the screen is drawn, and a row again only when it has changed. */
export const RowList = observer(<T,>({ items, keyOf, Row, ...rest }: RowListProps<T>) => {
  const renderItem = useCallback(
    ({ item, index }: RowProps<T>) => <Row item={item} index={index} />,
    [Row],
  );
  return (
    <FlatList
      // A few rows in every frame instead of many in some: scrolling stays even.
      windowSize={7}
      maxToRenderPerBatch={2}
      updateCellsBatchingPeriod={16}
      scrollEventThrottle={16}
      {...rest}
      // A copy, since the list compares references: a store changes its list in place.
      data={items.slice()}
      keyExtractor={keyOf}
      renderItem={renderItem}
    />
  );
});
