/*
 * Draws the pictures of the dubbing pages: titles and tabs, empty lists, buttons, medals, thumbs
 * and examples of chosen text. Small functions build the kinds that come in several variants, such
 * as a tab on and off or a medal per place. The results are collected in the records `titles`,
 * `empties` and `buttons`, which `dubbing` merges with the remaining pictures. The record is built
 * when the module loads, so the constants it uses have to be set before it.
 */
import { labelled, records, webButton } from './buttons';
import { glyphs, strokesOf } from './glyphs';
import { stars } from './grounds';
import { box, disc, ground, line, path, sparkle, wave } from './shapes';
import {
  at,
  blue,
  type Drawings,
  gold,
  grey,
  mist,
  orange,
  pale,
  sky,
  svg,
  violet,
  white,
} from './svg';
import { bubble, chain, magnifier, microphone, song, stack, video } from './things';
import { headline, letters, slogan, tab, title, widthOf } from './words';

/**
 * Gives two pictures, `name_on` and `name_off`. Without `off` both have the same width; the larger
 * tabs shrink when off, as `tab_clone` does from 94 to 72.
 */
const tabs = (name: string, text: string, height: number, on: number, off = on): Drawings => ({
  [`${name}_on`]: svg(on, height, tab(text, true, on, height)),
  [`${name}_off`]: svg(off, height, tab(text, false, off, height)),
});

/**
 * Used both as an outline and, when on, as a filled shape. The second part is the cuff, which
 * meets the hand at x 7.6.
 */
const thumb =
  'M7.6 10.5l3.4-6.7a2.3 2.3 0 0 1 3.2 2.7l-.9 3h4.6a2.4 2.4 0 0 1 2.3 2.9l-1.3 5.5a2.5 2.5 0 0 1-2.4 2H7.6zM7.6 10.5v9.4H5a1.6 1.6 0 0 1-1.6-1.6v-6.2A1.6 1.6 0 0 1 5 10.5z';
const rated = (isGood: boolean, isOn: boolean) => {
  const color = isOn ? blue : grey;
  // Off leaves `solid` empty, so just the outline is drawn.
  const hand = strokesOf({ strokes: thumb, solid: isOn ? thumb : '' }, color, 1.7);
  // Filled, the cuff and the hand would run together in one colour; this white line parts them
  // again.
  const seam = isOn ? line('M7.6 11v8.5', white, 1.3) : '';
  // Moves the centre of the drawing to the origin. The half turn below then spins it in place and
  // makes a thumb down; without the shift it would swing out of the picture.
  const upright = at(-12, -12, hand + seam);
  return svg(
    20,
    20,
    at(10, 10, isGood ? upright : at(0, 0, upright, { turn: 180 }), { size: 0.84 }),
  );
};

/**
 * Light and dark colour for places 1 to 3, in this order: the index gives both the digit and the
 * name `rank_1` and so on.
 */
const metals = [
  ['#FFCB45', '#FF8A3D'],
  ['#BCCADB', '#8A9DB6'],
  ['#E9B48C', '#C98252'],
];
/**
 * The gradient is defined inside the picture because its colours differ from place to place. The
 * digit comes last, on top of the shield.
 */
const medal = ([from, to]: string[], place: number) =>
  svg(
    24,
    24,
    `<defs><linearGradient id="metal" x1=".2" x2=".8" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient></defs>`,
    path(
      'M6.5 1.8h11a3.7 3.7 0 0 1 3.7 3.7v10.6a2.8 2.8 0 0 1-1.5 2.4l-6.4 3.4a2.8 2.8 0 0 1-2.6 0l-6.4-3.4a2.8 2.8 0 0 1-1.5-2.4V5.5a3.7 3.7 0 0 1 3.7-3.7z',
      'url(#metal)',
      `stroke="${white}" stroke-width="1.2"`,
    ),
    letters(`${place}`, 13, { x: 12, y: 16, color: white, weight: 900 }),
  );

interface Chosen {
  /**
   * The line of text above the one with the choice.
   */
  above: string;
  /**
   * Full-width characters only: its width is taken as its length times the font size, so a Latin
   * letter or digit would leave a gap before the choice.
   */
  before: string;
  /**
   * Measured with `widthOf`, so digits such as 1999 are fine here.
   */
  chosen: string;
  /**
   * May be left out when the choice ends the line.
   */
  after?: string;
}

/**
 * Font size, and at the same time the width of one full-width character.
 */
