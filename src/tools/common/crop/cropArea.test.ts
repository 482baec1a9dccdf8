import { describe, expect, test } from 'vitest';
import {
  applyCropRatioLock,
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
function ratio(id: string): CropRatio {
  const [width = 0, height = 0] =
    { free: [0, 0], original: [-1, -1] }[id] ?? id.split(':').map(Number);
  return { id, label: id, icon: 'custom', width, height };
}
const area = (x: number, y: number, width: number, height: number) => ({
  x: expect.closeTo(x, 4),
  y: expect.closeTo(y, 4),
  width: expect.closeTo(width, 4),
  height: expect.closeTo(height, 4),
});
const middle = { x: 0.25, y: 0.25, width: 0.5, height: 0.5 };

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
  expect(moveCropArea(middle, -500, 18, shown)).toEqual(area(0, 0.35, 0.5, 0.5));
  expect(moveCropArea(middle, 32, 500, shown)).toEqual(area(0.35, 0.5, 0.5, 0.5));
});

describe('resizing', () => {
  const shortest = { width: 60 / 320, height: 60 / 180 };
  test.each<[CropHandle, number, number, number[]]>([
    ['tl', 32, 18, [0.35, 0.35, 0.4, 0.4]],
    ['tl', 999, 999, [0.75 - shortest.width, 0.75 - shortest.height, ...Object.values(shortest)]],
    ['tc', 32, -999, [0.25, 0, 0.5, 0.75]],
    ['mr', 999, 18, [0.25, 0.25, 0.75, 0.5]],
    ['bl', -999, -999, [0, 0.25, 0.75, shortest.height]],
    ['br', 999, 999, [0.25, 0.25, 0.75, 0.75]],
  ])('moves the %s handle by %i, %i', (handle, dx, dy, [x = 0, y = 0, width = 0, height = 0]) => {
    expect(resizeCropArea(handle, middle, dx, dy, shown)).toEqual(area(x, y, width, height));
  });

  test('resizing stays inside a picture that is smaller than the minimum box', () => {
    const low = { width: 355, height: 44 };
    const start = { x: 0.1, y: 0.1, width: 0.8, height: 0.8 };
    expect(resizeCropArea('br', start, 5, 5, low).height).toBeCloseTo(0.9);
    expect(resizeCropArea('tl', start, 5, 5, low)).toMatchObject({ y: 0, height: 0.9 });
  });
});

test("a resized box keeps its ratio, even at the picture's edge", () => {
  const video = lying;
  const square = ratio('1:1');
  const pixels = ({ width, height }: { width: number; height: number }) =>
    (width * video.width) / (height * video.height);
  const wide = applyCropRatioLock({ x: 0.1, y: 0.05, width: 0.45, height: 0.5 }, square, video);
  expect(wide).toEqual(area(0.1, 0.05, 0.45, 0.8));
  const cut = applyCropRatioLock({ x: 0.1, y: 0.5, width: 0.8, height: 0.2 }, square, video);
  expect(cut).toMatchObject({ x: 0.1, y: 0.5, height: 0.5 });
  expect(pixels(cut)).toBeCloseTo(1);
  const own = applyCropRatioLock({ ...middle, width: 0.3 }, ratio('original'), video);
  expect(own).toEqual(area(0.25, 0.25, 0.3, 0.3));
  expect(applyCropRatioLock(middle, ratio('free'), video)).toBe(middle);
});
