// What is won, each around 0, 0 and about 60 points high.
import { box, line, path } from './shapes';
import { at, gold, mist, red, sky, white } from './svg';
import { coin } from './things';

/**
 * The body reaches from -5 to 29 and the usual lid from -16 to -2, so they overlap by 3 and no gap
 * shows. A lid that is passed in takes the place of the usual lid together with its bow.
 */
export const gift = (fill = sky, ribbon = gold, lid = '') =>
  `${at(0, 12, box(50, 34, 6, fill))}${at(0, 12, box(10, 34, 0, ribbon))}` +
  (lid ||
    `${at(0, -9, box(58, 14, 5, fill))}${at(0, -9, box(58, 14, 5, white, 'fill-opacity=".2"'))}${at(0, -9, box(11, 14, 0, ribbon))}${line('M0-17c-6-11-17-11-16-4 .5 3.6 8 4.5 16 4 8 .5 15.5-.4 16-4 1-7-10-7-16 4', '#FFB23D', 4)}`);

/** Its lid lies aside: nothing is left in it. */
export const emptyGift = () =>
  gift(
    mist,
    white,
    `${at(0, -5, box(44, 7, 3, '#8FBCF2'))}${at(6, -19, `${box(56, 11, 4.5, mist)}${box(10, 11, 0, white)}`, { turn: -14 })}`,
  );

/**
 * The flap ends in a point at 0, 0 and the content is painted last, so the coin covers that point
 * like a seal.
 */
export const packet = (content = coin(11)) =>
  `${box(48, 62, 8, red)}${path('M-24-23a8 8 0 0 1 8-8h32a8 8 0 0 1 8 8v8C14-3 8 0 0 0s-14-3-24-15z', '#FFB070', 'fill-opacity=".75"')}${content}`;

/**
 * The content is drawn around the middle and is not scaled to the ticket.
 */
export const ticket = (width = 60, height = 34, content = coin(8)) => {
  // Half the width and half the height. For a height of 34 each side is made of 5, 7, 10, 7 and 5:
  // a corner, a straight part, the notch, a straight part and a corner. The straight parts are y -
  // 10, so a height under 20 would make them run backwards.
  const [x, y] = [width / 2, height / 2];
  return (
    path(
      `M${-x + 5} ${-y}h${width - 10}a5 5 0 0 1 5 5v${y - 10}a5 5 0 0 0 0 10v${y - 10}a5 5 0 0 1-5 5h${10 - width}a5 5 0 0 1-5-5v${10 - y}a5 5 0 0 0 0-10v${10 - y}a5 5 0 0 1 5-5z`,
      gold,
    ) + content
  );
};

/** Coins that lie in a heap. */
export const coins = `${at(-21, 8, coin(12))}${at(21, 10, coin(11))}${at(0, -4, coin(17))}`;

/** Light that goes out from behind a prize. */
export const rays = (radius: number, opacity = 0.6) =>
  at(
    0,
    0,
    Array.from({ length: 12 }, (_, i) =>
      at(0, 0, path('M0 0L-11-100H11z', 'url(#sun)'), { turn: i * 30 }),
    ).join(''),
    { size: radius / 100, opacity },
  );

/**
 * Each strip turns around its own middle, so x and y stay its centre whatever the turn.
 */
export const flakes = (...places: [x: number, y: number, turn: number, fill: string][]) =>
  places.map(([x, y, turn, fill]) => at(x, y, box(9, 4.5, 1.5, fill), { turn })).join('');
