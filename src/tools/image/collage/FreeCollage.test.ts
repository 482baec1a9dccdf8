/*
 * Takes one collage through resizing, moving and a new ratio, with drags far larger than the
 * sheet, so that the limits decide the results.
 */
import { expect, test } from 'vitest';
import { CANVAS_RATIOS } from '@/tools/common/layouts/ratios';
import { FreeCollage } from './FreeCollage';

test('brings the touched picture to the front, keeps it proportional and inside the sheet, and resets for a new ratio', () => {
  const collage = new FreeCollage(() => [
    { width: 400, height: 200 },
    { width: 30, height: 90 },
  ]);
  const front = () => collage.placements.at(-1)!;
  collage.resize(collage.placements[0]!, -9, -9, 0.1);
  expect([front().picture, front().width, front().height]).toEqual([0, 0.1, 0.05]);
  // A picture that is reduced on the sheet keeps its pixels, so the sheet gets larger.
  expect(collage.sheet).toMatchObject({ width: 4000, height: 4000 });
  collage.move(front(), 9, 9);
  collage.resize(front(), 9, 9, 0.1);
  // At 400 / 0.1 = 4000 pixels per unit, the clamped position 0.9, 0.95 becomes 3600, 3800. No
  // room is left there, so the second resize changes nothing.
  expect(collage.sheet.layers[1]!.target).toEqual({ x: 3600, y: 3800, width: 400, height: 200 });
  collage.setRatio(CANVAS_RATIOS['4:3']);
  expect(front().picture).toBe(1);
});
