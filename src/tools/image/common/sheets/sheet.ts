import { clamp } from '@/services/clamp';
import { fitInside, type Size } from '@/tools/common/geometry';
import type { Rect } from '@/tools/common/layouts/layouts';

/** A part of a picture at its place on a sheet; all in whole pixels. */
export interface Layer {
  /** Its place among the tool's pictures. */
  picture: number;
  source: Rect;
  target: Rect;
  /** Where the sheet's number stands, from the target's corner. */
  badge?: Rect;
}

/** One picture to be saved: the preview draws it, and the export runs it. Layers lie back to front on white. */
export interface Sheet extends Size {
  layers: Layer[];
}

const MAX_PIXELS = 25_000_000;
/** A JPEG ends at 65,500. */
const MAX_SIDE = 65_000;

/** What a border of width 1 measures on a sheet of this size. */
export const borderUnit = ({ width, height }: Size): number => Math.min(width, height) / 360;

export const whole = (size: Size): Rect => ({ x: 0, y: 0, ...size });

/** The wanted scale, or less when a sheet of that size would be too large at it. */
export const limitScale = ({ width, height }: Size, wanted = 1): number =>
  Math.min(wanted, Math.sqrt(MAX_PIXELS / (width * height)), MAX_SIDE / Math.max(width, height));

/** Rounds edges and not widths, so that neighbours meet. */
export function toPixels({ x, y, width, height }: Rect, scale = 1): Rect {
  const [left, top] = [Math.round(x * scale), Math.round(y * scale)];
  const [right, bottom] = [Math.round((x + width) * scale), Math.round((y + height) * scale)];
  return { x: left, y: top, width: right - left, height: bottom - top };
}

/** At least one pixel of a picture, and nothing outside of it. */
export function toSource(part: Rect, picture: Size): Rect {
  const { x, y, width, height } = toPixels(part);
  const size = { width: clamp(width, 1, picture.width), height: clamp(height, 1, picture.height) };
  return {
    x: clamp(x, 0, picture.width - size.width),
    y: clamp(y, 0, picture.height - size.height),
    ...size,
  };
}

/** Where a covering picture lies on the side that overflows: 0 shows its start, 1 its end. */
export const CENTRED = 0.5;

/** The part of a picture that shows when it covers an area of these proportions. */
export function coveredPart(picture: Size, area: Size, slide: number): Rect {
  const part = fitInside(picture, area);
  return {
    x: (picture.width - part.width) * slide,
    y: (picture.height - part.height) * slide,
    ...part,
  };
}

/** The slide after a finger has moved the picture that covers an area, both in points. */
export function slideBy(start: number, picture: Size, area: Size, dx: number, dy: number): number {
  const scale = Math.max(area.width / picture.width, area.height / picture.height);
  const [across, down] = [picture.width * scale - area.width, picture.height * scale - area.height];
  if (Math.max(across, down) < 1) return start;
  return clamp(start - (across > down ? dx / across : dy / down), 0, 1);
}
