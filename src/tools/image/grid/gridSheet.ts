/*
 * Computes the geometry of a collage in pixels: the sheet, its cells, and for each visible picture
 * the part to cut out and the place to put it. Cells are first placed in the units of the ratio,
 * then one common scale turns them into pixels.
 */
import { hasSize, type Size } from '@/tools/common/geometry';
import { type GridBorder, type GridLayout, placeCells } from '@/tools/common/layouts/layouts';
import {
  borderUnit,
  coveredPart,
  limitScale,
  toPixels,
  toSource,
  whole,
} from '../common/sheets/sheet';

export interface GridOptions {
  layout: GridLayout;
  ratio: Size;
  border: GridBorder;
}

export interface CellPicture {
  cell: number;
  size: Size;
  slide: number;
}

/** Lets each picture cover its cell. Returns the sheet with all cells, including empty ones. */
export function gridSheet(pictures: CellPicture[], { layout, ratio, border }: GridOptions) {
  const places = placeCells(layout, ratio, border, borderUnit(ratio));
  // Wide borders may leave no space for a cell.
  const shown = pictures.filter(({ cell }) => hasSize(places[cell]!));
  // The scale at which a picture covers its cell without losing pixels. In a cell of 0.5 × 0.5, a
  // picture of 1000 × 600 gives min(2000, 1200) = 1200.
  const unshrunk = shown.map(({ cell, size }) =>
    Math.min(size.width / places[cell]!.width, size.height / places[cell]!.height),
  );
  // The largest of these wins, within the limit. The 1 keeps the maximum finite when no picture is
  // shown.
  const scale = limitScale(ratio, Math.max(1, ...unshrunk));
  const cells = places.map((place) => toPixels(place, scale));
  // Goes through all pictures, not `shown`, because `picture` must be the index in the caller's
  // list.
  const layers = pictures.flatMap(({ cell, size, slide }, picture) => {
    const target = cells[cell]!;
    // Checked again in pixels, since this is the size that the layer will have.
    if (!hasSize(target)) return [];
    return [{ picture, source: toSource(coveredPart(size, target, slide), size), target }];
  });
  const { width, height } = toPixels(whole(ratio), scale);
  return { width, height, layers, cells };
}
