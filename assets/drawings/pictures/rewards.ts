/*
 * Draws the parts of the reward window: the large sheet in its red pocket, the titles for high and
 * normal wins, tags, dividers, an arrow and a ticket. Small functions take the words, the colour
 * or the kind of win, so that variants keep the same outline. Within each picture light and loose
 * paper come first, then the prize, then bands and words on top.
 */
import { flakes, packet, rays, ticket } from './prizes';
import { box, line, path } from './shapes';
import { at, blue, type Drawings, gold, orange, red, svg, white } from './svg';
import { coin } from './things';
import { letters } from './words';

/**
 * All strips lie around the heap of coins or beside the sheet, so the words and the free area of
 * the sheet stay clear.
 */
const confetti: [x: number, y: number, turn: number, fill: string][] = [
  [62, 62, 30, blue],
  [92, 30, -40, '#FFC53D'],
  [290, 34, 35, blue],
  [318, 72, -25, '#FF5621'],
  [46, 100, -60, '#FF8A3D'],
  [334, 112, 60, '#FFC53D'],
];

/** A sheet that comes out of a red pocket; what was won stands on the sheet. */
const award = svg(
  375,
  402,
  at(187.5, 92, rays(92)),
  flakes(...confetti),
  at(187.5, 253, box(315, 254, 30, red)),
  at(187.5, 230, box(287, 232, 22, white)),
  at(187.5, 230, box(287, 232, 22, gold, 'fill-opacity=".1"')),
  path(
    'M30 324c44 17 100 26 157.5 26S301 341 345 324v26a30 30 0 0 1-30 30H60a30 30 0 0 1-30-30z',
    orange,
  ),
  path(
    'M30 332c44 17 100 26 157.5 26S301 349 345 332v18a30 30 0 0 1-30 30H60a30 30 0 0 1-30-30z',
    red,
  ),
  at(130, 92, coin(25), { turn: -14 }),
  at(245, 92, coin(25), { turn: 14 }),
  at(187.5, 74, coin(43)),
  letters('恭喜获得', 26, { x: 187.5, y: 172, color: '#FF3F3F', weight: 900 }),
);

/**
 * The darker tails come first and reach from 122 in to 92, while the band ends at 106. The 14
 * points that overlap are hidden by the band, which makes the tails seem to come from behind it.
 */
const ribbon = (text: string, fill: string, shadow: string) =>
  `${path('M-122-8h30v38h-30l10-19zM122-8H92v38h30l-10-19z', shadow)}${at(0, 0, box(212, 42, 9, fill))}${letters(text, 20, { y: 7.2, color: white, weight: 900 })}`;

/**
 * A high win gets stronger light, loose paper and a larger packet, on a canvas of the same size,
 * so both titles fit the same place. The coins come before the packet and peep out from behind it.
 * The ribbon is last and covers the foot of the packet: at 1.45 the packet ends near 95, and the
 * band starts at 89.
 */
const title = (isHigh: boolean) =>
  svg(
    263,
    148,
    at(131.5, 58, rays(58, isHigh ? 0.9 : 0.5)),
    isHigh
      ? flakes(
          [40, 40, 30, blue],
          [70, 16, -40, '#FF5621'],
          [196, 18, 35, blue],
          [226, 46, -25, '#FFC53D'],
        )
      : '',
    at(88, 62, coin(15)),
    at(175, 62, coin(15)),
    at(131.5, 50, packet(), { size: isHigh ? 1.45 : 1.25 }),
    at(
      131.5,
      110,
      isHigh
        ? ribbon('恭喜获得高倍红包', red, '#D9431A')
        : ribbon('恭喜获得普通红包', orange, '#D96F2B'),
    ),
  );

/**
 * The bubble itself ends at 25 and only its tail goes lower. The baseline is therefore set for the
 * height of the bubble, not for the 31 of the whole picture.
 */
const tag = (text: string, fill: string) =>
  svg(
    64,
    31,
    path(
      'M13 1h38a12 12 0 0 1 0 24H20l-7.5 5a1.5 1.5 0 0 1-2.3-1.5L11 24.8A12 12 0 0 1 13 1z',
      fill,
      `stroke="${white}" stroke-width="1.5"`,
    ),
    letters(text, 13, { x: 32, y: 17.7, color: white, weight: 900 }),
  );

/**
 * The line runs from 2 to 74, which leaves the same margin at both ends.
 */
const divider = (color: string) =>
  svg(76, 4, line('M2 2h72', color, 1.6, 'stroke-dasharray="4 4.5"'));

/**
 * In bg the front of the pocket is painted twice, orange first and then red 8 points lower, so
 * that an orange edge remains along its top. high_bg gets its gold border in a similar way: the
 * pale sheet is inset by 5 on each side of the gold one, 314 - 10 = 304 wide and 296 - 10 = 286
 * high.
 */
export const rewardModal: Drawings = {
  bg: award,
  high_bg: svg(
    314,
    296,
    `<rect width="314" height="296" rx="26" fill="${gold}"/>`,
    `<rect x="5" y="5" width="304" height="286" rx="22" fill="#FFFBF2"/>`,
  ),
  high_title_high: title(true),
  high_title_normal: title(false),
  divider_gray: divider('#B5C1C8'),
  divider_red: divider('#FF8A75'),
  tag_get: tag('已获得', red),
  tag_lack: tag('未获得', '#9AA5B5'),
  arrow_2: svg(
    38,
    18,
    path(
      'M3 6.5h19V3.3a1.5 1.5 0 0 1 2.4-1.2l10.2 5.7a1.5 1.5 0 0 1 0 2.4l-10.2 5.7a1.5 1.5 0 0 1-2.4-1.2v-3.2H3a2.5 2.5 0 0 1 0-5z',
      red,
      `stroke="${white}" stroke-width="1.5"`,
    ),
  ),
  ticket: svg(48, 48, at(24, 24, ticket(), { size: 0.74, turn: -12 })),
};
