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
  ratio: CropRatio,
): CropArea {
  const relative = relativeRatio(ratio, picture);
  if (relative) return applyCropRatioLock(handle, area, dx, dy, picture, relative);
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
 * Resizes an area and keeps its ratio: the touched edges follow the finger, the opposite ones stay.
 * A handle in the middle of an edge also changes the length of that edge, at its right or lower end
 * as long as there is room.
 */
function applyCropRatioLock(
  handle: CropHandle,
  area: CropArea,
  dx: number,
  dy: number,
  picture: Size,
  relative: number,
): CropArea {
  const [row, column] = handle;
  const right = area.x + area.width;
  const bottom = area.y + area.height;
  // Both as a change of the width. A corner follows the larger one; opposite ones cancel out.
  const across = ({ l: -dx, r: dx }[column!] ?? 0) / picture.width;
  const along = (({ t: -dy, b: dy }[row!] ?? 0) / picture.height) * relative;
  const growth = Math.max(across, along, 0) + Math.min(across, along, 0);

  const shortest = SHORTEST_SIDE * Math.max(1 / picture.width, relative / picture.height);
  const widest = Math.min(
    { l: right, r: 1 - area.x }[column!] ?? 1,
    ({ t: bottom, b: 1 - area.y }[row!] ?? 1) * relative,
  );
  const width = clamp(area.width + growth, Math.min(shortest, area.width), widest);
  const height = width / relative;
  return {
    x: column === 'l' ? right - width : Math.min(area.x, 1 - width),
    y: row === 't' ? bottom - height : Math.min(area.y, 1 - height),
    width,
    height,
  };
}
