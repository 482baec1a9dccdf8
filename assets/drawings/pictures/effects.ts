// A tile for every transition: the old picture pale, the new one blue.
import { glyphs, ring, strokesOf } from './glyphs';
import { box, disc, line, path } from './shapes';
import { at, blue, type Drawings, grey, ink, mist, sky, svg, white } from './svg';

/**
 * The content is drawn around the centre, so it may run from -24 to 24 both ways. Whatever goes
 * further is cut off at the rounded corners, which the drawings below rely on.
 */
const tile = (ground: string, content: string) =>
  svg(
    48,
    48,
    '<clipPath id="tile"><rect width="48" height="48" rx="10"/></clipPath>',
    `<g clip-path="url(#tile)"><rect width="48" height="48" fill="${ground}"/>${at(24, 24, content)}</g>`,
  );

/**
 * Points to the right; other directions come from turning the whole drawing.
 */
const arrow = (color = white, width = 3) => line('M-6.5 0H6M1-5.5L6.5 0 1 5.5', color, width);

/** Upright strips from left to right, each as opaque as given. */
const strips = (color: string, opacities: number[]) =>
  opacities
    .map((opacity, i) => {
      // Six opacities give strips 8 wide, starting at -24. The extra 0.1 below lets neighbours
      // overlap, so no fine seam shows between them.
      const width = 48 / opacities.length;
      // An opacity of 0 draws nothing, which leaves the ground free.
      return opacity
        ? `<rect x="${i * width - 24}" y="-24" width="${width + 0.1}" height="48" fill="${color}" fill-opacity="${opacity}"/>`
        : '';
    })
    .join('');

/** The old picture goes at the left, the new one comes at the right; the ground shows between. */
const between = strips('#9CCBFF', [1, 0.5, 0, 0, 0, 0]) + strips(blue, [0, 0, 0, 0, 0.5, 1]);

/** What goes to the right, turned to each way by the degrees given. */
const turned = (content: string, ways: Record<string, number>): Drawings =>
  Object.fromEntries(
    Object.entries(ways).map(([name, turn]) => [name, tile(mist, at(0, 0, content, { turn }))]),
  );

const card = at(4, 0, box(29, 29, 7, sky));
/**
 * Drawn once, for the way to the right. `turned` makes the others, where 90 points down, as angles
 * run clockwise in SVG.
 */
const slide = `${line('M-19-8h5M-20 0h6M-19 8h5', blue, 2.6)}${card}${at(4, 0, arrow())}`;
/**
 * Two fading copies trail behind the card, the palest furthest back, so they must come before it.
 */
const smooth = `${at(-10, 0, box(23, 23, 6, blue, 'fill-opacity=".2"'))}${at(-4, 0, box(26, 26, 6.5, blue, 'fill-opacity=".35"'))}${at(6, 0, box(29, 29, 7, sky))}${at(6, 0, arrow())}`;
/**
 * The new picture covers the left part up to the white edge at x 1. The strip spans the whole
 * height, so it still reaches the border after a quarter turn.
 */
const wipe = `<rect x="-24" y="-24" width="25" height="48" fill="${sky}"/>${line('M1-24V24', white, 2.6)}${at(1, 0, disc(9, white) + at(0, 0, arrow(blue, 4), { size: 0.65 }))}`;
/**
 * A band across the whole width with arrows pointing away from it up and down; turned by 90
 * degrees it opens to the sides.
 */
const open = `<rect x="-24" y="-8" width="48" height="16" fill="${sky}"/>${line('M-5-12.5l5-5 5 5M-5 12.5l5 5 5-5', blue, 3)}`;

/** Spots of the new picture, thick where it comes in. */
const spots = Array.from({ length: 49 }, (_, i) => {
  // Seven columns and seven rows, 7 apart, with centres from -21 to 21.
  const column = i % 7;
  const row = Math.floor(i / 7);
  // Shrinks by 0.62 per column. The last term shifts it by up to 0.5 either way and depends on `i`
  // alone, so the spots look scattered yet come out the same on every run. Spot 0 gets 4.3 - 0.5 =
  // 3.8.
  const radius = 4.3 - column * 0.62 + (((i * 37) % 5) - 2) * 0.25;
  // Spots that are too small are dropped: in the last column spot 6 has 0.58 and stays, spot 13
  // has 0.33 and goes.
  return radius > 0.5
    ? path(ring(column * 7 - 21, row * 7 - 21, Math.round(radius * 10) / 10), blue)
    : '';
}).join('');

