/*
 * Draws the mask over the picture as absolutely positioned layers that let touches through: the
 * finished marks, the mark in progress and the eraser's outline. Marks come in picture pixels, and
 * the view box of an SVG maps them onto the place and size in the drawing's bounds, while the
 * cursor is placed directly in points. Each component observes the drawing on its own and renders
 * nothing, or an empty layer, while the state it needs is missing.
 */
import { observer } from 'mobx-react-lite';
import { memo, type ReactNode } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { Colors } from './constants';
import type { MaskDrawing } from './MaskDrawing';
import { type Mark, pathOf } from './marks';

/** Puts the element into a layer of its own, so that changes above it don't repaint it. */
export const ownLayer = { willChange: 'transform' } as ViewStyle;

interface MarkPathProps {
  mark: Mark;
  /** Pixels of the picture per point. */
  scale: number;
  color?: string;
  isDashed?: boolean;
}

/**
 * A path with a stroke width is drawn as an open line, one without as a filled shape with an
 * outline. The outline is multiplied by the scale to look equally thick at any zoom: at 3 pixels
 * per point it is 6 pixels wide, which is 2 points. Since memo compares the mark by identity, a
 * mark changed in place would keep its old path.
 */
const MarkPath = memo(({ mark, scale, color = Colors.mask, isDashed }: MarkPathProps) => {
  const { d, strokeWidth } = pathOf(mark);
  return strokeWidth ? (
    <Path
      d={d}
      fill="none"
      stroke={color}
      strokeWidth={strokeWidth}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  ) : (
    <Path
      d={d}
      fill={color}
      stroke={Colors.primary}
      strokeWidth={2 * scale}
      strokeDasharray={isDashed ? [5 * scale, 5 * scale] : undefined}
    />
  );
});

/** Covers the picture exactly. Its children use the picture's pixels as coordinates. */
const PictureLayer = observer(
  ({ drawing, children }: { drawing: MaskDrawing; children: ReactNode }) => {
    if (!drawing.bounds) return null;
    const { x, y, width, height, scale } = drawing.bounds;
    // The view box is the size in points times the scale. With a width of 300 and a scale of 4 it
    // spans 1200 pixels, so pixel 600 appears at point 150.
    return (
      <View style={[styles.layer, ownLayer, { left: x, top: y }]}>
        <Svg width={width} height={height} viewBox={`0 0 ${width * scale} ${height * scale}`}>
          {children}
        </Svg>
      </View>
    );
  },
);

export const FinishedMarks = observer(
  ({ drawing, marks }: { drawing: MaskDrawing; marks: readonly Mark[] }) => (
    <PictureLayer drawing={drawing}>
      {marks.map((mark, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a mark is its place
        <MarkPath key={index} mark={mark} scale={drawing.bounds?.scale ?? 1} />
      ))}
    </PictureLayer>
  ),
);

export const LiveMark = observer(({ drawing }: { drawing: MaskDrawing }) => {
  const { liveMark, bounds, activeTool: tool } = drawing;
  // Undefined selects the default color of MarkPath, which null would not do.
  const color = tool === 'eraser' ? Colors.eraserTrail : undefined;
  return (
    <PictureLayer drawing={drawing}>
      {liveMark && bounds && (
        <MarkPath mark={liveMark} scale={bounds.scale} color={color} isDashed />
      )}
    </PictureLayer>
  );
});

export const EraserCursor = observer(({ drawing }: { drawing: MaskDrawing }) => {
  if (drawing.activeTool !== 'eraser' || !drawing.touchPoint) return null;
  const { touchPoint, brushSize: size } = drawing;
  // The touch point is the center: a size of 40 at x = 100 covers 80 to 120.
  const place = { left: touchPoint.x - size / 2, top: touchPoint.y - size / 2 };
  return (
    <View
      style={[
        styles.layer,
        styles.cursor,
        place,
        { width: size, height: size, borderRadius: size / 2 },
      ]}
    />
  );
});

const styles = StyleSheet.create({
  layer: { position: 'absolute', pointerEvents: 'none' },
  cursor: { borderWidth: 2, borderColor: Colors.primary, backgroundColor: Colors.eraserCursor },
});
