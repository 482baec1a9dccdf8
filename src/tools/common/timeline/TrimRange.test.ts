/*
 * Checks where the playing position ends up after one trim handle moves through several times,
 * with a plain object as the media.
 */
import { expect, test } from 'vitest';
import { TrimRange } from './TrimRange';

test.each([
  ['end', 'takes the playhead along', 7, [6000, 6500], 6.5],
  ['start', 'takes the playhead along', 2, [3000, 2500], 2.5],
  ['end', 'leaves the playhead at the start', 0, [1000, 3000], 0],
  ['start', 'leaves a playhead within the range', 7, [2000], 7],
  // At the very end, a player reports that it has ended, and the range would start again.
  ['end', 'stops the playhead before the end of the media', 7, [6000, 10_000], 9.98],
] as const)('the %s handle %s', (handle, _, currentTime, times, shown) => {
  const media = {
    duration: 10,
    currentTime: currentTime as number,
    seek(seconds: number) {
      media.currentTime = seconds;
    },
  };
  const range = new TrimRange(media);
  // Each step builds on the last: end 6000 pulls the position from 7 to 6, which now counts as at
  // the end, so 6500 carries it to 6.5.
  for (const time of times) {
    if (handle === 'start') range.change(time, 10_000);
    else range.change(0, time);
  }
  expect(media.currentTime).toBe(shown);
});
