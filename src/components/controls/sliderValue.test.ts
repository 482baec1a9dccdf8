/*
 * Checks that positions become stepped values, and that a missing range or number gives position
 * 0.
 */
import { expect, it } from 'vitest';
import { ratioOf, valueAt } from './sliderValue';

// Steps count from `min`: in the third case, 0.5 * 21 = 10.5 rounds to two steps of 5, and -10 +
// 10 = 0.
it.each([
  [0.5, { min: 0, max: 1, step: 0.1 }, 0.5],
  [0.31, { min: 0, max: 1, step: 0.1 }, 0.3],
  [0.5, { min: -10, max: 11, step: 5 }, 0],
  // A clip rarely lasts whole seconds, but its end must be reachable.
  [1, { min: 0, max: 5500, step: 1000 }, 5500],
  [2, { min: 0, max: 100, step: 1 }, 100],
  [0.123, { min: 0, max: 1, step: 0 }, 0.123],
])('value at %s of %o', (ratio, range, value) => expect(valueAt(ratio, range)).toBe(value));

it('returns the start without a range or a value', () => {
  expect(ratioOf(5, { min: 5, max: 5, step: 1 })).toBe(0);
  expect(ratioOf(Number.NaN, { min: 0, max: 1, step: 1 })).toBe(0);
});
