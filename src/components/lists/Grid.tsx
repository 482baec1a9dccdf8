/*
 * Arranges its children in rows of equally wide cells.
 */
import { Children, type ReactNode } from 'react';
import { View } from 'react-native';

export interface GridProps {
  columns?: number;
  gap?: number | { x: number; y: number };
  children?: ReactNode;
}

export function Grid({ columns = 3, gap = 8, children }: GridProps) {
  const { x, y } = typeof gap === 'number' ? { x: gap, y: gap } : gap;
  // Drops null and false children, so they leave no holes, and gives elements keys.
  const cells = Children.toArray(children);
  // Rounded down, because a sum above 100% would wrap the last cell.
  const width = `${Math.floor(10000 / columns) / 100}%` as const;
  // Counts from 0: 7 cells in 3 columns give 2, so only the seventh cell goes without a bottom
  // margin.
  const lastRow = Math.ceil(cells.length / columns) - 1;
  // The negative margin cancels the outer half gaps of the first and last column.
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', marginHorizontal: -x / 2 }}>
      {cells.map((cell, index) => (
        <View
          key={(cell as { key?: string }).key ?? index}
          style={{
            width,
            paddingHorizontal: x / 2,
            marginBottom: Math.floor(index / columns) === lastRow ? 0 : y,
          }}
        >
          {cell}
        </View>
      ))}
    </View>
  );
}
