import { clamp } from '@/services/clamp';
import { placeOf } from './Playhead';

export interface TrimBarState {
  /** Width in points of the whole duration. */
  track: number;
  /** All times are in milliseconds. */
  duration: number;
  startTime: number;
  endTime: number;
  minDuration: number;
  /** Minimum distance between the handles, in points. */
  minGap: number;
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
  { track, duration, startTime, endTime, minDuration, minGap }: TrimBarState,
): Range | undefined {
  if (track <= 0) return undefined;
  const wanted = placeOf(time, duration, track) + dx;
  const place =
    handle === 'start'
      ? Math.min(wanted, placeOf(endTime, duration, track) - minGap)
      : Math.max(wanted, placeOf(startTime, duration, track) + minGap);
  const moved = clamp((place / track) * duration, 0, duration);
  const [start, end]: Range = handle === 'start' ? [moved, endTime] : [startTime, moved];
  return end - start >= minDuration ? [start, end] : undefined;
}
