/*
 * Draws the backgrounds, banners, titles and small icons around extracting and previewing
 * material. Nearly everything is composed in place from the shared shapes, things and words; only
 * the pieces with a reason to be named stand above the record. Parts are painted in the order
 * given, so a ground or highlight has to come before the words on it. `line_node_banner` gets its
 * ground and layout from `sheetTop`, while the other pictures call `svg` with their own size.
 */
import { dots, rounds, stars } from './grounds';
import { box, disc, ground, line, path, sparkle } from './shapes';
import { sheetTop } from './sheets';
import { at, blue, type Drawings, gold, mist, orange, pale, sky, svg, white } from './svg';
import { badge, phone, photo, sign, video } from './things';
import { letters, tab, title } from './words';

/**
 * Has to match the id in `svg.ts` exactly, or no definition is added. This gradient runs from top
 * to bottom, is opaque down to 60% of the height and then fades to nothing: on the 758 high
 * background the fading starts at about 455.
 */
const dawn = 'url(#dawn)';

/**
 * Three strokes left of 0, 0, meant to be joined in front of the phone's markup so that the phone
 * covers them where they meet. They move with it: `sheetTop` puts 0, 0 at x 272, so the longest
 * reach starts at 272 - 66 = 206, less 2 for the cap.
 */
const speed = line('M-58-16h18M-66 0h22M-54 16h14', '#6BB6FF', 4);

/**
 * The tab gets the same width and height as the picture; change both together.
 */
const fps = (text: string, isOn: boolean) => svg(87, 36, tab(text, isOn, 87, 36));

/**
 * `line_node_banner` passes 62 as its middle instead of the default 67, which lifts words and
 * phone alike: the title's baseline is at 60, the slogan's at 82 and the thing at y 66. In
 * `guide_support_platforms_banner` the button spans x 245 to 341, and its words stand at 287, left
 * of its middle at 293, to leave room for the arrow at 325. The yellow bar in
 * `source_parse_fail_02` comes before the letters because it runs beneath them.
 */
export const sourceParse: Drawings = {
  batch_source_bg: svg(375, 758, ground(375, 758, dawn), rounds(375, 300, 0.3)),
  preview_bg: svg(375, 496, ground(375, 496, mist), rounds(375, 300)),
  preview_slogan: svg(
    375,
    79,
    title('素材预览', { x: 16, baseline: 40, size: 22 }),
    letters('看清楚，再保存', 12, { x: 17, y: 62, color: '#3B6FA8', anchor: 'start' }),
    at(266, 45, photo(), { size: 0.62, turn: -9, opacity: 0.55 }),
    at(296, 44, video(), { size: 0.72, turn: 7 }),
    stars([332, 62, 13]),
  ),
  line_node_banner: sheetTop(
    134,
    ['畅快提取', '多条线路，稳定流畅'],
    speed + at(8, -4, phone(badge('check', sky, 11)), { size: 0.84 }) + stars([48, -22, 14]),
    62,
  ),
  result_title: svg(72, 24, title('提取结果', { x: 2, baseline: 18, size: 17 })),
  expand: svg(7, 20, line('M1.5 2.5L5.5 10l-4 7.5', blue, 1.9)),
  guide_slogan: svg(
    82,
    60,
    path(
      'M15 3h51a14 14 0 0 1 0 28H23l-9.5 10.5A1.5 1.5 0 0 1 11 40.5V30.5A14 14 0 0 1 15 3z',
      sky,
    ),
    letters('使用教程', 13.5, { x: 40.5, y: 22, color: white, weight: 900 }),
  ),
  guide_support_platforms_banner: svg(
    355,
    48,
    ground(355, 48, pale, 12),
    at(
      28,
      24,
      `${disc(14, sky)}${line('M-6 1v-1.5a6 6 0 0 1 12 0V1M-6 .5v3M6 .5v3M6 4.5c0 2-1.5 3-4 3', white, 2.2)}`,
    ),
    letters('没有您要的平台？', 15, { x: 52, y: 29.5, weight: 900, anchor: 'start' }),
    at(293, 24, box(96, 30, 15, sky)),
    letters('联系客服', 13, { x: 287, y: 28.8, color: white, weight: 900 }),
    at(325, 24, sign('right', 6.5)),
  ),
  fps_setting_title_1_off: fps('画质设置', false),
  fps_setting_title_1_on: fps('画质设置', true),
  fps_setting_title_2_off: fps('必看说明', false),
  fps_setting_title_2_on: fps('必看说明', true),
  ic_quick_float_ball: svg(
    44,
    44,
    at(
      22,
      22,
      `${disc(21, blue, 'fill-opacity=".14"')}${disc(16, sky)}${sign('down', 15, white, 2.2)}`,
    ),
  ),
  source_parse_fail_02: svg(
    355,
    45,
    at(
      24,
      24,
      `${disc(15, gold)}${line('M-3.2 4c0-2-2.8-3-2.8-6.2a6 6 0 0 1 12 0C6 1 3.2 2 3.2 4zM-2.2 7.5h4.4', white, 2)}`,
    ),
    `<rect x="48" y="24" width="150" height="9" rx="4.5" fill="#FFC53D" fill-opacity=".45"/>`,
    letters('别着急，试试这些方法', 19, { x: 48, y: 31, weight: 900, anchor: 'start' }),
    at(252, 14, sparkle(12, '#FFC53D')),
    dots('#FF8A3D', [270, 30, 2.6]),
  ),
  source_parse_fail_01: svg(
    230,
    28,
    path(
      'M11 1h208a10 10 0 0 1 0 20H46l-5.2 5.5a1.5 1.5 0 0 1-2.2 0L33.5 21H11a10 10 0 0 1 0-20z',
      '#EAF3FF',
    ),
    letters('还没解决？告诉我们，帮您看看', 12.5, { x: 115, y: 15.6, color: blue }),
  ),
  source_type_icon_image: svg(
    18,
    18,
    `<rect x="4.5" y="1" width="12.5" height="12.5" rx="3.5" fill="${white}" fill-opacity=".7"/>`,
    `<rect x="1" y="4" width="13" height="13" rx="3.5" fill="${blue}" stroke="${white}"/>`,
    path('M3.5 14l2.6-3a1 1 0 0 1 1.5 0l1.2 1.4 1-1a1 1 0 0 1 1.4 0l1.2 1.8v.3H3.5z', white),
    `<circle cx="9.8" cy="8" r="1.2" fill="${white}"/>`,
  ),
  to_top_button: svg(
    42,
    42,
    at(
      21,
      22,
      `<circle r="20" fill="url(#shade)"/>${disc(18, white)}${line('M-6.5-8h13M0 9V-3.5M-5.5 1.5L0-4l5.5 5.5', blue, 2.4)}`,
    ),
  ),
  wifi: svg(
    64,
    64,
    at(
      32,
      36,
      `${line('M-26-9a38 38 0 0 1 52 0M-16.5 2a24 24 0 0 1 33 0', white, 5.5, 'stroke-opacity=".9"')}${at(0, 14, disc(4.5, white))}`,
    ),
    at(49, 46, badge('exclamation', orange, 9)),
  ),
};
