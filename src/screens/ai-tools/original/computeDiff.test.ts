/*
 * Checks the runs of computeDiff in a short notation of sign and text, and its limit for long
 * texts.
 */
import { expect, it } from 'vitest';
import { computeDiff } from './computeDiff';

const signs = { equal: '=', insert: '+', delete: '-' };

it.each([
  ['abc', 'abd', '=ab -c +d'],
  ['ab', 'ba', '-a =b +a'],
  ['abcd', 'acbd', '=a -b =c +b =d'],
  ['a', 'aa', '+a =a'],
  ['', 'ab', '+ab'],
  ['ab', '', '-ab'],
  ['', '', ''],
  ['好😀', '好😁', '=好 -😀 +😁'],
])('compares "%s" with "%s"', (source, rewritten, expected) => {
  const runs = computeDiff(source, rewritten).map(({ type, text }) => signs[type] + text);
  expect(runs.join(' ')).toBe(expected);
});

// Here 6,001 by 6,001 cells exceed the limit. With the difference at the start, skipping the
// common end leaves a single cell.
it('does not compare texts that are too long, not counting their common end', () => {
  const long = '长'.repeat(6000);
  expect(computeDiff(`${long}甲`, `${long}乙`)).toEqual([{ type: 'equal', text: `${long}乙` }]);
  expect(computeDiff(`甲${long}`, `乙${long}`)).toHaveLength(3);
});
