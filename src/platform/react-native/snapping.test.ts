/*
 * Checks snapping against worked numbers.
 */
import { expect, it } from 'vitest';
import { snapOffset, snapPage } from './snapping.web';

it('snaps to the same offset as a phone', () => {
  expect(snapOffset(130, {})).toBe(130);
  // 130 / 50 is 2.6, which rounds to 3 intervals.
  expect(snapOffset(130, { snapToInterval: 50 })).toBe(150);
  expect(snapOffset(130, { snapToOffsets: [0, 110, 160] })).toBe(110);
  // Each move exceeds 25, a quarter page, yet even 300 turns just one.
  expect([-40, 40, 300].map((moved) => snapPage(100, 100 + moved, 100))).toEqual([0, 200, 200]);
  expect(snapPage(100, 120, 100)).toBe(100);
});
