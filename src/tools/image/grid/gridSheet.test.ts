/*
 * Checks the size of a collage sheet and which part of each picture it shows, using a square of
 * four cells without borders.
 */
import { expect, test } from 'vitest';
import { layoutForCount } from '@/tools/common/layouts/layouts';
import { gridSheet } from './gridSheet';

const options = {
  layout: layoutForCount(4),
  ratio: { width: 1, height: 1 },
  border: { outerWidth: 0, innerWidth: 0 },
};

// Each cell is half the sheet wide. A picture of 1000 × 600 keeps its pixels when its cell is 600
// high, hence 1200. The larger one would need 12,000, but 5000 × 5000 already makes 25 million.
test.each([
  ['the largest picture keeps its pixels', 1000, 1200],
  ['but no sheet has more than 25 million', 10_000, 5000],
])('%s', (_, width, side) => {
  const large = { cell: 3, size: { width, height: width * 0.6 }, slide: 1 };
  // With offset 0.5, the 3 × 1 picture shows its middle pixel, at x = 1. With offset 1, the large
  // one shows its right end, from 0.4 of its width.
  const sheet = gridSheet([{ cell: 0, size: { width: 3, height: 1 }, slide: 0.5 }, large], options);
  expect([sheet.width, sheet.height]).toEqual([side, side]);
  expect(sheet.layers.map(({ source, target }) => [source.x, source.width, target.x])).toEqual([
    [1, 1, 0],
    [width * 0.4, width * 0.6, side / 2],
  ]);
});
