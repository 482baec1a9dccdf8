import { observer } from 'mobx-react-lite';
import { type ComponentType, type Ref, useCallback } from 'react';
import { FlatList, type FlatListProps } from 'react-native';

export interface RowProps<T> {
  item: T;
  index: number;
}

export interface RowListProps<T>
  extends Omit<FlatListProps<T>, 'data' | 'renderItem' | 'keyExtractor'> {
  /** An observable array of a store, or any other array. */
  items: readonly T[];
  keyOf: (item: T, index: number) => string;
  /**
   * An `observer` defined outside of the screen component, so that a changed item only renders its
   * own row.
   */
  Row: ComponentType<RowProps<T>>;
  ref?: Ref<FlatList<T>>;
}

/** A virtualized list for many items. */
export const RowList = observer(<T,>({ items, keyOf, Row, ...rest }: RowListProps<T>) => {
  const renderItem = useCallback(
    ({ item, index }: RowProps<T>) => <Row item={item} index={index} />,
    [Row],
  );
  return (
    <FlatList
      // Small batches keep scrolling smooth.
      windowSize={7}
      maxToRenderPerBatch={2}
      updateCellsBatchingPeriod={16}
      scrollEventThrottle={16}
      {...rest}
      // `FlatList` compares references, but a store changes its array in place.
      data={items.slice()}
      keyExtractor={keyOf}
      renderItem={renderItem}
    />
  );
});
