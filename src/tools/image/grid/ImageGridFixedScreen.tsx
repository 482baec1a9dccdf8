/*
 * Screen for a collage of two to nine pictures in a fixed layout. `Preview` scales the sheet of
 * `ImageGrid` to the available room and puts one touch area on each cell. Gestures change the
 * grid, which recomputes the sheet, and the views follow. The export uses the same sheet in its
 * full size.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { Draggable } from '@/components';
import { fitInside, type Size } from '@/tools/common/geometry';
import { EmptyCell } from '@/tools/common/layouts/EmptyCell';
import { GridPanel } from '@/tools/common/layouts/GridPanel';
import { type ToolRouteParams, toolScreen } from '@/tools/common/visit/toolScreen';
import { ImageListTool } from '../common/ImageListTool';
import { SheetFrame } from '../common/sheets/SheetFrame';
import { placed, SheetView } from '../common/sheets/SheetView';
import { CENTRED, slideBy } from '../common/sheets/sheet';
import { ImageGrid } from './ImageGrid';

/** Maximum movement of a tap, in points. */
const TAP_SLOP = 6;

/** A tap replaces the picture of a cell, and dragging moves it inside the cell. */
const Cell = observer(({ grid, cell, scale }: { grid: ImageGrid; cell: number; scale: number }) => {
  // Undefined for an empty cell, which can still be tapped to add a picture.
  const picture = grid.pictures.find((one) => one.cell === cell);
  const area = placed(grid.sheet.cells[cell]!, scale);
  return (
    <Draggable
      accessibilityRole="button"
      accessibilityLabel={`第${cell + 1}格`}
      style={area}
      drag={{
        // The offset at the start of the gesture is kept, because each move is applied to it and
        // not to the previous move.
        onStart: () => ({ slide: picture?.slide ?? CENTRED, isTap: true }),
        onMove(start, dx, dy) {
          // Once false, it stays false, so a drag that returns to its start isn't taken for a tap.
          // A movement of (3, 4) has length 5 and still counts as a tap, while (5, 4) has about
          // 6.4 and doesn't.
          start.isTap &&= Math.hypot(dx, dy) < TAP_SLOP;
          if (picture) grid.setSlide(picture, slideBy(start.slide, picture.size, area, dx, dy));
        },
        onEnd: ({ isTap }) => isTap && grid.pickFor(cell),
      }}
    >
      {!picture && <EmptyCell text="添加图片" />}
    </Draggable>
  );
});

const Preview = observer(({ grid, room }: { grid: ImageGrid; room: Size }) => {
  const { sheet, pictures } = grid;
  // Points per sheet pixel: a sheet 1200 pixels wide, shown 300 points wide, gives 0.25.
  const scale = fitInside(room, sheet).width / sheet.width;
  return (
    <SheetView sheet={sheet} pictures={pictures} scale={scale}>
      {[...sheet.cells.keys()].map((cell) => (
        <Cell key={cell} grid={grid} cell={cell} scale={scale} />
      ))}
    </SheetView>
  );
});

export const ImageGridFixedScreen = toolScreen(
  ({ imagePaths }: ToolRouteParams<'ImageGridFixed'>) =>
    new ImageListTool(imagePaths, { least: 2, most: 9 }),
  ({ tool }) => {
    // Created once per mounted screen, so that replacements and offsets survive rendering.
    const [grid] = useState(() => new ImageGrid(tool));
    return (
      <SheetFrame
        tool={tool}
        title="图片拼图"
        outputSize={() => grid.sheet}
        preview={(room) => <Preview grid={grid} room={room} />}
        onExport={grid.export}
      >
        <GridPanel settings={grid.settings} />
      </SheetFrame>
    );
  },
);
