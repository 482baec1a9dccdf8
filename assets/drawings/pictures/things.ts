// What comes back in many pictures, drawn once, each around 0, 0 and about 60 points high.
import { box, disc, line, lines, path, play, sparkle, wave } from './shapes';
import { at, blue, faint, gold, paper, sky, white } from './svg';

/** A card that shows a film, perforated at the sides. */
export const film = (fill = sky) => {
  // Four heights times two sides give eight holes. Each is 5 wide around x = ±32, so it spans 29.5
  // to 34.5 and stays inside the card, whose half width is 38.
  const holes = [-18, -6, 6, 18].flatMap((y) =>
    [-32, 32].map((x) => at(x, y, box(5, 6, 2, white))),
  );
  return `${box(76, 58, 10, fill)}<g opacity=".6">${holes.join('')}</g>${play(26)}`;
};

export const video = (fill = sky) => box(72, 56, 10, fill) + play(26);

/**
 * The white hills are cut to fit the card by their path alone: it runs from -36 to 36 and ends at
 * 18 + 10 = 28 with corners of radius 10, just like the 72 by 56 box. Resize the box and the path
 * has to follow.
 */
export const photo = (fill = sky) =>
  box(72, 56, 10, fill) +
  at(-17, -11, disc(5.5, white, 'fill-opacity=".9"')) +
  path(
    'M-36 14l13.6-11.9a5 5 0 0 1 6.6 0l7 6.1 9.4-9.1a5 5 0 0 1 6.9 0L36 17v1a10 10 0 0 1-10 10h-52a10 10 0 0 1-10-10z',
    white,
    'fill-opacity=".6"',
  );

export const sound = (fill = sky) => box(72, 56, 10, fill) + wave([6, 18, 30, 16, 24, 8], 8.6, 4.4);

/** A sheet with a folded corner. */
export const page = (fill = sky, content = at(-14, -6, lines([28, 28, 16], 10, 4.4, white))) =>
  path('M-25-24a8 8 0 0 1 8-8H9l16 16v40a8 8 0 0 1-8 8h-34a8 8 0 0 1-8-8z', fill) +
  path('M9-32l16 16H14a5 5 0 0 1-5-5z', faint) +
  content;

/**
 * `screen` is painted last, over the paper pane of 37 by 71, and nothing here clips it. Content
 * has to keep within about ±18 across and ±35 down.
 */
export const phone = (screen = '') =>
  `${box(44, 78, 10, sky)}${box(37, 71, 7, paper)}${at(0, -31.5, box(11, 2.6, 1.3, faint))}${screen}`;

/**
 * The pane for `screen` is 84 by 52, and as on the phone nothing cuts off what is larger. The foot
 * starts at y = 30, the lower edge of the 60 high case.
 */
export const computer = (screen = '') =>
  `${box(92, 60, 8, sky)}${box(84, 52, 5, paper)}${path('M-56 30H56a4 4 0 0 1-4 6H-52a4 4 0 0 1-4-6z', blue)}${screen}`;

export const folder = (fill = sky) =>
  path(
    'M-29-18a8 8 0 0 1 8-8h12.5a6 6 0 0 1 4.6 2.2l2.2 2.6a6 6 0 0 0 4.6 2.2H21a8 8 0 0 1 8 8v21a8 8 0 0 1-8 8h-42a8 8 0 0 1-8-8z',
    fill,
  );

/**
 * The body spans y from -24 to 18 and the tail hangs below it, so the body's middle is at -3. That
 * is why `content`, drawn around 0, 0, is lifted by 3.
 */
export const bubble = (fill = sky, content = '') =>
  path(
    'M-24-24h48a10 10 0 0 1 10 10v22a10 10 0 0 1-10 10H-6l-10.5 9.4A2 2 0 0 1-20 26v-8h-4a10 10 0 0 1-10-10v-22a10 10 0 0 1 10-10z',
    fill,
  ) + at(0, -3, content);

/**
 * The stand comes first so that the head covers the part behind it. `fill` colours the head alone.
 */
export const microphone = (fill = sky) =>
  `${line('M-18-2a18 18 0 0 0 36 0M0 16v10M-10 27h20', '#9CCBFF', 4.6)}${at(0, -11, box(22, 38, 11, fill))}${line('M-4.5-20v8', white, 3, 'stroke-opacity=".6"')}`;

/**
 * Both hands are one stroke that bends at the centre. The white face leaves a rim of 30 - 23 = 7
 * in `fill`.
 */
export const clock = (fill = sky) =>
  `${disc(30, fill)}${disc(23, white)}${line('M0-13V0l9 6', blue, 4.6)}`;

/**
 * The lid ends at -20 + 3.75 = -16.25 and the body starts at -14, which leaves a narrow gap that
 * sets the two apart although they share `fill`.
 */
