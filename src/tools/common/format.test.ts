/*
 * Checks the time formatters where rounding carries into the next minute.
 */
import { expect, test } from 'vitest';
import { formatPosition, formatSegmentLength } from './format';

// 65,250 ms at one decimal is 652.5 steps, rounded up to 653.
test.each([
  [formatPosition(1500, 1), '00:01.5'],
  [formatPosition(65_250, 1), '01:05.3'],
  [formatPosition(65_500, 2), '01:05.50'],
  [formatPosition(59_999, 2), '01:00.00'],
  [formatSegmentLength(9500), '9.5 秒'],
  [formatSegmentLength(59_999), '60.0 秒'],
  [formatSegmentLength(83_400), '1′23.4″'],
  [formatSegmentLength(119_990), '2′0.0″'],
])('%s', (found, expected) => expect(found).toBe(expected));
