/*
 * Spreads repeated marks over an area and returns their points. A generator, regular or
 * pseudo-random, proposes candidates one at a time; the loop at the end turns them if the layout
 * asks for it, drops those in the middle and stops at the wanted count. Equal options give equal
 * points, so separate callers agree without sharing state.
 */
import { clamp } from '@/services/clamp';

interface Point {
  x: number;
  y: number;
}

export interface FullscreenLayout {
  /** "grid", "random" or "diagonal"; other values count as "diagonal". */
  layout?: string;
  /** From 1 to 5. */
  density: number;
  avoidCenter: boolean;
  width: number;
  height: number;
  /** Shorter side of the picture, which determines the size of the area kept free in the middle. */
  avoidRadiusRefMin: number;
  targetCountOverride?: number;
  /** Seed of the random layout, so that the same text gets the same positions. */
  textForRandomSeed: string;
}

export const marksOfDensity = (density: number): number => [4, 9, 12, 16, 20][density - 1] ?? 12;

/**
 * Yields cell centres row by row and may exceed `count`: 5 gives 3 columns and 2 rows, so 6
 * points, of which the caller takes at most 5.
 */
function* gridPoints({ width, height }: FullscreenLayout, count: number): Generator<Point> {
  const columns = Math.ceil(Math.sqrt(count));
  const rows = Math.ceil(count / columns);
  for (let j = 0; j < rows; j++) {
    for (let i = 0; i < columns; i++) {
      yield { x: ((i + 0.5) * width) / columns, y: ((j + 0.5) * height) / rows };
    }
  }
}

function seedOf({ density, avoidCenter, width, height, textForRandomSeed }: FullscreenLayout) {
  let seed = (density + 1) * 7919 + (avoidCenter ? 104729 : 0) + 1337;
  seed += Math.floor(width) * 17 + Math.floor(height) * 31;
  for (let i = 0; i < textForRandomSeed.length; i++) {
    seed += textForRandomSeed.charCodeAt(i) * (i + 41);
  }
  // A state of 0 would stay 0 in every later multiplication, hence the 1.
  return Math.abs(seed) % 2147483647 || 1;
}

function* randomPoints(layout: FullscreenLayout, margin: number): Generator<Point> {
  let state = seedOf(layout);
  const next = (size: number) => {
    // The product stays below 2^53, so the remainder is exact.
    state = (state * 48271) % 2147483647;
    return margin + (state / 2147483647) * (size - 2 * margin);
  };
  for (let attempt = 0; attempt < 1000; attempt++) {
    yield { x: next(layout.width), y: next(layout.height) };
  }
}

/** Positions of repeated watermarks. Used by both the preview and the export. */
export function computeFullscreenWatermarkPositions(options: FullscreenLayout): Point[] {
  const { layout = 'grid', density, avoidCenter, width, height } = options;
  const count = options.targetCountOverride ?? marksOfDensity(density);
  const margin = Math.min(width, height) * 0.06;
  const centre = { x: width / 2, y: height / 2 };
  const inside = ({ x, y }: Point): Point => ({
    x: clamp(x, margin, width - margin),
    y: clamp(y, margin, height - margin),
  });
  // Turns by 45 degrees about the centre. Outer grid points can then leave the area, so they are
  // pulled back to the margin.
  const turned = ({ x, y }: Point): Point => {
    const [dx, dy] = [(x - centre.x) * Math.SQRT1_2, (y - centre.y) * Math.SQRT1_2];
    return inside({ x: centre.x + dx - dy, y: centre.y + dx + dy });
  };
  const isWanted = ({ x, y }: Point) =>
    !avoidCenter || Math.hypot(x - centre.x, y - centre.y) >= 0.15 * options.avoidRadiusRefMin;

  const points: Point[] = [];
  const candidates =
    layout === 'random' ? randomPoints(options, margin) : gridPoints(options, count);
  // Dropped grid points are not replaced: a 3 by 3 grid without its centre gives 8. The random
  // layout draws again, up to 1000 times.
  for (const candidate of candidates) {
    const point = layout === 'grid' || layout === 'random' ? candidate : turned(candidate);
    if (isWanted(point)) points.push(point);
    if (points.length >= count) break;
  }
  // Never empty, because the filter graph takes its last label from the number of positions.
  return points.length ? points : [inside({ x: 2 * margin, y: 2 * margin })];
}
