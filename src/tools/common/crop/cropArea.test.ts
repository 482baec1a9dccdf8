/*
 * Checks how crop areas are placed, moved and resized. Areas are fractions of the picture, while
 * drags are in points, so expected values come from dividing by the shown size. The last test
 * tries each handle on several pictures and ratios and checks rules instead of fixed results.
 */
import { describe, expect, test } from 'vitest';
import {
  CROP_HANDLES,
  type CropHandle,
  type CropRatio,
  moveCropArea,
  placeCropAreaForRatio,
  resizeCropArea,
} from './cropArea';

const lying = { width: 1920, height: 1080 };
const upright = { width: 1080, height: 1920 };
/** A landscape video on a stage 320 points wide. */
const shown = { width: 320, height: 180 };
/**
 * Builds a ratio from its id: "16:9" becomes width 16 and height 9, while `free` and `original`
 * get the special pairs 0, 0 and -1, -1.
 */
function ratio(id: string): CropRatio {
  const [width = 0, height = 0] =
    { free: [0, 0], original: [-1, -1] }[id] ?? id.split(':').map(Number);
  return { id, label: id, icon: 'custom', width, height };
}
/**
 * Matchers instead of numbers, so that `toEqual` accepts rounding errors below 0.00005.
 */
const area = (x: number, y: number, width: number, height: number) => ({
  x: expect.closeTo(x, 4),
  y: expect.closeTo(y, 4),
  width: expect.closeTo(width, 4),
  height: expect.closeTo(height, 4),
});
/**
 * On the shown picture, a box of 160 by 90 points, 80 from the left and 45 from the top.
 */
const middle = { x: 0.25, y: 0.25, width: 0.5, height: 0.5 };

// For 9:16 in 1920 by 1080, the height is 0.9 × 1080 = 972, so the width is 546.75, or 0.2848 of
// the picture, and centring leaves 0.3576 on the left.
test.each([
  ['free', lying, [0.1, 0.1, 0.8, 0.8]],
  ['original', lying, [0.05, 0.05, 0.9, 0.9]],
  ['9:16', lying, [0.3576, 0.05, 0.2848, 0.9]],
  ['16:9', upright, [0.05, 0.3576, 0.9, 0.2848]],
  ['1:1', { width: 500, height: 500 }, [0.05, 0.05, 0.9, 0.9]],
] as const)('a fresh box of ratio %s', (id, video, [x, y, width, height]) => {
  expect(placeCropAreaForRatio(video, ratio(id))).toEqual(area(x, y, width, height));
});

test("moving the box stops at the picture's edges", () => {
  // The axes are limited separately: x stops at 0, while y still moves by 18 / 180 = 0.1.
  expect(moveCropArea(middle, -500, 18, shown)).toEqual(area(0, 0.35, 0.5, 0.5));
  expect(moveCropArea(middle, 32, 500, shown)).toEqual(area(0.35, 0.5, 0.5, 0.5));
});

describe('resizing', () => {
  // The smallest box is 60 points on each side, here 0.1875 by 0.3333. Dragging `tl` far inwards
  // keeps the right edge at 0.75, so x ends at 0.5625.
  const shortest = { width: 60 / 320, height: 60 / 180 };
  test.each<[CropHandle, number, number, number[]]>([
    ['tl', 32, 18, [0.35, 0.35, 0.4, 0.4]],
    ['tl', 999, 999, [0.75 - shortest.width, 0.75 - shortest.height, ...Object.values(shortest)]],
    ['tc', 32, -999, [0.25, 0, 0.5, 0.75]],
    ['mr', 999, 18, [0.25, 0.25, 0.75, 0.5]],
    ['bl', -999, -999, [0, 0.25, 0.75, shortest.height]],
    ['br', 999, 999, [0.25, 0.25, 0.75, 0.75]],
  ])('moves the %s handle by %i, %i', (handle, dx, dy, [x = 0, y = 0, width = 0, height = 0]) => {
    expect(resizeCropArea(handle, middle, dx, dy, shown, ratio('free'))).toEqual(
      area(x, y, width, height),
    );
  });

  test('resizing stays inside a picture that is smaller than the minimum box', () => {
    const low = { width: 355, height: 44 };
    const start = { x: 0.1, y: 0.1, width: 0.8, height: 0.8 };
    // A height of 60 points cannot fit into 44, so the box takes all the room on the dragged side:
    // from 0.1 down to 1 here, and from 0.9 up to 0 for `tl`.
    expect(resizeCropArea('br', start, 5, 5, low, ratio('free')).height).toBeCloseTo(0.9);
    expect(resizeCropArea('tl', start, 5, 5, low, ratio('free'))).toMatchObject({
      y: 0,
      height: 0.9,
    });
  });
});

describe('resizing with a fixed ratio', () => {
  /** A square of 90 points, 80 from the left and 45 from the top. */
  const square = { x: 0.25, y: 0.25, width: 90 / 320, height: 0.5 };
  // Expected values are left, top and side in points. Moving `tl` by -20 and -12 follows the
  // larger movement: the side grows from 90 to 110, while the right edge stays at 170 and the
  // bottom at 135.
  test.each<[CropHandle, number, number, number[]]>([
    ['bc', 0, 20, [80, 45, 110]],
    ['tc', 5, -20, [80, 25, 110]],
    ['tl', -20, -12, [60, 25, 110]],
    ['tl', 0, -20, [60, 25, 110]],
    ['br', -10, -20, [80, 45, 70]],
    ['tr', 20, 20, [80, 45, 90]],
    ['ml', 999, 0, [110, 45, 60]],
    // The bottom of the picture is reached first, but there is room above.
    ['mr', 80, 0, [80, 10, 170]],
    ['bl', -999, 999, [35, 45, 135]],
  ])('moves the %s handle by %i, %i', (handle, dx, dy, [left = 0, top = 0, side = 0]) => {
    expect(resizeCropArea(handle, square, dx, dy, shown, ratio('1:1'))).toEqual(
      area(left / 320, top / 180, side / 320, side / 180),
    );
  });

  test.each(CROP_HANDLES)('%s leaves the opposite edges where they are', (handle) => {
    // The narrow and the low picture also cover boxes that start below 60 points: 16:9 in a width
    // of 101 starts at about 91 by 51.
    for (const picture of [shown, { width: 101, height: 180 }, { width: 355, height: 44 }]) {
      for (const id of ['original', '1:1', '9:16', '16:9']) {
        const start = placeCropAreaForRatio(picture, ratio(id))!;
        for (const [dx, dy] of [
          [9, 5],
          [-7, 12],
          [999, 999],
          [-999, -999],
        ] as const) {
          const end = resizeCropArea(handle, start, dx, dy, picture, ratio(id));
          const shape = (box: typeof end) => box.width / box.height;
          // Picks the edges opposite the handle: for `tl` the right and bottom ones. A handle in
          // the middle of an edge yields undefined for its other axis, so that axis is not
          // compared.
          const fixed = ({ x, y, width, height }: typeof end) =>
            [{ l: x + width, r: x }[handle[1]!], { t: y + height, b: y }[handle[0]!]].map((edge) =>
              edge?.toFixed(6),
            );
          expect(fixed(end)).toEqual(fixed(start));
          expect(shape(end)).toBeCloseTo(shape(start), 6);
          const edges = [end.x, end.y, 1 - end.x - end.width, 1 - end.y - end.height];
          // The smallest distance to the picture's four edges; it may fall below zero only by a
          // rounding error.
          expect(Math.min(...edges)).toBeGreaterThan(-1e-9);
        }
      }
    }
  });
});
