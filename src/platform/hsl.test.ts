/*
 * Checks the colour conversion in both directions, then with a replaced lightness, and at the
 * upper end of the hue.
 */
import { expect, test } from 'vitest';
import { hexToHsl, hslToHex } from './hsl';

test.each([
  ['#FF0000', [0, 100, 50]],
  ['#00FFFF', [180, 100, 50]],
  ['#FF00FF', [300, 100, 50]],
  ['#808080', [0, 0, 50]],
  ['#FFFFFF', [0, 0, 100]],
  ['#000000', [0, 0, 0]],
  ['#2388FF', [212, 100, 57]],
  ['#F5A623', [37, 91, 55]],
])('converts %s in both directions', (hex, rounded) => {
  const color = hexToHsl(hex);
  // Rounds only for this comparison; the next one needs the exact values.
  expect(Object.values(color).map(Math.round)).toEqual(rounded);
  expect(hslToHex(color)).toBe(hex);
});

test.each([
  ['#FF0000', 5, '#190000'],
  ['ff0000', 95, '#FFE5E5'],
  ['#2388FF', 5, '#000C19'],
  ['#2388FF', 50, '#0075FF'],
  ['#FFFFFF', 50, '#808080'],
  ['#F00', 25, '#404040'],
])('%s with lightness %i becomes %s', (color, lightness, shade) => {
  // '#F00' lacks six digits, so it is read as black without saturation: 25 % of 255 is 63.75,
  // hence 40 in hexadecimal.
  expect(hslToHex({ ...hexToHsl(color), l: lightness })).toBe(shade);
});

test('both ends of the hue are red', () => {
  expect(hslToHex({ h: 360, s: 100, l: 50 })).toBe('#FF0000');
});
