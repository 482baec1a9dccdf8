import { clamp } from '@/services/clamp';
import { hasSize, type Size } from '../geometry';

export interface CropRatio {
  id: string;
  label: string;
  /** Shape shown on the ratio's tile. */
  icon: 'free' | 'original' | 'square' | 'portrait' | 'landscape' | 'custom';
  /** 0 allows any shape; -1 stands for the picture's own ratio. */
  width: number;
  height: number;
}

/** The part of the picture to keep, as fractions of its size. */
export interface CropArea {
  x: number;
  y: number;
  width: number;
  height: number;
}

export const startingCropArea: CropArea = { x: 0.1, y: 0.1, width: 0.8, height: 0.8 };

/** In points; the handles of a smaller box would be too close together. */
const SHORTEST_SIDE = 60;

/**
 * Two letters for row and column: "tl" is the top left corner, "mr" the middle of the right edge.
 */
export const CROP_HANDLES = ['tl', 'tr', 'bl', 'br', 'tc', 'bc', 'ml', 'mr'] as const;
export type CropHandle = (typeof CROP_HANDLES)[number];

/** Moves the area. `dx` and `dy` are in points, `picture` is the displayed size. */
export const moveCropArea = (area: CropArea, dx: number, dy: number, picture: Size): CropArea => ({
  ...area,
  x: clamp(area.x + dx / picture.width, 0, 1 - area.width),
  y: clamp(area.y + dy / picture.height, 0, 1 - area.height),
});

type Side = [place: number, length: number];

/** Moves the left or top edge; the opposite edge stays. */
function moveNearEdge([place, length]: Side, by: number, shortest: number): Side {
  const far = place + length;
  const moved = clamp(place + by, 0, far - shortest);
  return [moved, far - moved];
}

/**
 * Moves the right or bottom edge. If the picture is too small for the minimum size, the edge stops
 * at its border.
 */
const moveFarEdge = ([place, length]: Side, by: number, shortest: number): Side => [
  place,
  Math.min(1 - place, Math.max(shortest, length + by)),
];

export function resizeCropArea(
  handle: CropHandle,
  area: CropArea,
  dx: number,
  dy: number,
  picture: Size,
): CropArea {
  const [row, column] = handle;
  const along = (side: Side, edge: string | undefined, moved: number, length: number): Side => {
    const shortest = SHORTEST_SIDE / length;
    if (edge === 't' || edge === 'l') return moveNearEdge(side, moved / length, shortest);
    if (edge === 'b' || edge === 'r') return moveFarEdge(side, moved / length, shortest);
    return side;
  };
  const [x, width] = along([area.x, area.width], column, dx, picture.width);
  const [y, height] = along([area.y, area.height], row, dy, picture.height);
  return { x, y, width, height };
}

/**
 * The width-to-height ratio in fractions of the picture, not in pixels; undefined if any shape is
 * allowed.
 */
function relativeRatio({ width, height }: CropRatio, picture: Size): number | undefined {
  if (!width) return undefined;
  return width < 0 ? 1 : ((width / height) * picture.height) / picture.width;
}

/** The initial crop area: the largest of that ratio within 90% of the picture. */
export function placeCropAreaForRatio(picture: Size, ratio: CropRatio): CropArea | undefined {
  if (!hasSize(picture)) return undefined;
  const relative = relativeRatio(ratio, picture);
  if (!relative) return startingCropArea;
  const width = 0.9 * Math.min(1, relative);
  const height = 0.9 * Math.min(1, 1 / relative);
  return { x: (1 - width) / 2, y: (1 - height) / 2, width, height };
}

/**
 * Restores the ratio of an area after a drag. The height follows the width; if it does not fit, the
 * width is reduced.
 */
export function applyCropRatioLock(area: CropArea, ratio: CropRatio, picture: Size): CropArea {
  const relative = hasSize(picture) && relativeRatio(ratio, picture);
  if (!relative) return area;
  if (Math.abs(area.width / area.height - relative) * (picture.width / picture.height) <= 0.01) {
    return area;
  }
  const height = Math.min(1 - area.y, area.width / relative);
  return { ...area, height, width: Math.min(area.width, height * relative) };
}
