import { clamp } from '@/services/clamp';
import { fitInside, type Size } from '@/tools/common/geometry';
import type { Rect } from '@/tools/common/layouts/layouts';

/**
 * Draws the part `source` of a picture into the rectangle `target` of a sheet; both in whole
 * pixels.
 */
export interface Layer {
  /** Index in the tool's list of pictures. */
  picture: number;
  source: Rect;
  target: Rect;
  /** Position of the sheet's number, relative to `target`. */
  badge?: Rect;
}

/**
 * Describes one output picture, for both the preview and the export. Layers are drawn in order on a
 * white background.
 */
export interface Sheet extends Size {
  layers: Layer[];
}

const MAX_PIXELS = 25_000_000;
/** JPEG's limit is 65,500. */
const MAX_SIDE = 65_000;

/** Pixels per unit of border width on a sheet of this size. */
export const borderUnit = ({ width, height }: Size): number => Math.min(width, height) / 360;

export const whole = (size: Size): Rect => ({ x: 0, y: 0, ...size });

/** Reduces `wanted` if the scaled sheet would exceed the maximum size. */
export const limitScale = ({ width, height }: Size, wanted = 1): number =>
  Math.min(wanted, Math.sqrt(MAX_PIXELS / (width * height)), MAX_SIDE / Math.max(width, height));

/**
 * Rounds the edges instead of the widths, so that adjacent rectangles neither overlap nor leave a
 * gap.
 */
export function toPixels({ x, y, width, height }: Rect, scale = 1): Rect {
  const [left, top] = [Math.round(x * scale), Math.round(y * scale)];
  const [right, bottom] = [Math.round((x + width) * scale), Math.round((y + height) * scale)];
  return { x: left, y: top, width: right - left, height: bottom - top };
}

/** Rounds to whole pixels inside the picture, with a minimum size of one pixel. */
export function toSource(part: Rect, picture: Size): Rect {
  const { x, y, width, height } = toPixels(part);
  const size = { width: clamp(width, 1, picture.width), height: clamp(height, 1, picture.height) };
  return {
    x: clamp(x, 0, picture.width - size.width),
    y: clamp(y, 0, picture.height - size.height),
    ...size,
  };
}

/**
 * A `slide` is the position of a cropped picture along the cropped direction: 0 shows its start, 1
 * its end.
 */
export const CENTRED = 0.5;

/** The part of a picture that stays visible when it is cropped to the aspect ratio of `area`. */
export function coveredPart(picture: Size, area: Size, slide: number): Rect {
  const part = fitInside(picture, area);
  return {
    x: (picture.width - part.width) * slide,
    y: (picture.height - part.height) * slide,
    ...part,
  };
}

/** The new slide after a drag by `dx` and `dy` points; `area` is in points, too. */
export function slideBy(start: number, picture: Size, area: Size, dx: number, dy: number): number {
  const scale = Math.max(area.width / picture.width, area.height / picture.height);
  const [across, down] = [picture.width * scale - area.width, picture.height * scale - area.height];
  if (Math.max(across, down) < 1) return start;
  return clamp(start - (across > down ? dx / across : dy / down), 0, 1);
}
