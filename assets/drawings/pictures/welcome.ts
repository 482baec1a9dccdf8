/*
 * Composes the large pictures for login, launch and the `mine` table out of small drawings. What
 * follows the width and height in each `svg` call is painted in that order, so grounds and glows
 * come first, then shadows and the main drawing, and stars and dots after them. `everything` and
 * `rocket` are drawn around 0, 0, so that a picture can place and scale them as one. The login
 * banner and the launch picture share `everything`, so a change to it shows in both.
 */
import { dots, stars } from './grounds';
import { disc, glow, ground, line, lines, path, shade } from './shapes';
import { at, blue, type Drawings, faint, gold, mist, sky, svg, violet, white } from './svg';
import { film, logo, page, phone, photo, sound } from './things';
import { letters } from './words';

/** What the app works on, gathered around a phone. */
const everything =
  at(-84, -32, photo(), { size: 0.85, turn: -12 }) +
  at(88, -46, film(), { size: 0.8, turn: 10 }) +
  at(92, 38, sound(violet), { size: 0.66, turn: -7 }) +
  at(-88, 46, page(), { size: 0.85, turn: 8 }) +
  at(0, 0, phone(at(0, -4, logo(20)) + at(-9, 14, lines([18, 12], 6, 2.6, faint))), { size: 1.9 });

/**
 * `content` lies on top in the shield's own coordinates, about ±29 across and -34 to 36 down, and
 * so grows with it when the whole is scaled.
 */
const shield = (content: string) =>
  path(
    'M0-34l26 8.5a4 4 0 0 1 3 4V-2C29 16 18 28 0 36-18 28-29 16-29-2v-19.5a4 4 0 0 1 3-4z',
    sky,
  ) + content;

/**
 * The phone in `everything` is 78 × 1.9 = 148 high. Centred at 118 it ends near 192, just above
 * the shadow at 206, so moving one means moving the other.
 */
export const login: Drawings = {
  banner_default: svg(
    375,
    240,
    ground(375, 240, 'url(#dawn)'),
    at(187.5, 120, glow(330, 230)),
    at(187.5, 206, shade(150)),
    at(187.5, 118, everything),
    stars([52, 48, 18], [330, 128, 15], [46, 176, 13]),
    dots('#FFC53D', [128, 34, 4], [326, 186, 4]),
  ),
  agreement_modal_banner: svg(
    240,
    99,
    at(120, 50, glow(220, 99)),
    at(62, 54, page(), { size: 0.72, turn: -10, opacity: 0.4 }),
    at(178, 54, page(), { size: 0.72, turn: 10, opacity: 0.4 }),
    at(120, 88, shade(92)),
    at(120, 48, shield(line('M-11 1l7.5 8L12-8', white, 7)), { size: 1.1 }),
    stars([30, 28, 13], [212, 24, 15]),
    dots('#FFC53D', [84, 18, 2.6], [218, 66, 3]),
  ),
};

/**
 * The second ground covers 560 of the 812 in height, over the plain one. The name at 580 and the
 * line at 612 lie below it, on the plain colour.
 */
export const launch: Drawings = {
  default: svg(
    375,
    812,
    ground(375, 812, '#F7FBFF'),
    ground(375, 560, 'url(#dawn)'),
    `<circle cx="40" cy="90" r="150" fill="${white}" fill-opacity=".35"/>`,
    `<circle cx="350" cy="330" r="130" fill="${white}" fill-opacity=".4"/>`,
    at(187.5, 470, shade(190)),
    at(187.5, 350, everything, { size: 1.18 }),
    stars([66, 236, 22], [322, 352, 18], [52, 444, 15]),
    dots('#FFC53D', [120, 214, 5], [316, 452, 5]),
    letters('Tamble', 38, { x: 187.5, y: 580, weight: 900 }),
    letters('提取素材 · 转成文字 · 智能配音', 15, { x: 187.5, y: 612, color: '#5B7EBF' }),
  ),
};

/**
 * Fins, flame, hull and window are joined first and tilted by 32 degrees together, so they can be
 * drawn upright. The flame starts at y = 30, where the hull ends.
 */
const rocket = at(
  0,
  0,
  path('M-12 20c-5 2-8 8-8 16 6-1 10-2.5 13-5M12 20c5 2 8 8 8 16-6-1-10-2.5-13-5', '#9CCBFF') +
    path('M-6 30c0 8 3 13 6 18 3-5 6-10 6-18z', gold) +
    path(
      'M0-38c11 8 16 20 16 34 0 13-3 24-6 31a5 5 0 0 1-4.6 3h-10.8A5 5 0 0 1-10 27c-3-7-6-18-6-31 0-14 5-26 16-34z',
      sky,
    ) +
    at(0, -6, disc(8.5, white) + disc(5, blue, 'fill-opacity=".35"')),
  { turn: 32 },
);

/**
 * The clip path keeps the avatar's shoulders inside the round background: their ellipse would
 * reach down to 76 + 25 = 101, but the disc ends at 45 + 32 = 77. Its id is repeated in
 * `url(#round)`, so both have to change together.
 */
export const mine: Drawings = {
  avatar: svg(
    66,
    79,
    at(33, 45, disc(32, mist)),
    `<clipPath id="round"><path d="M0 0h66v45a32 32 0 0 1-65 0H0z"/></clipPath>`,
    `<g clip-path="url(#round)"><ellipse cx="33" cy="76" rx="26" ry="25" fill="${sky}"/></g>`,
    at(33, 29, disc(17.5, sky) + disc(17.5, white, 'fill-opacity=".18"')),
  ),
  update_title_image: svg(
    277,
    114,
    at(138.5, 57, glow(240, 114)),
    at(
      70,
      84,
      `<g fill="${white}"><circle r="13"/><circle cx="16" cy="4" r="10"/><circle cx="-15" cy="5" r="8"/></g>`,
      { opacity: 0.9 },
    ),
    at(
      212,
      86,
      `<g fill="${white}"><circle r="12"/><circle cx="15" cy="3" r="9"/><circle cx="-15" cy="3" r="10"/></g>`,
      { opacity: 0.9 },
    ),
    at(134, 58, rocket, { size: 1.18 }),
    line('M78 44l-10 6M92 74l-12 8M66 66l-8 5', '#9CCBFF', 3.4),
    stars([196, 26, 17], [228, 54, 12], [50, 30, 14]),
    dots('#FFC53D', [92, 22, 3], [236, 28, 3]),
  ),
};
