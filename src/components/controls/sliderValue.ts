import { clamp } from '@/services/clamp';

export interface SliderRange {
  min: number;
  max: number;
  step: number;
}

/** Position of a value between `min` and `max`, from 0 to 1; 0 for NaN. */
export const ratioOf = (value: number, { min, max }: SliderRange): number =>
  max > min ? clamp((value - min) / (max - min), 0, 1) || 0 : 0;

/**
 * The value at a position, rounded to the nearest step. `max` can always be reached, even between
 * steps.
 */
export function valueAt(ratio: number, { min, max, step }: SliderRange): number {
  const along = clamp(ratio, 0, 1) * (max - min);
  const stepped = step > 0 ? Math.round(along / step) * step : along;
  // Removes rounding errors such as 0.30000000000000004, which would be visible to the user.
  return Number(clamp(min + stepped, min, max).toPrecision(12));
}
