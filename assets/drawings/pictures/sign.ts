/*
 * Draws the daily check-in pictures: grounds, titles, coins, day labels and tags. The larger ones
 * are built once as constants when the module loads, and the record at the end gives each its file
 * name. The `sign` helper is imported as `mark` because the exported record takes the name `sign`.
 * Within a picture the order of the parts is the order of painting, so grounds come first.
 */
import { gift, rays } from './prizes';
import { box, disc, ground, path, sparkle } from './shapes';
import { at, blue, type Drawings, gold, green, mist, pale, red, sky, svg, white } from './svg';
import { coin, sign as mark } from './things';
import { headline, letters, title } from './words';

/** A sheet of a calendar; the month stands on its white part. */
const calendar = svg(
  394,
  323,
  `<rect x="10" y="16" width="374" height="300" rx="24" fill="${sky}"/>`,
  `<g fill="${white}" fill-opacity=".2"><circle cx="330" cy="30" r="16"/><circle cx="66" cy="36" r="10"/></g>`,
  `<rect x="16" y="44" width="362" height="266" rx="19" fill="${white}"/>`,
  ...[84, 150, 244, 310].map((x) =>
    at(
      x,
      26,
      `${disc(6, '#1A6FD9')}${at(0, -9, box(7, 26, 3.5, white))}${at(0, -9, box(7, 26, 3.5, mist))}`,
    ),
  ),
);

/** Hills, seen faintly. */
const hills = svg(
  440,
  108,
  path('M0 70C50 20 96 20 150 58s104 34 152-8 96-40 138 6v52H0z', sky),
  path('M0 92c60-34 120-34 180-10s150 20 260-20v46H0z', blue),
);

/**
 * `words` is markup rather than plain text: `days` and `days_max` put a `tspan` in it to give one
 * piece its own size and colour. The x of 80 is the middle of the picture.
 */
const milestone = (words: string) =>
  svg(160, 30, letters(words, 16, { x: 80, y: 22, weight: 900 }));
/**
 * The count is set at 23 against 16 for the words around it. The picture stays 160 by 30 for one
 * digit as for two, so the labels can take each other's place.
 */
const days = (count: number) =>
  milestone(`累计签到 <tspan font-size="23" fill="#FF5621">${count}</tspan> 天`);

/** The amount stands on the coin, a little towards the lower right of the picture. */
const money = svg(
  90,
  90,
  at(46.3, 46.3, rays(45, 0.9)),
  at(46.3, 46.3, `${disc(38, gold)}${disc(33, '#FFEDB8')}`),
  at(14, 16, sparkle(17, '#FFB23D')),
  at(79, 76, sparkle(12, '#FFB23D')),
);

/**
 * The keys become file names, so renaming one makes a new file and leaves the old one on disk. In
 * `received_tag` the ribbon's lower edge rises to y 43 in the middle while its tails reach about
 * 52, so the mark and the word have to stay above the notch. `day_15_signin_bg` draws its gift and
 * coin at 0.35 opacity to keep them behind whatever is laid over the card.
 */
export const sign: Drawings = {
  sign_in_card_bg: calendar,
  daily_signin_decorator: hills,
  daily_signin_title: headline('每日签到', 145, 44, 24),
  signin_title: svg(152, 32, title('签到领积分', { x: 2, baseline: 24, size: 23 })),
  accumulated_signin_title: svg(134, 32, title('累计签到礼', { x: 2, baseline: 24, size: 21 })),
  coin_icon: svg(32, 32, at(16, 16, coin(14.5))),
  signed_icon: svg(20, 20, at(10, 10, `${disc(9.2, gold)}${mark('check', 9.5, white, 2.5)}`)),
  day_15_signin_bg: svg(
    270,
    360,
    ground(270, 360, pale, 16),
    at(236, 40, gift(), { size: 0.62, turn: 10, opacity: 0.35 }),
    at(34, 42, coin(13), { opacity: 0.35 }),
  ),
  days_5: days(5),
  days_10: days(10),
  days_15: days(15),
  days_20: days(20),
  days_25: days(25),
  days_max: milestone('<tspan fill="#FF5621" font-size="20">整月</tspan> 每天都签到'),
  receivable_tag: svg(
    48,
    17,
    path('M8.5 0h31a8.5 8.5 0 0 1 0 17H2a2 2 0 0 1-2-2V8.5A8.5 8.5 0 0 1 8.5 0z', red),
    letters('可领取', 10.5, { x: 24.5, y: 12.3, color: white, weight: 900 }),
  ),
  received_tag: svg(
    47,
    54,
    path('M4 0h39v50.5a2 2 0 0 1-3 1.7L23.5 43 7 52.2a2 2 0 0 1-3-1.7z', green),
    at(23.5, 12.5, mark('check', 12, white, 2.3)),
    letters('已领取', 11, { x: 23.5, y: 33.5, color: white, weight: 900 }),
  ),
  money_bg: money,
};