/**
 * Opacities of 16 squares, row by row, four to a row. The squares are 12 apart and 12.1 wide,
 * again to hide the seams.
 */
const mosaic = [
  0.9, 0.35, 0.65, 0.15, 0.5, 1, 0.25, 0.55, 0.2, 0.6, 0.85, 0.4, 0.75, 0.1, 0.45, 0.95,
]
  .map(
    (opacity, i) =>
      `<rect x="${(i % 4) * 12 - 24}" y="${Math.floor(i / 4) * 12 - 24}" width="12.1" height="12.1" fill="${blue}" fill-opacity="${opacity}"/>`,
  )
  .join('');

const corners = 'M-17-9.5V-17h7.5M17-9.5V-17H9.5M-17 9.5V17h7.5M17 9.5V17H9.5';

/**
 * The keys name the transitions, and the number in `turned` must fit the name: `erase_below` is
 * the wipe turned by 90. Both fades through a colour share `between` and differ in the ground that
 * shows in its empty middle. The wedge of `icon_radial` reaches out to 40 and relies on the tile
 * to cut it.
 */
const transitions: Drawings = {
  icon_none: tile('#EEF1F6', at(-15, -15, strokesOf(glyphs.none, grey, 1.9), { size: 1.25 })),
  icon_fade: tile(mist, strips(blue, [1, 0.8, 0.6, 0.4, 0.2, 0])),
  icon_fade_black: tile(ink, between),
  icon_fade_white: tile(white, between),
  ...turned(slide, {
    icon_slide_right: 0,
    icon_slide_down: 90,
    icon_slide_left: 180,
    icon_slide_up: -90,
  }),
  ...turned(smooth, { smooth_right_turn: 0, smooth_left_turn: 180 }),
  ...turned(wipe, {
    icon_wipe_right: 0,
    erase_below: 90,
    icon_wipe_left: 180,
    erase_above: -90,
  }),
  icon_circle_open: tile(mist, disc(19, blue, 'fill-opacity=".25"') + disc(13, sky)),
  icon_circle_close: tile(sky, disc(19, white, 'fill-opacity=".3"') + disc(13, '#EAF3FF')),
  circular_cropping: tile(ink, disc(17, sky)),
  icon_dissolve: tile(mist, spots),
  icon_pixelize: tile(mist, mosaic),
  icon_radial: tile(mist, path('M0 0V-40H40V40z', sky) + line('M0-30V0L30 30', white, 2.6)),
  icon_horz_open: tile(mist, open),
  icon_vert_open: tile(mist, at(0, 0, open, { turn: 90 })),
  enlarge: tile(mist, box(17, 17, 4, sky) + line(corners, blue, 3)),
  zoom: tile(
    mist,
    box(40, 40, 8, blue, 'fill-opacity=".2"') +
      box(29, 29, 6, blue, 'fill-opacity=".35"') +
      box(17, 17, 4, sky),
  ),
};

const letter = (opacity?: number) => at(0, 0, line('M-7-8.5H7M0-8.5V9', blue, 4.5), { opacity });
/**
 * At 0.62 the letter is about 8.7 wide, so three fit side by side at a distance of 14.5. Rising
 * opacities show a text appearing, falling ones a text going.
 */
const small = (x: number, opacity?: number) => at(x, 0, letter(opacity), { size: 0.62 });

/** How a text comes and goes. */
const texts: Drawings = {
  bounce: tile(mist, at(0, -5, letter(), { size: 0.9 }) + line('M-8 13.5h16M-4 18.5h8', blue, 2.6)),
  fly_into: tile(
    mist,
    at(8, 0, letter()) + line('M-18-7h8M-20 0h12M-18 7h8', blue, 2.6, 'stroke-opacity=".6"'),
  ),
  fly_out: tile(mist, at(-9, 0, letter()) + at(11, 0, arrow(blue))),
  gradually_appearing: tile(mist, small(-14.5, 0.2) + small(0, 0.5) + small(14.5)),
  gradually_out: tile(mist, small(-14.5) + small(0, 0.5) + small(14.5, 0.2)),
  typewriter: tile(mist, at(-7, 0, letter()) + line('M10-10.5v21', ink, 2.6)),
};

/**
 * Both records share one set of names; a text effect named like a transition would replace it.
 */
export const effects: Drawings = { ...transitions, ...texts };
