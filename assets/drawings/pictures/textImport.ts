/*
 * Draws the icons of the import sources and the pictures that explain the steps. `tile` and
 * `guide` each lay a fixed ground and add content, but in different coordinates: a tile's content
 * lies around 0, 0, a guide's is placed in the whole 335 by 134 picture. The arrow and the share
 * card are shared by both first steps, so these stay alike when one of the pieces changes. The two
 * records are joined at the end into a single group.
 */
import { stars } from './grounds';
import { box, disc, ground, line, path, wave } from './shapes';
import {
  at,
  blue,
  type Drawings,
  faint,
  green,
  orange,
  pale,
  sky,
  stone,
  svg,
  violet,
  white,
} from './svg';
import { badge, bubble, computer, film, logo, phone } from './things';
import { letters } from './words';

/**
 * Content is moved to the middle at 20, 20, so it has to stay within 20 units of 0, 0 on each side
 * or it is cut off.
 */
const tile = (fill: string, content: string) =>
  svg(40, 40, ground(40, 40, fill, 11), at(20, 20, content));

/**
 * In `icon_beiwanglu` six bars at a step of 4.4 stand from -11 to 11, since the middle of the row
 * is index 2.5. `icon_more_input` is no tile: it has no ground and its path is drawn from the top
 * left corner of a 24 by 24 picture.
 */
const sources: Drawings = {
  icon_xiangce: tile(
    violet,
    `${box(24, 20, 4.5, white)}${at(-5, -3, disc(2.4, violet))}${path('M-12 5.5l6.5-5.5a2 2 0 0 1 2.6 0L0 2.5 3.5-.8a2 2 0 0 1 2.7 0L12 4.5v1a4.5 4.5 0 0 1-4.5 4.5h-15A4.5 4.5 0 0 1-12 5.5z', violet, 'fill-opacity=".55"')}`,
  ),
  icon_wenjian: tile(
    sky,
    path(
      'M-12-6a3.5 3.5 0 0 1 3.5-3.5h4.7a3 3 0 0 1 2.3 1.1l.8 1a3 3 0 0 0 2.3 1.1h6.9A3.5 3.5 0 0 1 12-2.8V6a3.5 3.5 0 0 1-3.5 3.5h-17A3.5 3.5 0 0 1-12 6z',
      white,
    ),
  ),
  icon_wifi: tile(
    green,
    line('M-11.5-3.5a16.5 16.5 0 0 1 23 0M-6.7 2a9.6 9.6 0 0 1 13.4 0', white, 3) +
      at(0, 7.5, disc(2.4, white)),
  ),
  icon_beiwanglu: tile(orange, wave([5, 13, 21, 11, 17, 6], 4.4, 2.6)),
  icon_weixin: tile(
    green,
    at(-4, -4, bubble(white), { size: 0.3 }) + at(5, 5, bubble('#D5F8E8'), { size: 0.27 }),
  ),
  icon_more_input: svg(
    24,
    24,
    line(
      'M5.5 4h3A1.5 1.5 0 0 1 10 5.5v3A1.5 1.5 0 0 1 8.5 10h-3A1.5 1.5 0 0 1 4 8.5v-3A1.5 1.5 0 0 1 5.5 4zM15.5 4h3A1.5 1.5 0 0 1 20 5.5v3a1.5 1.5 0 0 1-1.5 1.5h-3A1.5 1.5 0 0 1 14 8.5v-3A1.5 1.5 0 0 1 15.5 4zM5.5 14h3a1.5 1.5 0 0 1 1.5 1.5v3A1.5 1.5 0 0 1 8.5 20h-3A1.5 1.5 0 0 1 4 18.5v-3A1.5 1.5 0 0 1 5.5 14zM17 13.5v7M13.5 17h7',
      blue,
      1.7,
    ),
  ),
};

/**
 * An outline only, closed and stroked, so the disc beneath shows through the arrow.
 */
const share = line('M-3-7L5 0l-8 7V3c-5 0-8 1.5-10 5 0-6.5 4-10.5 10-11z', white, 2.6);
/**
 * Fixed at y 67, half the height of a guide. The arrow runs from x - 14 to x + 13, so `next(160)`
 * fills 146 to 173 between the phone and the share card.
 */
const next = (x: number) => at(x, 67, line('M-14 0h26M6-7l7 7-7 7', '#6BB6FF', 3.6));
const guide = (...content: string[]) => svg(335, 134, ground(335, 134, pale, 12), ...content);
/**
 * The box spans x 194 to 286 and y 29 to 105. The text is finished markup, so both guides that use
 * it get the very same card.
 */
const shareCard = at(
  240,
  67,
  `${box(92, 76, 14, white)}${at(0, -9, `${disc(19, sky)}${at(3, 0, share, { size: 0.95 })}`)}${letters('分享', 13, { y: 28, weight: 900 })}`,
);

/**
 * Both first steps keep the phone at 92, the arrow at 160 and the card at 240; only the phone's
 * page differs. `guide_step2` shows a row of four places about 57 apart, at -86, -29, 28.5 and 86.
 * The list leaves out 28.5 because the logo with its blue frame stands there, drawn separately and
 * larger, 50 against 40.
 */
const guides: Drawings = {
  guide_voice_step1: guide(
    at(
      92,
      67,
      phone(
        at(0, -8, wave([6, 16, 24, 12, 18, 8], 4.6, 2.6, blue)) + at(0, 22, disc(6, '#FF5621')),
      ),
      { size: 1.35 },
    ),
    next(160),
    shareCard,
    stars([42, 34, 14], [306, 28, 14]),
  ),
  guide_wx_step1: guide(
    at(
      92,
      67,
      phone(
        at(-4, -17, box(20, 10, 4, faint)) +
          at(3, -2, box(22, 12, 4, green)) +
          at(-3, 14, box(22, 12, 4, faint)),
      ),
      { size: 1.35 },
    ),
    next(160),
    shareCard,
    stars([42, 34, 14], [306, 28, 14]),
  ),
  guide_step2: guide(
    at(
      167.5,
      67,
      box(250, 92, 16, white) +
        [-86, -29, 86]
          .map(
            (x) =>
              at(x, -8, box(40, 40, 10, stone, 'fill-opacity=".45"')) +
              at(x, 27, box(28, 6, 3, '#E3E8F0')),
          )
          .join('') +
        at(28.5, -8, box(50, 50, 14, 'none', `stroke="${blue}" stroke-width="2"`)) +
        at(28.5, -8, logo(40)) +
        letters('Tamble', 12, { x: 28.5, y: 32, color: blue, weight: 900 }),
    ),
  ),
  guide_wifi: guide(
    at(82, 67, phone(badge('down', sky, 10)), { size: 1.2 }),
    at(
      160,
      72,
      line('M-22-9a32 32 0 0 1 44 0M-13 1a18.5 18.5 0 0 1 26 0', '#6BB6FF', 5.5) +
        at(0, 11.5, disc(4.4, blue)),
    ),
    at(250, 64, computer(at(0, 0, film(), { size: 0.5 }))),
    stars([34, 32, 14], [310, 24, 13]),
  ),
};

export const textImport: Drawings = { ...sources, ...guides };
