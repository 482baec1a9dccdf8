import { expect, test } from 'vitest';
import { dragHandle } from './trimBarDrag';

/** Ten seconds on 300 points, so a point is 1/30 s. */
const bar = {
  track: 300,
  duration: 10_000,
  startTime: 2000,
  endTime: 8000,
  minDuration: 1000,
};

test.each([
  ['start', 30, bar, [3000, 8000]],
  ['start', -999, bar, [0, 8000]],
  ['end', 999, bar, [2000, 10_000]],
  ['end', -60, bar, [2000, 6000]],
  // Only the minimum duration keeps the handles apart, also in a long video.
  ['end', -999, bar, [2000, 3000]],
  ['start', 999, { ...bar, duration: 1_200_000, endTime: 1_200_000 }, [1_199_000, 1_200_000]],
  ['start', 999, { ...bar, endTime: 8000.7 }, [7000, 8000.7]],
  // The range would become too short.
  ['start', 30, { ...bar, duration: 900, startTime: 0, endTime: 900 }, undefined],
  ['end', 30, { ...bar, startTime: 9500, endTime: 10_000 }, undefined],
  ['end', 30, { ...bar, track: 0 }, undefined],
] as const)('the %s handle dragged by %i', (handle, dx, state, range) => {
  const time = handle === 'start' ? state.startTime : state.endTime;
  expect(dragHandle(handle, time, dx, state)).toEqual(range);
});
