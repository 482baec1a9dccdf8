/*
 * Checks that HSL conversion returns the presets unchanged and that replacing the lightness gives
 * the expected shade.
 */
import { expect, test } from 'vitest';
import { hexToHsl, hslToHex } from './hsl';
import { PRESET_COLORS } from './presetColors';

test('converting a preset colour to HSL and back does not change it', () => {
  const again = PRESET_COLORS.map(hexToHsl).map(({ h, s, l }) => hslToHex(h, s, l));
  expect(again).toEqual(PRESET_COLORS);
});

// Input may lack "#" or be in lower case; output has "#" and capitals. The short form "#F00"
// yields a grey.
test.each([
  ['#FF0000', 5, '#190000'],
  ['ff0000', 95, '#FFE5E5'],
  ['#2388FF', 5, '#000C19'],
  ['#2388FF', 50, '#0075FF'],
  ['#FFFFFF', 50, '#808080'],
  ['#F00', 25, '#404040'],
])('%s with lightness %i becomes %s', (color, lightness, shade) => {
  const { h, s } = hexToHsl(color);
  expect(hslToHex(h, s, lightness)).toBe(shade);
});
