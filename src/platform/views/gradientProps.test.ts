import { expect, it } from 'vitest';
import { linearGradient } from './gradientProps';

const colors = ['red', 'blue'];
it.each([
  [{ colors }, 'linear-gradient(180deg, red 0%, blue 100%)'],
  [{ colors, angle: 90 }, 'linear-gradient(90deg, red 0%, blue 100%)'],
  [{ colors: ['red'] }, 'linear-gradient(180deg, red 0%, red 0%)'],
  [
    { colors, locations: [0.5, 1], start: { x: 0, y: 0 }, end: { x: 0.5, y: 0 } },
    'linear-gradient(90deg, red 25%, blue 50%)',
  ],
  // On a box that is twice as wide as high, the diagonal is less steep than 135 degrees.
  [
    { colors, start: { x: 0, y: 0 }, end: { x: 1, y: 1 } },
    'linear-gradient(116.57deg, red 0%, blue 100%)',
  ],
])('converts %j to CSS', (line, css) => {
  expect(linearGradient(line, { width: 200, height: 100 })).toBe(css);
});
