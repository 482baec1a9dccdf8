/*
 * Renders the pieces that `cutSheets` computes, scaled to fit the room. It keeps no position of
 * its own: a drag reports a new slide through `onSlide`, and the picture moves once `cut` comes
 * back changed.
 */
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Draggable } from '@/components';
import { fitInside, type Size } from '@/tools/common/geometry';
import type { Picture } from '../ImageListTool';
import { type Cut, cutSheets } from './cutSheets';
import { SheetView } from './SheetView';
import { slideBy } from './sheet';

/**
 * In points. The fitting below and the gaps in `styles` must use the same value, or the grid
 * outgrows the room.
 */
const CUT_LINE = 2;

interface Props {
  picture: Picture;
  cut: Cut;
  room: Size;
  onSlide(slide: number): void;
  badgeOf?(index: number): ReactNode;
}

/** Shows the pieces in a grid with gaps; dragging moves the picture underneath. */
export const CutPreview = observer(({ picture, cut, room, onSlide, badgeOf }: Props) => {
  const { columns, rows } = cut;
  const sheets = cutSheets(picture.size, cut);
  // All pieces share one size, so the first stands for the rest.
  const { width, height } = sheets[0]!;
  // Gaps don't scale with the pieces, so they come off first: 3 columns in 300 points leave 296.
  const area = fitInside(
    { width: room.width - CUT_LINE * (columns - 1), height: room.height - CUT_LINE * (rows - 1) },
    { width: width * columns, height: height * rows },
  );
  const scale = area.width / (width * columns);
  const indexes = (count: number) => [...Array(count).keys()];
  // Counts row by row like `cutSheets`: with 3 columns, row 1, column 2 is piece 5.
  const piece = (index: number) => (
    <SheetView
      key={index}
      sheet={sheets[index]!}
      pictures={[picture]}
      scale={scale}
      badge={badgeOf?.(index)}
    />
  );
  return (
    <Draggable
      drag={{
        onStart: () => cut.slide,
        onMove: (start, dx, dy) => onSlide(slideBy(start, picture.size, area, dx, dy)),
      }}
      style={styles.rows}
    >
      {indexes(rows).map((row) => (
        <View key={row} style={styles.row}>
          {indexes(columns).map((column) => piece(row * columns + column))}
        </View>
      ))}
    </Draggable>
  );
});

const styles = StyleSheet.create({
  rows: { gap: CUT_LINE },
  row: { flexDirection: 'row', gap: CUT_LINE },
});
