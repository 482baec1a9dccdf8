/*
 * Checks `rowsWithin` with ranges that begin before, within and beyond a list of rows of different
 * heights.
 */
import { expect, it } from 'vitest';
import { rowsWithin } from './rowsWithin';

it.each([
  ['the top', -500, 100, { first: 0, end: 2, before: 0, after: 340 }],
  ['the middle', 150, 250, { first: 1, end: 4, before: 60, after: 200 }],
  ['the end', 900, 1000, { first: 6, end: 6, before: 500, after: 0 }],
])('renders only the rows near %s', (_, from, to, expected) => {
  // They add up to 500, so from 900 on no row is left.
  const heights = [60, 100, 20, 120, 100, 100];
  expect(rowsWithin(heights.length, (index) => heights[index]!, from, to)).toEqual(expected);
});
