import { observer } from 'mobx-react-lite';
import { type ReactNode, useContext, useRef } from 'react';
import { View } from 'react-native';
import { rowsWithin } from './rowsWithin';
import { ScrollWindowContext } from './ScrollWindow';

interface Props<T> {
  items: readonly T[];
  keyOf: (item: T, index: number) => string;
  renderRow: (item: T, index: number) => ReactNode;
  /** With the space below it; what a row that has not been drawn yet counts for. */
  usualHeight: number;
  /** Every row is exactly that high: a row that leaves the screen is filled anew with one that comes. */
  isUniform?: boolean;
}

type RowProps<T> = Pick<Props<T>, 'renderRow'> & { item: T; index: number };

/** Left alone while the rows around it come and go. */
const UniformRow = observer(<T,>({ item, index, renderRow }: RowProps<T>) =>
  renderRow(item, index),
);

/** Rows of a list within a scrolling page. Only those near the screen exist. */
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
