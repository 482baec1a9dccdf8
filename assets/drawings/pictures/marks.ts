/*
 * Draws the small marks that stand on other things: a close button, a loading sign, crowns with
 * sparkles and two tags. Each shape is drawn around 0, 0 or straight onto its small canvas, then
 * coloured and wrapped by svg.
 */
import { disc, line, path, sparkle } from './shapes';
import { at, blue, type Drawings, gold, red, svg, violet, white } from './svg';
import { sign } from './things';
import { letters } from './words';

/**
 * The disc of 15 and half of its 1.5 outline reach 15.75 from the middle, which just fits into the
 * 16 that are available.
 */
export const close: Drawings = {
  close_1: svg(
    32,
    32,
    at(
      16,
      16,
      `${disc(15, '#020711', `fill-opacity=".28" stroke="${white}" stroke-width="1.5"`)}${sign('cross', 13.5, white, 1.7)}`,
    ),
  ),
};

/** Half a turn leaves it as it was, so that its spinning has no jump. */
const arrow = line('M9.9-9.9A14 14 0 0 0-13.2 4.8M-19.4 1.2l6.2 3.6 2.4-6.8', blue, 3.8);

/**
 * The two arrows turn around 0, 0 and are moved to 30, 30 together with the disc. That is the
 * exact middle of the picture, so the sign does not wobble when it spins.
 */
export const refresh: Drawings = {
  loading: svg(
    60,
    60,
    at(30, 30, disc(28, white) + at(0, 0, arrow) + at(0, 0, arrow, { turn: 180 })),
  ),
};

/**
 * The white diamond is a second path over the crown, slightly see-through, so some of the fill
 * shows in it.
 */
const crown = (fill: string) =>
  path(
    'M-26-11a3 3 0 0 1 4.8-2.4L-11.5-6.3-2.5-20a3 3 0 0 1 5 0l9 13.7 9.7-7.1A3 3 0 0 1 26-11l-4.3 23.5a4 4 0 0 1-4 3.3h-35.4a4 4 0 0 1-4-3.3z',
    fill,
  ) + path('M0-2.5l5.5 5.5L0 8.5-5.5 3z', white, 'fill-opacity=".85"');

export const decoration: Drawings = {
  vip_1: svg(
    76,
    50,
    at(48, 32, crown(gold), { size: 1.15, turn: -10, opacity: 0.9 }),
    at(12, 34, sparkle(12, '#FFDC73')),
    at(22, 12, sparkle(8, '#FFDC73')),
  ),
  // The close button stands in its upper right corner.
  vip_2: svg(
    92,
    76,
    at(52, 46, crown(gold), { size: 0.8, turn: 10 }),
    at(20, 34, sparkle(11, '#FFC53D')),
    at(80, 60, sparkle(9, '#FFC53D')),
  ),
};

/**
 * The outline of clone_1 is inset by half its thickness: 0.75 + 30.5 + 0.75 fills the width of 32,
 * and nothing of the line is cut off at the edge.
 */
export const tag: Drawings = {
  clone_1: svg(
    32,
    16,
    `<rect x=".75" y=".75" width="30.5" height="14.5" rx="7.25" fill="${violet}" stroke="${white}" stroke-width="1.5"/>`,
    letters('克隆', 10, { x: 16, y: 11.6, color: white, weight: 900 }),
  ),
  new: svg(
    30,
    16,
    path('M8 0h14a8 8 0 0 1 0 16H2a2 2 0 0 1-2-2V8a8 8 0 0 1 8-8z', red),
    letters('NEW', 9.5, { x: 15, y: 11.4, color: white, weight: 900 }),
  ),
};
