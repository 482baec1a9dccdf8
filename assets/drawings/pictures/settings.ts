/*
 * Draws a phone with a page of results in two arrangements, each in a selected and an unselected
 * tint, as four SVG texts. `grid` and `tabs` hand a tint and their own parts to `screen`, which
 * puts the frame and header before them and the bottom bar after them; later parts cover earlier
 * ones. All coordinates belong to the 150 by 303 picture. The frame is inset by 1.25, half of its
 * stroke, so the stroke ends at the picture's edge: 1.25 + 147.5 + 1.25 = 150.
 */
import { line, lines, path, play, wave } from './shapes';
import { at, blue, type Drawings, faint, mist, pale, sky, stone, svg, white } from './svg';

/**
 * Each value goes unchanged into a fill or stroke attribute, so a hex colour and a gradient
 * reference both work. `svg` finds the references in the finished markup and adds their
 * definitions.
 */
interface Tint {
  edge: string;
  field: string;
  screen: string;
  strong: string;
  text: string;
}
const selected: Tint = { edge: blue, field: mist, screen: pale, strong: sky, text: faint };
/**
 * Only `strong` is a gradient here, so the unselected pictures carry a single definition.
 */
const unselected: Tint = {
  edge: '#D5DAE3',
  field: '#DDE2EA',
  screen: '#F5F6F8',
  strong: stone,
  text: '#DDE2EA',
};

/**
 * Placed by its top left corner, unlike `box`, which lies around 0, 0. What stands on a part needs
 * its middle worked out: the panel at 12, 48 of 126 by 84 has it at 75, 90, where `grid` puts the
 * play sign.
 */
const part = (x: number, y: number, width: number, height: number, fill: string, radius = 7) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="${fill}"/>`;

/** A phone whose page shows the results of an extraction. */
const screen = (tint: Tint, ...results: string[]) =>
  svg(
    150,
    303,
    `<rect x="1.25" y="1.25" width="147.5" height="300.5" rx="18" fill="${tint.screen}" stroke="${tint.edge}" stroke-width="2.5"/>`,
    part(57, 10, 36, 5, tint.field, 2.5),
    at(14, 32, lines([54], 0, 6, tint.text)),
    ...results,
    part(12, 266, 126, 22, tint.strong, 11),
    at(61, 277, lines([28], 0, 4, white)),
  );

/** Everything on one page. */
const grid = (tint: Tint) =>
  screen(
    tint,
    part(12, 48, 126, 84, tint.strong),
    at(75, 90, play(24)),
    part(12, 140, 59, 56, tint.field),
    at(41.5, 168, path('M-17 12L-5-1l7 7 5-5L17 12z', white)),
    part(79, 140, 59, 56, tint.field),
    at(108.5, 168, wave([8, 20, 28, 14, 22], 7, 3.4)),
    part(12, 204, 126, 52, white),
    at(24, 218, lines([102, 102, 58], 12, 4, tint.text)),
  );

/** One kind at a time, chosen above. */
const tabs = (tint: Tint) =>
  screen(
    tint,
    part(12, 48, 38, 18, tint.strong, 9),
    at(23, 57, lines([16], 0, 3.4, white)),
    at(63, 57, lines([18], 0, 3.4, tint.text)),
    at(93, 57, lines([18], 0, 3.4, tint.text)),
    at(121, 57, lines([14], 0, 3.4, tint.text)),
    part(12, 76, 126, 180, tint.strong),
    at(75, 160, play(36)),
    at(24, 240, line('M0 0h102', white, 3.4, 'stroke-opacity=".45"') + line('M0 0h34', white, 3.4)),
  );

export const settings: Drawings = {
  source_layout_grid_selected: grid(selected),
  source_layout_grid_unselected: grid(unselected),
  source_layout_tabs_selected: tabs(selected),
  source_layout_tabs_unselected: tabs(unselected),
};
