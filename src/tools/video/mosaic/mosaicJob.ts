/*
 * Pixelates areas by shrinking each to one pixel per block, enlarging it without smoothing and
 * laying it over the picture. The filters are chained with commas, so each area works on the
 * output of the one before.
 */
import { floorToEven } from '@/media';
import type { Rect } from '@/tools/common/layouts/layouts';
import { type Clip, chainJob } from '../common/chainJob';

/**
 * Converts fractions to pixels. Rounds the edges outwards to even numbers, because of the chroma
 * subsampling.
 */
function span(start: number, length: number, whole: number): [start: number, length: number] {
  // For a start of 0.3, a length of 0.25 and 64 pixels, the edges 19.2 and 35.2 become 18 and 36,
  // so the result is [18, 18]. The limits leave at least two pixels at the far edge.
  const from = Math.min(whole - 2, floorToEven(start * whole));
  return [from, Math.max(2, Math.min(whole, 2 * Math.ceil(((start + length) * whole) / 2)) - from)];
}

function pixelate(area: Rect, index: number, clip: Clip): string {
  const [x, width] = span(area.x, area.width, clip.width);
  const [y, height] = span(area.y, area.height, clip.height);
  // A 1920x1080 clip gets blocks of 45 pixels.
  const cell = Math.max(8, Math.round(Math.min(clip.width, clip.height) / 24));
  const blocks = [
    `crop=${width}:${height}:${x}:${y}`,
    `scale=${Math.ceil(width / cell)}:${Math.ceil(height / cell)}:flags=area`,
    `scale=${width}:${height}:flags=neighbor`,
  ];
  // The index keeps the labels unique within the graph.
  const [under, part, over] = ['a', 'b', 'm'].map((name) => `[${name}${index}]`);
  return `split${under}${part};${part}${blocks.join(',')}${over};${under}${over}overlay=${x}:${y}`;
}

/** The areas are fractions of the picture's size. */
export const mosaicJob = (areas: Rect[]) =>
  chainJob('mosaic_video', (clip) => [
    areas.map((area, index) => pixelate(area, index, clip)).join(','),
  ]);
