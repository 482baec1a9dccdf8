import { clamp } from '@/services/clamp';
import { placeOf } from './Playhead';

export interface TrimBarState {
  /** Points that the whole duration takes. */
  track: number;
  /** All times in milliseconds. */
  duration: number;
  startTime: number;
  endTime: number;
  minDuration: number;
  /** Two handles never come closer than this, in points. */
  minGap: number;
}

type Range = [start: number, end: number];

/**
 * The range after a handle was dragged `dx` points from where it stood at `time`; undefined when the range
 * would get too short.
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
