import { clamp } from '@/services/clamp';

export interface TrimBarState {
  /** Width in points of the whole duration. */
  track: number;
  /** All times are in milliseconds. */
  duration: number;
  startTime: number;
  endTime: number;
  minDuration: number;
}

type Range = [start: number, end: number];

/**
 * Returns the range after a handle was dragged by `dx` points from its position at `time`;
 * undefined if that would make it too short.
 */
export function dragHandle(
  handle: 'start' | 'end',
  time: number,
  dx: number,
  { track, duration, startTime, endTime, minDuration }: TrimBarState,
): Range | undefined {
  if (track <= 0) return undefined;
  const moved = time + (dx / track) * duration;
  // Whole milliseconds, so that the range is never shorter by a rounding error.
  const [start, end]: Range =
    handle === 'start'
      ? [clamp(moved, 0, Math.floor(endTime - minDuration)), endTime]
      : [startTime, Math.min(duration, Math.max(moved, Math.ceil(startTime + minDuration)))];
  return end - start >= minDuration ? [start, end] : undefined;
}
