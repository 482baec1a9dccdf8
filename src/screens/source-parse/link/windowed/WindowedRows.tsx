import { observer } from 'mobx-react-lite';
import { type ReactNode, useContext, useRef } from 'react';
import { View } from 'react-native';
import { rowsWithin } from './rowsWithin';
import { ScrollWindowContext } from './ScrollWindow';

interface Props<T> {
  items: readonly T[];
  keyOf: (item: T, index: number) => string;
  renderRow: (item: T, index: number) => ReactNode;
  /** Estimated height of a row that hasn't been rendered yet, including the gap below it. */
  usualHeight: number;
  /**
   * Whether every row has exactly `usualHeight`. Rows that leave the screen are then reused for new
   * ones.
   */
  isUniform?: boolean;
}

type RowProps<T> = Pick<Props<T>, 'renderRow'> & { item: T; index: number };

/** Memoised by `observer`: doesn't render again when the visible range changes. */
const UniformRow = observer(<T,>({ item, index, renderRow }: RowProps<T>) =>
  renderRow(item, index),
);

/** Virtualised rows inside a scrolling page: only those near the screen are rendered. */
export const WindowedRows = observer(<T,>(props: Props<T>) => {
  const { items, keyOf, renderRow, usualHeight, isUniform = false } = props;
  const page = useContext(ScrollWindowContext);
  const heights = useRef(new Map<string, number>()).current;
  const places = useRef(0);
  const heightOf = (index: number) =>
    isUniform ? usualHeight : (heights.get(keyOf(items[index]!, index)) ?? usualHeight);
  const { first, end, before, after } = rowsWithin(
    items.length,
    heightOf,
    page?.from ?? 0,
    page?.to ?? Number.POSITIVE_INFINITY,
  );
  places.current = Math.max(places.current, end - first);

  return (
    <View style={{ paddingTop: before, paddingBottom: after }}>
      {items.slice(first, end).map((item, at) => {
        const index = first + at;
        if (isUniform) {
          return (
            <UniformRow
              key={index % places.current}
              item={item}
              index={index}
              renderRow={renderRow}
            />
          );
        }
        const key = keyOf(item, index);
        return (
          <View
            key={key}
            onLayout={({ nativeEvent }) => heights.set(key, nativeEvent.layout.height)}
          >
            {renderRow(item, index)}
          </View>
        );
      })}
    </View>
  );
});
