/*
 * Checks which layout a number of items selects, and the arithmetic that places its cells.
 */
import { expect, test } from 'vitest';
import { LAYOUT_CONFIGS, layoutForCount, placeCells } from './layouts';

test('the number of items determines the initial layout', () => {
  expect([1, 2, 3, 4, 5, 6, 7, 12].map((count) => layoutForCount(count).id)).toEqual([
    'vertical-2',
    'vertical-2',
    'vertical-3',
    'grid-4',
    'top-2-bottom-3',
    'grid-6-2x3',
    'grid-9',
    'grid-9',
  ]);
});

// At scale 2 the border is 20 and the gap 8, leaving 200 × 400; a left cell is 100 × 200 less 8,
// starting at 20 + 4.
test('cells respect the borders, and the left column comes first', () => {
  const layout = LAYOUT_CONFIGS.find(({ id }) => id === 'left-2-right-1')!;
  expect(
    placeCells(layout, { width: 240, height: 440 }, { outerWidth: 10, innerWidth: 4 }, 2),
  ).toEqual([
    { x: 24, y: 24, width: 92, height: 192 },
    { x: 24, y: 224, width: 92, height: 192 },
    { x: 124, y: 24, width: 92, height: 392 },
  ]);
});
