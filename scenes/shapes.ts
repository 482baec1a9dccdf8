// Scenes use a 100 × 100 square. The main content is between 25 and 75, which is visible in every
// format.

export type Point = [x: number, y: number];

/** "#RRGGBB" or "#RRGGBBAA". A pair is a vertical gradient. */
export type Fill = string | [top: string, bottom: string];

export interface Shape {
  points: Point[];
  fill: Fill;
}

/** Later shapes are in front. */
export type Scene = Shape | Scene[];

export const times = <Item>(count: number, make: (index: number) => Item): Item[] =>
  Array.from({ length: count }, (_, index) => make(index));

/** Returns a pseudo-random number between 0 and 1, which is always the same for a seed. */
export const noise = (seed: number): number => Math.abs(Math.sin(seed * 12.9898) * 43758.5453) % 1;

const pairs = (numbers: number[]): Point[] =>
  times(numbers.length / 2, (i) => [numbers[2 * i]!, numbers[2 * i + 1]!]);

/** Angles are in degrees, clockwise from the right. */
export const arc = (x: number, y: number, rx: number, ry: number, from = 0, to = 360): Point[] =>
  times(65, (i) => {
    const angle = ((from + ((to - from) * i) / 64) * Math.PI) / 180;
    return [x + rx * Math.cos(angle), y + ry * Math.sin(angle)];
  });

export const polygon = (fill: Fill, ...xy: number[]): Shape => ({ fill, points: pairs(xy) });

export const oval = (fill: Fill, ...outline: Parameters<typeof arc>): Shape => ({
  fill,
  points: arc(...outline),
});

export const disc = (fill: Fill, x: number, y: number, radius: number) =>
  oval(fill, x, y, radius, radius);

export const box = (fill: Fill, x: number, y: number, width: number, height: number, r = 0) => ({
  fill,
  points: [
    ...arc(x + r, y + r, r, r, 180, 270),
    ...arc(x + width - r, y + r, r, r, 270, 360),
    ...arc(x + width - r, y + height - r, r, r, 0, 90),
    ...arc(x + r, y + height - r, r, r, 90, 180),
  ],
});

/** Covers the full width between two heights. */
export const band = (fill: Fill, top = 0, bottom = 100) => box(fill, 0, top, 100, bottom - top);

export function stroke(fill: Fill, width: number, points: Point[]): Shape {
  const side = (sign: number) =>
    points.map(([x, y], index): Point => {
      const [x0, y0] = points[index - 1] ?? [x, y];
      const [x1, y1] = points[index + 1] ?? [x, y];
      const reach = (sign * width) / 2 / Math.hypot(x1 - x0, y1 - y0);
      return [x - (y1 - y0) * reach, y + (x1 - x0) * reach];
    });
  return { fill, points: [...side(1), ...side(-1).reverse()] };
}

export const line = (fill: Fill, width: number, ...xy: number[]) => stroke(fill, width, pairs(xy));

/** Light that fades towards the edge. The colour must not have an alpha value. */
export const glow = (colour: string, x: number, y: number, radius: number): Scene =>
  times(14, (i) => disc(`${colour}0B`, x, y, (radius * (i + 1)) / 14));

/** Land or water, from an uneven edge down to `bottom`. */
export function ridge(fill: Fill, y: number, height: number, seed: number, bottom = 100): Shape {
  const edge = times(101, (x): Point => {
    const waves = Math.sin(x / 11 + seed) + Math.sin(x / 4.7 + seed * 3) * 0.35;
    return [x, y - height * waves];
  });
  return { fill, points: [...edge, [100, bottom], [0, bottom]] };
}
