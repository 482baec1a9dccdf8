import { fitInside, type Size } from '@/tools/common/geometry';
import type { Rect } from '@/tools/common/layouts/layouts';
import { borderUnit, limitScale, type Sheet, toSource } from './sheet';

export interface Cut {
  columns: number;
  rows: number;
  /** Aspect ratio of one piece. */
  ratio: Size;
  slide: number;
  border?: number;
  isNumbered?: boolean;
}

function badgeOn(target: Size, piece: Size): Rect {
  const side = Math.max(1, Math.round(Math.min(piece.width, piece.height) / 4));
  const x = Math.round((target.width - side) / 2);
  return { x, y: target.height - Math.round(side * 1.2), width: side, height: side };
}

/**
 * Cuts a picture into equal pieces, row by row. A border covers the edge of each piece instead of
 * shrinking it, so that the pieces still line up.
 */
export function cutSheets(picture: Size, cut: Cut): Sheet[] {
  const { columns, rows, ratio, slide, border = 0, isNumbered } = cut;
  const grid = fitInside(picture, { width: ratio.width * columns, height: ratio.height * rows });
  // The tolerance keeps a rounding error like 299.99999 from losing a pixel.
  const pixels = (length: number) => Math.max(1, Math.floor(length + 1e-6));
  const piece = { width: pixels(grid.width / columns), height: pixels(grid.height / rows) };
  const left = Math.round((picture.width - piece.width * columns) * slide);
  const top = Math.round((picture.height - piece.height * rows) * slide);

  const scale = limitScale(piece);
  const size = { width: pixels(piece.width * scale), height: pixels(piece.height * scale) };
  const rim = Math.round(border * borderUnit(size));
  const target = { x: rim, y: rim, width: size.width - 2 * rim, height: size.height - 2 * rim };

  return Array.from({ length: columns * rows }, (_, index) => {
    const part = {
      x: left + (index % columns) * piece.width + rim / scale,
      y: top + Math.floor(index / columns) * piece.height + rim / scale,
      width: target.width / scale,
      height: target.height / scale,
    };
    const badge = isNumbered ? badgeOn(target, size) : undefined;
    return { ...size, layers: [{ picture: 0, source: toSource(part, picture), target, badge }] };
  });
}
