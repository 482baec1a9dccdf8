/*
 * Draws the choices for a cover made of several pieces: the grids into which it can be cut and the
 * looks of the number on a piece. Both end in one record of names and SVG texts on a canvas of 48
 * by 48. The names are built from the keys of `grids` and the order of `styles`, so changing
 * either one changes the names.
 */
import { box, disc, path } from './shapes';
import {
  at,
  blue,
  type Drawings,
  gold,
  ink,
  mist,
  orange,
  red,
  sky,
  svg,
  violet,
  white,
} from './svg';
import { letters } from './words';

/** Columns and rows of each count. */
const grids: Record<number, [columns: number, rows: number]> = {
  2: [2, 1],
  3: [3, 1],
  4: [2, 2],
  6: [3, 2],
  9: [3, 3],
  12: [3, 4],
};

/**
 * Leaves a margin of 4 on the canvas of 48.
 */
const side = 40;
const gap = 2.4;

function grid([columns, rows]: [number, number], fill: string) {
  // What the gaps leave is shared out: three columns give (40 - 4.8) / 3, about 11.7 each.
  const width = (side - gap * (columns - 1)) / columns;
  const height = (side - gap * (rows - 1)) / rows;
  const cells = Array.from({ length: columns * rows }, (_, i) => {
    // `x` and `y` are the centre of a cell, hence the half width and height; `i` counts row by
    // row.
    const x = 4 + width / 2 + (i % columns) * (width + gap);
    const y = 4 + height / 2 + Math.floor(i / columns) * (height + gap);
    return at(x, y, box(width, height, 2.6, fill));
  });
  return svg(48, 48, cells.join(''));
}

/**
 * Two pictures per count, the one ending in `_1` in blue.
 */
const counts: Drawings = Object.fromEntries(
  Object.entries(grids).flatMap(([count, cells]) => [
    [`grid_${count}`, grid(cells, '#C5CEDB')],
    [`grid_${count}_1`, grid(cells, sky)],
  ]),
);

/**
 * The baseline lies 0.36 of the size below the centre, which makes the digit look centred: 8.64
 * for size 24.
 */
const digit = (text = '1', size = 24, color = white, more = '') =>
  letters(text, size, { y: size * 0.36, color, weight: 900, more });

/**
 * The stroke is painted before the fill, so it doesn't eat into the digit.
 */
const outline = (color: string) =>
  `stroke="${color}" stroke-width="5" stroke-linejoin="round" paint-order="stroke"`;

/** How the number of a piece can look. */
const styles = [
  digit('1', 34, ink),
  digit('1', 34, white, outline(ink)),
  digit('1', 34, white, outline(blue)),
  disc(19, sky) + digit(),
  disc(18, white, `stroke="${blue}" stroke-width="2.6"`) + digit('1', 24, blue),
  box(38, 38, 10, ink, 'fill-opacity=".6"') + digit(),
  box(38, 38, 10, red) + digit(),
  box(42, 27, 13.5, violet) + digit('01', 19),
  path('M-15-20h30v34a2 2 0 0 1-3 1.7L0 9-12 15.7a2 2 0 0 1-3-1.7z', orange) +
    at(0, -5, digit('1', 21)),
  disc(19, gold) +
    disc(15, 'none', `stroke="${white}" stroke-opacity=".7" stroke-width="1.5"`) +
    digit('1', 22),
  box(46, 24, 6, mist) + digit('NO.1', 15, blue),
];

/**
 * The place in `styles` makes the number, from `number_style_01` on. Add new looks at the end, or
 * the later ones change their names.
 */
export const imageThreeCoverChoices: Drawings = {
  ...counts,
  ...Object.fromEntries(
    styles.map((style, i) => [
      `number_style_${`${i + 1}`.padStart(2, '0')}`,
      svg(48, 48, at(24, 24, style)),
    ]),
  ),
};
