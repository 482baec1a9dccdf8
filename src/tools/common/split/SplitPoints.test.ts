// @vitest-environment node
import '@/media/testing/phone';
import { expect, test } from 'vitest';
import { recordToasts } from '../testing/runJob';
import { AUDIO } from '../visit/inputKinds';
import { ToolVisit } from '../visit/ToolVisit';
import { SplitPoints } from './SplitPoints';

/**
 * Adds points the way a user does, by moving the position of a fake player of 10 seconds and
 * pressing the button. A rejected time is simply not added.
 */
function pointsAt(...times: number[]): SplitPoints {
  const media = { duration: 10, currentTime: 0, seek() {} };
  const points = new SplitPoints(media, new ToolVisit(AUDIO));
  for (const time of times) {
    media.currentTime = time;
    points.handleAddSplitPointAtCurrentTime();
  }
  return points;
}

// The minimum distance of 1000 ms is itself allowed, but 999 ms is not. 0.8 is too close both to
// the start and to 1.5; the message about the other point wins, because that check runs first.
test.each([
  [[0.999], 'error: 距离音频开头太近'],
  [[9.001], 'error: 距离音频结尾太近'],
  [[1.5, 0.8], 'error: 距离已有分割点太近'],
  [[3, 3.999], 'error: 距离已有分割点太近'],
  [[1.01, 2.01], 'success: 已添加分割点'],
  [[9], 'success: 已添加分割点'],
])('adding points at %j seconds shows "%s"', (times, toast) => {
  const toasts = recordToasts();
  pointsAt(...times);
  expect(toasts.at(-1)).toBe(toast);
});

// The points at 2 and 5 seconds give segments of 2000, 3000 and 5000 ms. Place 0 deletes the point
// at 2, place 1 the one at 5. Place 2 has no point after it, so it falls back to the last point,
// again 5.
test.each([
  [0, [5000, 5000]],
  [1, [2000, 8000]],
  [2, [2000, 8000]],
])('after removing segment %i, the durations are %j', (place, lengths) => {
  const points = pointsAt(5, 2);
  points.handleDeleteSegment(place);
  expect(points.segments.map(({ duration }) => duration)).toEqual(lengths);
});

test('the point just added is selected, so that it can be deleted at once', () => {
  const points = pointsAt(5, 2);
  points.handleDeleteSplitPoint(points.selectedPointId);
  expect(points.segments.map(({ duration }) => duration)).toEqual([5000, 5000]);
});

test('a tap on the playhead selects the point that it covers', () => {
  const points = pointsAt(5, 2, 6.5);
  points.handleDeleteSplitPoint(points.selectedPointId);
  // The playhead is still at 6.5, so the nearest point, at 5, is 1.5 seconds away: out of reach
  // for 1, within reach for 5.
  points.toggleAtPosition(1);
  expect(points.selectedPointId).toBeUndefined();
  points.toggleAtPosition(5);
  points.handleDeleteSplitPoint(points.selectedPointId);
  expect(points.segments.map(({ duration }) => duration)).toEqual([2000, 8000]);
});
