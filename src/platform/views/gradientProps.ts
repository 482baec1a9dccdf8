import type { ViewProps } from 'react-native';

interface Point {
  x: number;
  y: number;
}
interface Size {
  width: number;
  height: number;
}

export interface GradientLine {
  colors: readonly string[];
  /** Positions of the colours, from 0 to 1; evenly distributed by default. */
  locations?: readonly number[];
  /** Fractions of the box; from top to bottom by default. */
  start?: Point;
  end?: Point;
  /** Degrees clockwise from the top, replaces `start` and `end`. */
  angle?: number;
}

export interface GradientProps extends ViewProps, GradientLine {}

const percent = (fraction: number) => `${Math.round(fraction * 10000) / 100}%`;

/** Converts a gradient to CSS, which uses an angle, and positions along the whole box. */
export function linearGradient(
  { colors, locations, start = { x: 0.5, y: 0 }, end = { x: 0.5, y: 1 }, angle }: GradientLine,
  { width, height }: Size,
): string {
  const [dx, dy] = [(end.x - start.x) * width, (end.y - start.y) * height];
  const turn = angle === undefined ? Math.atan2(dy, dx) + Math.PI / 2 : (angle * Math.PI) / 180;
  const [sin, cos] = [Math.sin(turn), Math.cos(turn)];
  const length = Math.abs(width * sin) + Math.abs(height * cos) || 1;
  const along = ({ x, y }: Point) =>
    0.5 + ((x - 0.5) * width * sin - (y - 0.5) * height * cos) / length;
  const [from, to] = angle === undefined ? [along(start), along(end)] : [0, 1];
  const stops = colors.map((color, index) => {
    const place = locations?.[index] ?? (colors.length > 1 ? index / (colors.length - 1) : 0);
    return `${color} ${percent(from + place * (to - from))}`;
  });
  // CSS needs at least two colours.
  if (stops.length === 1) stops.push(stops[0]!);
  return `linear-gradient(${Math.round((turn * 18000) / Math.PI) / 100}deg, ${stops.join(', ')})`;
}
