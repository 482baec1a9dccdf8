/*
 * Checks that the delete button leaves the middle of an area free for a finger, with areas at the
 * edges of the parent and sides just below and at the limit of 80.
 */
import { cleanup, render } from '@testing-library/react';
import { afterEach, expect, it } from 'vitest';
import { SelectionRect } from './SelectionRect';

afterEach(cleanup);

it.each([
  [130, 60, 20],
  [0, 0, 20],
  [280, 0, 20],
  [220, 0, 79],
  [220, 0, 80],
  [130, 60, 80],
])('an area at %i, %i with a side of %i can be dragged by its middle', (x, y, side) => {
  const rect = { id: '1', x, y, width: side, height: side };
  const { getByRole } = render(<SelectionRect rect={rect} parentWidth={300} onDelete={() => {}} />);
  const { left, top } = getByRole('button').style;
  // Distance from the middle of the area to the middle of the button, whose half width is 12. The
  // tightest case is 220, 0, 80: the parent's edge holds `left` at 276, so `dx` is 276 + 12 - 220
  // - 40 = 28, just above the required 27.
  const [dx, dy] = [parseFloat(left) + 12 - x - side / 2, parseFloat(top) + 12 - y - side / 2];
  // The button with its surroundings, and the width of a fingertip.
  expect(Math.max(Math.abs(dx), Math.abs(dy))).toBeGreaterThan(12 + 8 + 7);
});