const size = 15;
/** A text in which some words are chosen by a long press. */
function selection({ above, before, chosen, after = '' }: Chosen) {
  // Three characters before the choice give 22 + 3 * 15 = 67. The blue ground, the chosen words
  // and the left handle start here.
  const start = 22 + before.length * size;
  const end = start + widthOf(chosen, size);
  // The blue ground comes before the words so that it lies behind them, and the handles and the
  // finger follow on top. `finger` is declared further down; that works because this function is
  // first called when `dubbing` is built, after `finger` has been set.
  return svg(
    188,
    120,
    ground(188, 120, pale, 12),
    at(94, 60, box(172, 104, 9, white)),
    `<rect x="${start}" y="47" width="${end - start}" height="21" fill="#BFDCFF"/>`,
    letters(above, size, { x: 22, y: 33, anchor: 'start' }),
    letters(before, size, { x: 22, y: 63, anchor: 'start' }),
    letters(chosen, size, { x: start, y: 63, color: blue, anchor: 'start' }),
    letters(after, size, { x: end, y: 63, anchor: 'start' }),
    line(`M${start} 46v22M${end} 46v22`, blue, 2),
    at(start, 44, disc(4, blue)),
    at(end, 71, disc(4, blue)),
    at((start + end) / 2, 83, finger, { size: 0.8 }),
  );
}

/** A finger that stays where it is. */
const finger = `${disc(17, blue, 'fill-opacity=".15"')}${disc(10, blue, 'fill-opacity=".25"')}${path('M-4.5-1a4.5 4.5 0 0 1 9 0v11.5l8.5 2.5a6 6 0 0 1 4.2 6.5L15.5 31H-4L-12.5 19a3.8 3.8 0 0 1 5.5-5.2l2.5 2z', sky, `stroke="${white}" stroke-width="2"`)}`;

/**
 * `ornament` has to be drawn around its own origin; it is placed at the upper left, beside the box
 * and above the star.
 */
const speaker = (ornament: string) =>
  svg(
    92,
    64,
    at(52, 34, box(38, 54, 9, sky)),
    at(52, 21, disc(6.5, white, 'fill-opacity=".85"') + disc(2.5, blue)),
    at(52, 43, disc(12, white, 'fill-opacity=".85"') + disc(5, blue)),
    line('M78 24c4 6 4 14 0 20M85 18c6.5 10 6.5 22 0 32', '#9CCBFF', 3),
    at(20, 26, ornament),
    at(20, 50, sparkle(9, '#FFC53D')),
  );

/**
 * Centred on the origin, so that it can be enlarged inside the bubble without drifting.
 */
const heart = path('M0 10C-9 4-12-1-12-5.5A6 6 0 0 1 0-8a6 6 0 0 1 12 2.5C12-1 9 4 0 10z', white);

/**
 * Each call of `tabs` adds two entries. The last four are lower, 24 instead of 36, and keep one
 * width.
 */
const titles: Drawings = {
  preview_title: headline('配音试听', 76, 44, 18),
  records_title: headline('配音记录', 76, 28, 18),
  script_title: headline('脚本管理', 76, 28, 18),
  music_title: headline('背景音乐', 111, 31),
  effect_title: headline('配音音效', 111, 31),
  ...tabs('tab_dubbing', '配音', 36, 55, 36),
  ...tabs('tab_clone', '声音克隆', 36, 94, 72),
  ...tabs('tab_voiceprint', '声纹识别', 36, 96, 72),
  ...tabs('tab_ai_search', 'AI 找声音', 36, 96, 77),
  ...tabs('duanshipin', '短视频链接', 24, 93),
  ...tabs('yinshipin', '音视频文件', 24, 93),
  ...tabs('image_link', '作品链接', 24, 93),
  ...tabs('image', '上传图片', 24, 93),
};

/**
 * The pale things are drawn first and stay behind; the coloured one in front comes after them.
 */
const empties: Drawings = {
  empty: svg(
    106,
    106,
    at(53, 88, `<ellipse rx="38" ry="6" fill="url(#shade)"/>`),
    at(50, 58, stack(song, mist), { size: 1.1 }),
    at(84, 76, magnifier(), { size: 0.55 }),
  ),
  collect_empty: svg(
    268,
    109,
    at(134, 98, `<ellipse rx="66" ry="8" fill="url(#shade)"/>`),
    at(78, 60, stack(song, mist), { size: 0.7, turn: -8 }),
    at(190, 60, microphone(mist), { size: 0.8, turn: 10 }),
    at(134, 52, bubble(sky, at(0, 1, heart, { size: 1.25 })), { size: 1.3 }),
    stars([48, 28, 14], [222, 22, 16]),
  ),
  search_empty: svg(
    268,
    128,
    at(134, 100, `<ellipse rx="62" ry="8" fill="url(#shade)"/>`),
    at(82, 58, microphone(mist), { size: 0.85, turn: -10 }),
    at(188, 60, stack(song, mist), { size: 0.7, turn: 8 }),
    at(130, 50, magnifier(wave([7, 14, 20, 10], 5.5, 3, blue)), { size: 1.75 }),
    stars([50, 26, 14], [226, 24, 16]),
  ),
};

