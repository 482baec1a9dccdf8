/*
 * Draws the pictures of the task pages, from hints and gift states to banners and titles. Each
 * exported record is a group of its own, and `write` puts the group into the path, so a key such
 * as `page_title` can appear in two records without one file replacing the other. The coin and the
 * television are built beforehand as constants, the rest in place. Parts are painted in order,
 * which is what puts light and rays behind the things they surround.
 */
import { icon } from './glyphs';
import { stars } from './grounds';
import { coins, emptyGift, gift, rays, ticket } from './prizes';
import { box, disc, glow, ground, line, path, sparkle } from './shapes';
import { at, blue, type Drawings, gold, ink, orange, pale, sky, svg, white } from './svg';
import { badge, clock, coin, film } from './things';
import { headline, letters, slogan, title } from './words';

/** A coin that looks over the edge of the card. */
const mascot = svg(
  75,
  50,
  at(14, 38, coin(9)),
  at(61, 38, coin(9)),
  at(
    37.5,
    26,
    `${disc(22, gold)}${disc(17.5, 'none', `stroke="${white}" stroke-opacity=".6" stroke-width="1.6"`)}${path('M-6.5-4v3M6.5-4v3', 'none', `stroke="${ink}" stroke-width="3.6" stroke-linecap="round"`)}${line('M-4.5 5a6 6 0 0 0 9 0', ink, 2.4)}`,
  ),
  at(66, 10, sparkle(12, '#FFC53D')),
);

/**
 * Both bubbles are single paths with the tail built into the outline: `task_tip` points to the
 * left, and `task_credits_tip` has three round corners of 7 and a nearly sharp one at the lower
 * left. Changing a width means moving the letters as well.
 */
export const taskCenter: Drawings = {
  task_mascot: mascot,
  task_tip: svg(
    160,
    28,
    path(
      'M19 3h128a11 11 0 0 1 0 22H19A11 11 0 0 1 8.6 17.5L2 15a1.2 1.2 0 0 1 0-2.2l6.6-2.3A11 11 0 0 1 19 3z',
      white,
    ),
    letters('做任务，轻松攒积分', 12.5, { x: 81, y: 18.5, color: '#F0641E', weight: 900 }),
  ),
  task_credits_tip: svg(
    60,
    14,
    path('M7 0h46a7 7 0 0 1 0 14H1.5A1.5 1.5 0 0 1 0 12.5V7a7 7 0 0 1 7-7z', orange),
    letters('越攒越多', 9.5, { x: 30, y: 10.4, color: white, weight: 900 }),
  ),
};

/**
 * The three states share the picture size, the gift's place at 25.5, 29 and the scale 0.72, so the
 * gift doesn't jump when one replaces another. The rays come first to lie behind it, and the check
 * badge last to lie on top. The colours are typed as references here, which `svg` resolves like
 * the constants.
 */
export const taskWall: Drawings = {
  pending: svg(51, 50, at(25.5, 29, gift(), { size: 0.72 })),
  enable: svg(51, 50, at(25.5, 25, rays(25, 0.9)), at(25.5, 29, gift('url(#red)'), { size: 0.72 })),
  completed: svg(
    51,
    50,
    at(25.5, 29, emptyGift(), { size: 0.72 }),
    at(41, 39, badge('check', 'url(#green)', 7.5)),
  ),
};

/**
 * In `money_bg` the light box covers x 18 to 182 and y 11 to 73, in the middle of the ticket. The
 * sparkles at 30, 24 and 172, 60 fall within it and so have to be painted after it.
 */
export const timeLimited: Drawings = {
  xianshi_huodong_title: headline('限时活动', 135, 44, 24),
  limited: svg(
    94,
    24,
    at(12, 12, clock('url(#red)'), { size: 0.34 }),
    letters('距离结束', 15, { x: 28, y: 17.5, weight: 900, anchor: 'start' }),
  ),
  money_bg: svg(
    200,
    84,
    at(100, 42, ticket(196, 80, '')),
    at(100, 42, box(164, 62, 8, '#FFF4D6')),
    at(30, 24, sparkle(13, '#FFB23D')),
    at(172, 60, sparkle(15, '#FFB23D')),
  ),
};

/** The progress stands on its screen. */
const television = svg(
  338,
  196,
  line('M142 8l27 22 27-22', '#6BB6FF', 6),
  line('M92 182l-10 11M246 182l10 11', '#6BB6FF', 8),
  `<rect x="4" y="26" width="330" height="158" rx="26" fill="${sky}"/>`,
  `<rect x="16" y="38" width="306" height="134" rx="17" fill="${white}"/>`,
  `<rect x="16" y="38" width="306" height="134" rx="17" fill="${pale}"/>`,
);

/**
 * In `slogan` the glow has a radius of 62 around y 62 and so just fits the height of 126; it comes
 * before the film and coins to shine from behind. The television relies on order too: its aerial
 * meets at y 30, and the body, which starts at y 26 and is painted later, hides the joint.
 */
export const taskVideo: Drawings = {
  page_title: headline('看视频领积分', 153, 44),
  progress_title: headline('领奖进度', 120, 30, 20),
  ren_icon: icon(
    {
      solid:
        'M12 3.5a4.5 4.5 0 1 1 0 9 4.5 4.5 0 0 1 0-9zM12 14.3c4.6 0 7.8 2.3 8.3 5.2.1.8-.5 1.3-1.2 1.3H4.9c-.7 0-1.3-.5-1.2-1.3.5-2.9 3.7-5.2 8.3-5.2z',
    },
    blue,
    18,
  ),
  slogan: svg(
    375,
    126,
    title('攒满进度领积分', { x: 24, baseline: 62, size: 25 }),
    slogan('每看完一个广告，进度就涨', 23, 88, 12, white),
    at(298, 62, glow(124)),
    at(298, 54, film(), { size: 1.05, turn: 6 }),
    at(272, 84, coins, { size: 0.86 }),
    stars([346, 26, 15], [234, 30, 11]),
  ),
  tv: television,
};

/**
 * The pale disc in `reward_card_bg` spans y 8 to 88 of 96, leaving an even margin of 8, and
 * nothing is drawn on it.
 */
export const taskBanner: Drawings = {
  page_title: headline('看广告领积分', 153, 44),
  reward_card_bg: svg(
    362,
    96,
    ground(362, 96, pale, 16),
    at(52, 48, disc(40, white, 'fill-opacity=".75"')),
  ),
  gift: svg(72, 72, at(36, 39, gift()), at(62, 12, sparkle(11, '#FFC53D'))),
};

export const taskRecord: Drawings = {
  record_tab_points_active: headline('积分记录', 115, 34),
  task_records_title: headline('任务记录', 154, 34),
};
