import type { MaskPath } from '@/platform/views';

// Coordinates are pixels of the picture, so that marks stay in place at any zoom.

export interface Point {
  x: number;
  y: number;
}

type ImageWMStroke =
  { tool: 'brush'; points: Point[]; strokeWidth: number } | { tool: 'lasso'; points: Point[] };

interface ImageWMRect {
  tool: 'rect';
  /** Two opposite corners. */
  points: [Point, Point];
}

export type Mark = ImageWMStroke | ImageWMRect;

function cornersOf([from, to]: [Point, Point]): Point[] {
  return [from, { x: to.x, y: from.y }, to, { x: from.x, y: to.y }];
}

function traceMark(mark: Mark): MaskPath {
  const points = mark.tool === 'rect' ? cornersOf(mark.points) : mark.points;
  const line = `M${points.map(({ x, y }) => `${x.toFixed(1)} ${y.toFixed(1)}`).join('L')}`;
  return mark.tool === 'brush' ? { d: line, strokeWidth: mark.strokeWidth } : { d: `${line} Z` };
}

/** Cached, because a mark never changes and all of them are needed after every stroke. */
const traced = new WeakMap<Mark, MaskPath>();

export function pathOf(mark: Mark): MaskPath {
  if (!traced.has(mark)) traced.set(mark, traceMark(mark));
  return traced.get(mark)!;
}

/** Splits the points at those that are hit. Drops parts with a single point. */
function runsBetween(points: Point[], isHit: (point: Point) => boolean): Point[][] {
  const runs: Point[][] = [[]];
  for (const point of points) {
    if (isHit(point)) runs.push([]);
    else runs.at(-1)!.push(point);
  }
  return runs.filter((run) => run.length >= 2);
}

/**
 * Returns what an eraser of that width leaves. Brush strokes are cut, other shapes removed as a
 * whole. `allowance` extends the reach for lines.
 */
export function cutMarks(
  marks: readonly Mark[],
  trail: Point[],
  width: number,
  allowance: number,
): Mark[] {
  const half = width / 2;
  const isHit = ({ x, y }: Point) =>
    trail.some((at) => Math.hypot(at.x - x, at.y - y) <= half + allowance);
  const overlaps = (at: number, a: number, b: number) =>
    at + half >= Math.min(a, b) && at - half <= Math.max(a, b);

  return marks.flatMap((mark): Mark[] => {
    if (mark.tool === 'rect') {
      const [a, b] = mark.points;
      return trail.some(({ x, y }) => overlaps(x, a.x, b.x) && overlaps(y, a.y, b.y)) ? [] : [mark];
    }
    if (!mark.points.some(isHit)) return [mark];
    return mark.tool === 'lasso'
      ? []
      : runsBetween(mark.points, isHit).map((points) => ({ ...mark, points }));
  });
}
