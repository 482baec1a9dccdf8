/*
 * Checks the size of spliced sheets and that their layers touch, for columns, rows and results
 * that must be scaled down.
 */
import { expect, test } from 'vitest';
import { spliceSheet } from './spliceSheet';

const many = (count: number, width: number, height: number) => Array(count).fill({ width, height });

// In the row, the first picture grows to 101 * 149 / 50 = 300.98, and with 33 + 33 this rounds to
// 367.
test.each([
  ['twenty screenshots', many(20, 1080, 2400), true, [750, 33333]],
  ['a row of unlike pictures', [...many(1, 101, 50), ...many(2, 33, 149)], false, [367, 149]],
  ['more than a JPEG can be long', many(20, 100, 9000), true, [36, 65000]],
])('joins %s without a gap', (_, pictures, isVertical, size) => {
  const { width, height, layers } = spliceSheet(pictures, isVertical);
  expect([width, height]).toEqual(size);
  const spans = layers.map(({ target: { x, y, ...rest } }) =>
    isVertical ? [y, y + rest.height] : [x, x + rest.width],
  );
  // Each layer must start exactly where the one before ends, and the last must end at the sheet's
  // edge.
  expect([...spans.map(([start]) => start), isVertical ? height : width]).toEqual([
    0,
    ...spans.map(([, end]) => end),
  ]);
});