export const bin = (fill = sky) =>
  path('M-19-14h38l-2.6 38a7 7 0 0 1-7 6.5H-9.4a7 7 0 0 1-7-6.5z', fill) +
  line('M-6.5-3l1 21M6.5-3l-1 21', white, 4, 'stroke-opacity=".85"') +
  at(0, -20, box(50, 7.5, 3.75, fill)) +
  line('M-7-24.5a6 6 0 0 1 6-5h2a6 6 0 0 1 6 5', '#6BB6FF', 4.5);

/** Two links of a chain. */
export const chain = (color = white, width = 6) =>
  line('M-5-10.5h-9a10.5 10.5 0 0 0 0 21h9M5-10.5h9a10.5 10.5 0 0 1 0 21H5M-9 0H9', color, width);

export const cloud = (fill = sky) =>
  path('M-21 22a15.5 15.5 0 0 1-2.6-30.8A23 23 0 0 1 20.5-12 17.2 17.2 0 0 1 20 22z', fill);

/**
 * The handle starts at 14, 14, about 19.8 from the centre, so the disc of radius 20 painted after
 * it hides the joint. `content` belongs within the lens of radius 13.5.
 */
export const magnifier = (content = '') =>
  `${line('M14 14l13 13', blue, 9)}${disc(20, sky)}${disc(13.5, white)}${content}`;

/**
 * Path data rather than finished markup like its neighbours: it has to go through `path` to be
 * seen.
 */
export const star =
  'M-.7-4.3a.8.8 0 0 1 1.4 0l1.1 2.2 2.4.4a.8.8 0 0 1 .5 1.3L2.9 1.3l.4 2.5a.8.8 0 0 1-1.1.8L0 3.5l-2.2 1.1a.8.8 0 0 1-1.1-.8l.4-2.5L-4.7-.4a.8.8 0 0 1 .5-1.3l2.4-.4z';

/**
 * Drawn at a radius of 10.5 and scaled as a whole, star and rim included: `coin(21)` doubles
 * everything.
 */
export const coin = (radius: number) =>
  at(
    0,
    0,
    `${disc(10.5, gold)}${disc(8, 'none', 'stroke="#FFF" stroke-opacity=".55"')}${path(star, white)}`,
    { size: radius / 10.5 },
  );

/** The app's own sign. */
export const logo = (size: number) =>
  at(
    0,
    0,
    `${box(40, 40, 10, sky)}${path('M-9.5-8.5h19a2.5 2.5 0 0 1 0 5h-7v13a2.5 2.5 0 0 1-5 0v-13h-7a2.5 2.5 0 0 1 0-5z', white)}${path('M6 1.6v6.8a1 1 0 0 0 1.5.8l5.2-3.4a1 1 0 0 0 0-1.6L8 .8a1 1 0 0 0-1.5.8z', white, 'fill-opacity=".75"')}`,
    { size: size / 40 },
  );

/** What stands for music and voices on a stack. */
export const song = wave([8, 20, 32, 16, 26, 10], 8, 4.4);

/** A card with another one behind it, the mark of the app's big icons. */
export const stack = (content: string, fill = sky, behind = blue) =>
  `${at(8, -13, box(50, 42, 9, behind, 'fill-opacity=".2"'), { turn: 9 })}${box(58, 46, 10, fill)}${content}${at(36, 14, sparkle(12, behind, 'fill-opacity=".45"'))}`;

/**
 * Strokes for `line`, not shapes to fill, each within 5 units of 0, 0. `sign` counts on that
 * common size when it scales them.
 */
const signs = {
  check: 'M-4.5.3l3.2 3.2 5.9-6.3',
  cross: 'M-3.5-3.5l7 7M3.5-3.5l-7 7',
  down: 'M0-5v9M-4 .4L0 4.4l4-4',
  up: 'M0 5v-9M-4-.4L0-4.4l4 4',
  plus: 'M0-4.8v9.6M-4.8 0h9.6',
  exclamation: 'M0-5V.8M0 4.8v.1',
  hands: 'M0-4.5V0l3 2',
  right: 'M-2-4.5L2.5 0-2 4.5',
} as const;
/**
 * Follows the keys above, so a new entry there is at once a valid name for `sign` and `badge`.
 */
export type Sign = keyof typeof signs;

/**
 * Size 9.5 is the drawn size. Size 11 gives 11 / 9.5 = 1.158, rounded to a scale of 1.16, which
 * also thickens the stroke from 2.4 to about 2.8.
 */
export const sign = (name: Sign, size: number, color = white, width = 2.4) =>
  line(signs[name], color, width, `transform="scale(${Math.round((size / 9.5) * 100) / 100})"`);

/** A small round mark with a white rim. */
export const badge = (name: Sign, fill: string, radius = 11) =>
  `${disc(radius * 1.2, white)}${disc(radius, fill)}${sign(name, radius)}`;
