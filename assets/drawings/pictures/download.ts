/*
 * Draws the pictures around downloading: the dialog shown at the first download, the card with
 * common questions, the parts of the manage button, and smaller signs and titles. Pieces used more
 * than once or too long to sit in the record are built first, and `download` then gathers
 * everything under its picture names. Texts are drawn into the pictures at fixed places, so a
 * longer wording needs its neighbours moved as well.
 */
import { stars } from './grounds';
import { box, ground, line, lines, path } from './shapes';
import { sheetTop } from './sheets';
import { at, blue, type Drawings, faint, grey, paper, sky, svg, violet, white } from './svg';
import { badge, folder, magnifier, phone, photo, sign, sound, video } from './things';
import { letters, title } from './words';

/**
 * Shown in this order and numbered from 1. The card has a fixed height with room for three; a
 * fourth would put its answer at 66 + 180 + 37.5 = 283.5, below the edge at 252.
 */
const issues: [question: string, answer: string][] = [
  ['下载很慢怎么办？', '减少同时下载个数，或者换到 Wi-Fi 再试'],
  ['下载失败怎么办？', '链接会过期，回到提取页重新提取后再下载'],
  ['下载好的文件在哪里？', '视频和图片在手机相册，音频在「下载」文件夹'],
];

/**
 * One row of the card: the number on a blue square, the question beside it and the answer below,
 * both starting at x 31. Rows are 60 apart, so the third starts at y 186. The number is drawn
 * after its square, which would otherwise hide it.
 */
const question = (text: string, answer: string, i: number) =>
  at(
    16,
    66 + i * 60,
    `${at(11, 11, box(22, 22, 7, sky))}${letters(`${i + 1}`, 13, { x: 11, y: 15.7, color: white, weight: 900 })}${letters(text, 14.5, { x: 31, y: 16.5, weight: 900, anchor: 'start' })}${letters(answer, 12.5, { x: 31, y: 37.5, color: grey, anchor: 'start' })}`,
  );

/**
 * Just the ground of the button, without text or sign. `fill` can be a colour or a reference such
 * as `url(#pale)`; the radius of 14 is half the height and makes the ends round.
 */
const button = (fill: string) => svg(100, 28, ground(100, 28, fill, 14));

/**
 * Laid out around its own centre, which the dialog puts at (163, 92). The phone comes last, so it
 * covers the inner edges of the things flying towards it.
 */
const arriving =
  at(-66, -20, photo(), { size: 0.7, turn: -12, opacity: 0.6 }) +
  at(68, -30, video(), { size: 0.7, turn: 10, opacity: 0.6 }) +
  at(70, 32, sound(violet), { size: 0.55, turn: -6 }) +
  at(0, 0, phone(badge('down', sky, 12)), { size: 1.6 });

/** The first download tells where all of them are found. */
const firstDownload = svg(
  326,
  375,
  ground(326, 375, paper, 20),
  `<path d="M20 0h286a20 20 0 0 1 20 20v190H0V20A20 20 0 0 1 20 0z" fill="url(#dawn)"/>`,
  at(163, 92, arriving),
  stars([44, 40, 16], [286, 108, 14], [40, 150, 12]),
  letters('已加入下载', 23, { x: 163, y: 208, weight: 900 }),
  letters('点右上角的', 14, { x: 98, y: 245, color: grey, anchor: 'end' }),
  at(163, 240, box(112, 32, 16, '#EAF3FF') + at(-33.5, 0, folder(), { size: 0.34 })),
  letters('下载管理', 14, { x: 177.5, y: 245, color: blue, weight: 900 }),
  letters('查看进度', 14, { x: 228, y: 245, color: grey, anchor: 'start' }),
  letters('下载时可以继续使用其他功能', 13, { x: 163, y: 279, color: grey }),
  `<rect x="24" y="303" width="278" height="48" rx="12" fill="${sky}"/>`,
  letters('我知道了', 16, { x: 163, y: 332.8, color: white, weight: 900 }),
);

/**
 * Two pictures depend on their layers. In `search_empty` the back of the folder comes first, then
 * the sheet, then a front of 0.55 opacity through which the sheet still shows, and the magnifier
 * on top. In `manage_button_speaker` the white bars must follow the folder they lie on.
 * `new_md5_tag` has a nearly square corner at the lower left, where the other three are round.
 */
export const download: Drawings = {
  download_anim_icon: svg(40, 40, at(20, 20, badge('down', sky, 16))),
  first_download_modal: firstDownload,
  issues: svg(
    355,
    252,
    ground(355, 252, white, 12),
    title('下载常见问题', { x: 16, baseline: 40, size: 18 }),
    at(318, 34, magnifier(sign('exclamation', 12, blue, 2.6)), { size: 0.75 }),
    ...issues.map(([text, answer], i) => question(text, answer, i)),
  ),
  manage_button_bg_1: button('url(#pale)'),
  manage_button_bg_2: button('#FFF1D6'),
  manage_button_speaker: svg(
    39,
    28,
    at(19.5, 14, folder(), { size: 0.42 }),
    at(19.5, 15.5, line('M-5-1.5v3M0-4v8M5-2v4', white, 2.2)),
  ),
  manage_button_icon: svg(16, 16, at(8, 8, badge('down', sky, 6.6))),
  more_tool_banner: sheetTop(
    116,
    ['更多工具', '下载好了，接着创作'],
    at(-24, 2, photo(), { size: 0.6, turn: -10, opacity: 0.55 }) +
      at(8, -2, video(), { size: 0.78, turn: 6 }) +
      stars([48, -14, 14]),
    45,
  ),
  new_md5_tag: svg(
    44,
    18,
    path('M9 0h26a9 9 0 0 1 0 18H2a2 2 0 0 1-2-2V9a9 9 0 0 1 9-9z', sky),
    letters('新 MD5', 10, { x: 22, y: 12.7, color: white, weight: 900 }),
  ),
  search_empty: svg(
    129,
    79,
    at(64.5, 71, `<ellipse rx="52" ry="6.5" fill="url(#shade)"/>`),
    at(
      62,
      40,
      path(
        'M-34-20a7 7 0 0 1 7-7h14a6 6 0 0 1 4.6 2.2l2.4 2.8a6 6 0 0 0 4.6 2.2H27a7 7 0 0 1 7 7V21a7 7 0 0 1-7 7h-54a7 7 0 0 1-7-7z',
        'url(#mist)',
      ),
    ),
    at(58, 26, box(46, 34, 5, white) + at(-15, -7, lines([30, 18], 8, 3, faint)), { turn: -4 }),
    at(
      62,
      49,
      path(
        'M-38-9a5 5 0 0 1 5-6h66a5 5 0 0 1 5 6l-4.5 22a7 7 0 0 1-6.9 5.6h-53.2a7 7 0 0 1-6.9-5.6z',
        sky,
        'fill-opacity=".55"',
      ),
    ),
    at(96, 50, magnifier(), { size: 0.62 }),
    stars([16, 30, 11], [112, 17, 13]),
  ),
  title: svg(75, 18, title('下载管理', { x: 2, baseline: 15, size: 17.5 })),
};
