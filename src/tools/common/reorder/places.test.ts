/*
 * Checks the index arithmetic of a drag: where a tile would land, and how the others make room for
 * it.
 */
import { expect, test } from 'vitest';
import { dropTarget, moveItem, shiftedPlace, shiftedSlot } from './places';

const row = { pitch: { x: 78, y: 90 } };
const grid = { pitch: { x: 100, y: 120 }, columns: 3 };
const linear = { ...grid, linear: true };

// Columns: name, slots, start index, travel in x and y, expected index among 7 tiles. `Math.round`
// rounds halves up, so 39 / 78 gives 1, but -39 / 78 gives 0.
test.each([
  ['half a pitch to the right moves', row, 1, 39, 0, 2],
  ['half a pitch to the left does not', row, 1, -39, 0, 1],
  ['a row ignores vertical travel', row, 1, -40, 500, 0],
  ['a row ends at its last tile', row, 0, 1000, 0, 6],
  ['a grid ends at its side', grid, 1, 900, 60, 5],
  ['above a grid is its first row', grid, 4, 0, -900, 1],
  ['an empty slot is the last tile', grid, 0, 200, 240, 6],
  ['a linear grid goes on past its side', linear, 2, 160, 0, 4],
])('%s', (_, slots, from, x, y, target) =>
  expect(dropTarget(from, { x, y }, 7, slots)).toBe(target),
);

test('during a drag, the tiles show the order after the drop', () => {
  const tiles = [0, 1, 2, 3, 4];
  for (const from of tiles) {
    for (const to of tiles) {
      const dropped = moveItem(tiles, from, to);
      expect(tiles.map((tile) => dropped[shiftedPlace(tile, { from, to })])).toEqual(tiles);
    }
  }
});

// Tile 3 takes place 2. The grid shows it at the end of row 0; the linear grid keeps its row and
// shifts it by one pitch, to x = -100.
test('the first tile of a row moves to the row above, or sideways in a linear grid', () => {
  expect(shiftedSlot(3, { from: 1, to: 4 }, grid)).toEqual({ x: 200, y: 0 });
  expect(shiftedSlot(3, { from: 1, to: 4 }, linear)).toEqual({ x: -100, y: 120 });
});
