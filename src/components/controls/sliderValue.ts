import { clamp } from '@/services/clamp';

export interface SliderRange {
  min: number;
  max: number;
  step: number;
}

/** Where a value stands between both ends, from 0 to 1; an unknown one at the start. */
export const ratioOf = (value: number, { min, max }: SliderRange): number =>
  max > min ? clamp((value - min) / (max - min), 0, 1) || 0 : 0;

/** The nearest value on the grid of steps; the upper end can always be reached. */
export function valueAt(ratio: number, { min, max, step }: SliderRange): number {
  const along = clamp(ratio, 0, 1) * (max - min);
  const stepped = step > 0 ? Math.round(along / step) * step : along;
  // Steps such as 0.1 add up to 0.30000000000000004, which would be shown to the user.
  return Number(clamp(min + stepped, min, max).toPrecision(12));
}
