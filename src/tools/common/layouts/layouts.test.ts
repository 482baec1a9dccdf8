import { expect, test } from 'vitest';
import { LAYOUT_CONFIGS, layoutForCount, placeCells } from './layouts';

test('a collage starts in the usual layout for its number of items', () => {
  expect([1, 2, 3, 4, 5, 6, 7, 12].map((count) => layoutForCount(count).id)).toEqual([
    ...['vertical-2', 'vertical-2', 'vertical-3', 'grid-4', 'top-2-bottom-3', 'grid-6-2x3'],
    ...['grid-9', 'grid-9'],
  ]);
});

test('cells keep the border and the gap, the left column first', () => {
  const layout = LAYOUT_CONFIGS.find(({ id }) => id === 'left-2-right-1')!;
  expect(
    placeCells(layout, { width: 240, height: 440 }, { outerWidth: 10, innerWidth: 4 }, 2),
  ).toEqual([
    { x: 24, y: 24, width: 92, height: 192 },
    { x: 24, y: 224, width: 92, height: 192 },
    { x: 124, y: 24, width: 92, height: 392 },
  ]);
});
