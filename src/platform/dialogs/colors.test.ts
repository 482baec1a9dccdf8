/*
 * Checks that pure hues, a grey, white and black convert exactly from hex to HSL and back.
 */
import { expect, it } from 'vitest';
import { toHex, toHsl } from './colors.web';

it.each([
  ['#FF0000', [0, 100, 50]],
  ['#00FFFF', [180, 100, 50]],
  ['#FF00FF', [300, 100, 50]],
  ['#808080', [0, 0, 50]],
  ['#FFFFFF', [0, 0, 100]],
  ['#000000', [0, 0, 0]],
] as const)('converts %s in both directions', (hex, hsl) => {
  expect(toHsl(hex)).toEqual(hsl);
  expect(toHex([...hsl])).toBe(hex);
});
