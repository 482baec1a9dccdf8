/*
 * Draws the stored rectangles over a picture, above a surface that takes the drags for new ones.
 * `PictureAreas` holds them as fractions, so they are scaled to `size` for display, while drags
 * are passed back in points.
 */
import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { StyleSheet } from 'react-native';
import { Draggable } from '@/components';
import type { Size } from '@/tools/common/geometry';
import { SelectionRect } from '@/tools/common/SelectionRect';
import { type PictureAreas, scaleArea } from './PictureAreas';

/**
 * Lets the user draw, move and delete rectangles on a video. Use it as a stage's `pictureOverlay`.
 */
export const AreaEditor = observer(({ areas, size }: { areas: PictureAreas; size: Size }) => {
  // A ref, because remembering the corner need not render anything.
  const corner = useRef({ x: 0, y: 0 });
  return (
    <>
      <Draggable
        testID="area-editor"
        drag={{ onStart: (x, y) => ({ x, y }), onMove: areas.draw, onEnd: areas.finishDrawing }}
        style={StyleSheet.absoluteFill}
      />
      {areas.items.map((area) => (
        <SelectionRect
          key={area.id}
          rect={scaleArea(area, size)}
          parentWidth={size.width}
          onDelete={areas.remove}
          onMoveStart={(_, x, y) => {
            // `onMove` reports the distance from the start of the drag, not from the last event: a
            // corner at x = 40 with dx = 15 goes to 55.
            corner.current = { x, y };
          }}
          onMove={(id, dx, dy) => areas.moveTo(id, corner.current.x + dx, corner.current.y + dy)}
        />
      ))}
      {areas.draft && <SelectionRect rect={scaleArea(areas.draft, size)} isCurrent />}
    </>
  );
});