/**
 * `records` gives both states of the history button the same size, 97 by 28, so swapping them
 * moves nothing. The pill in `webButton` stays 28 high whatever the picture: at a height of 44 it
 * starts at y 8, at 32 at y 2.
 */
const buttons: Drawings = {
  records_button: records('历史记录'),
  // The same button while something is being made.
  records_button_loading: records('处理中'),
  clone_records_button: labelled(microphone(), '我的克隆', 92, 31),
  web_script_slogan: webButton('电脑网页版写脚本更方便', 184, 32),
  web_to_text_slogan: webButton('电脑网页版也能配音', 175, 44),
  example_button: svg(
    77,
    21,
    at(9, 10.5, video(), { size: 0.23 }),
    letters('配音样例', 13, { x: 21, y: 15.2, color: blue, weight: 900, anchor: 'start' }),
  ),
  case_create_button: svg(
    110,
    38,
    ground(110, 38, sky, 19),
    at(22, 19, microphone(white), { size: 0.36 }),
    letters('用 TA 配音', 14, { x: 66, y: 24, color: white, weight: 900 }),
  ),
  ai_select_anchor_button: svg(
    32,
    32,
    at(
      16,
      16,
      disc(15, violet) +
        at(
          -1.5,
          -1.5,
          line('M6.5 6.5L10 10', white, 2.6) +
            disc(7.5, 'none', `stroke="${white}" stroke-width="2.2"`) +
            wave([3, 7, 4], 3.2, 1.8),
        ),
    ),
  ),
};

/**
 * The names of the thumbs follow the two arguments of `rated`, first good or bad, then on or off.
 * In `current_anchor_bg` the pale circle is far larger than the card, so the clip path cuts it to
 * the rounded corners; what remains is a lighter left part with a curved edge.
 */
export const dubbing: Drawings = {
  ...titles,
  ...empties,
  ...buttons,
  ...Object.fromEntries(metals.map((metal, i) => [`rank_${i + 1}`, medal(metal, i + 1)])),
  good_on: rated(true, true),
  good_off: rated(true, false),
  bad_on: rated(false, true),
  bad_off: rated(false, false),
  ai_tips: svg(
    156,
    24,
    at(4, 4, strokesOf(glyphs.info, grey, 1.7), { size: 0.66 }),
    letters('声音由 AI 生成，仅供参考', 11.5, { x: 23, y: 16, color: grey, anchor: 'start' }),
  ),
  // No ground: it stands in the middle of the page's own.
  case_banner: svg(
    375,
    87,
    title('配音样例', { x: 20, baseline: 38, size: 23 }),
    slogan('听听别人怎么配', 18, 60, 12, white),
    at(278, 46, microphone(), { size: 0.72, turn: -8 }),
    at(324, 40, video(), { size: 0.78, turn: 6 }),
  ),
  // A white card covers all but its top.
  clone_content_bg: svg(
    355,
    379,
    ground(355, 379, mist, 16),
    title('克隆我的声音', { x: 16, baseline: 35, size: 21 }),
    letters('大声朗读下面的文字', 12, { x: 17, y: 57, color: '#3B6FA8', anchor: 'start' }),
    at(262, 40, wave([8, 20, 32, 16, 26, 10], 7, 3.6, white)),
    at(314, 38, microphone(), { size: 0.95, turn: 8 }),
  ),
  current_anchor_bg: svg(
    346,
    72,
    `<clipPath id="card"><rect width="346" height="72" rx="16"/></clipPath>`,
    `<g clip-path="url(#card)">${ground(346, 72, mist)}<circle cx="60" cy="-150" r="260" fill="${white}" fill-opacity=".5"/></g>`,
  ),
  effect_speaker: speaker(path('M3-13L-8 3h7l-2 11L9-3H2z', gold)),
  music_speaker: speaker(at(-12, -12, strokesOf(glyphs.music, orange, 2.6))),
  example: svg(
    32,
    32,
    at(16, 16, box(32, 32, 9, sky) + at(0, 0, chain(white, 6), { size: 0.44, turn: -45 })),
  ),
  selection_example: selection({
    above: '大家好，欢迎来到',
    before: '今天的',
    chosen: '配音',
    after: '小课堂',
  }),
  selection_example_number: selection({
    above: '这副耳机很划算，',
    before: '现在只要',
    chosen: '1999',
    after: '元',
  }),
  selection_example_sentence: selection({
    above: '大家早上好呀。',
    before: '',
    chosen: '今天天气真好。',
  }),
};
