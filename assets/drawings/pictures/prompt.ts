/*
 * Draws the tools of the prompter: a title, plain icons, and buttons that join an icon with words.
 * Outlines are kept as glyphs so that the same one can serve as an icon and inside a button. The
 * drawings are first collected under bare names, and the exported set then gives each its folder.
 */
import { frame, type Glyph, glyphs, icon, strokesOf } from './glyphs';
import { disc, ground, path } from './shapes';
import { at, blue, type Drawings, grey, pale, sky, svg, white } from './svg';
import { folder, star } from './things';
import { letters, slogan, title, widthOf } from './words';

const board: Glyph = {
  strokes: `${frame(3.3, 4, 17.4, 13, 3)}M7.5 8.5h9M7.5 12.5h5.5M12 17v3.5M8.5 20.5h7`,
};
const shooting: Glyph = {
  strokes: `${frame(2.8, 6, 13, 12, 3)}M15.8 10.6l3.9-2.4a1 1 0 0 1 1.5.9v5.8a1 1 0 0 1-1.5.9l-3.9-2.4M6.5 10.5h5.5M6.5 13.7h3.5`,
};
/**
 * The large outline stops at the right and at the bottom, which leaves room for the small window
 * in the lower right corner. Closing it would run a line through that window.
 */
const floating: Glyph = {
  strokes:
    'M20.5 10V7.2A3.2 3.2 0 0 0 17.3 4H6.7a3.2 3.2 0 0 0-3.2 3.2v9.6A3.2 3.2 0 0 0 6.7 20h2.8M7.5 8.5h7M7.5 12.5h3M14.8 12.5h3.7a2 2 0 0 1 2 2V18a2 2 0 0 1-2 2h-3.7a2 2 0 0 1-2-2v-3.5a2 2 0 0 1 2-2z',
};

/** A rounded button: an icon and its words, together in the middle. */
function button(glyph: Glyph, text: string, width: number, height: number, isMain = false) {
  // One colour serves for the glyph and the words: white on the strong ground, blue on the pale
  // one.
  const color = isMain ? white : blue;
  // The 20 are the icon, 24 × 0.667 = 16, and a gap of 4. With words 39 wide in a button of 84,
  // start is 12.5, the words run from 32.5 to 71.5, and 12.5 remain on the right.
  const start = (width - 20 - widthOf(text, 13)) / 2;
  return svg(
    width,
    height,
    ground(width, height, isMain ? sky : pale, height / 2),
    at(start, height / 2 - 8, strokesOf(glyph, color, 2), { size: 0.667 }),
    letters(text, 13, { x: start + 20, y: height / 2 + 4.7, color, weight: 900, anchor: 'start' }),
  );
}

const plus: Glyph = { strokes: 'M12 5v14M5 12h14' };
const list: Glyph = { strokes: 'M9 6.5h11M9 12h11M9 17.5h11M4.5 6.5v.1M4.5 12v.1M4.5 17.5v.1' };
const shield: Glyph = {
  strokes:
    'M12 3.2l6.3 2.3a1.7 1.7 0 0 1 1.2 1.6v4.6c0 4.4-2.9 7.5-7.5 9.3-4.6-1.8-7.5-4.9-7.5-9.3V7.1a1.7 1.7 0 0 1 1.2-1.6zM8.8 12l2.4 2.4 4.2-4.6',
};

/**
 * The keys are both folder and picture name once they are exported, so renaming one moves its
 * picture as well. The add_word_icon button is not in here because its picture is named
 * differently from its folder.
 */
const pictures: Drawings = {
  prompt_tag: svg(
    164,
    36,
    title('提词器', { x: 2, baseline: 26, size: 22 }),
    slogan('录视频不忘词', 74, 19, 11),
  ),
  word_list_icon: button(list, '台词本', 84, 30),
  forbid_button: button(shield, '违禁词检测', 106, 32),
  ai_button: button(glyphs.glow, 'AI 改写', 88, 32),
  panel_icon: icon(board),
  camera_icon: icon(shooting),
  float_icon: icon(floating, white),
  ticiban_icon: button(board, '提词板', 103, 30),
  paishe_tici_icon: button(shooting, '拍摄提词', 103, 30),
  float_tici_icon: button(floating, '悬浮提词', 103, 30, true),
  favorite_icon: svg(11, 11, at(5.5, 5.7, path(star, '#FFB023'))),
  more_icon: svg(30, 20, ...[8, 15, 22].map((x) => at(x, 10, disc(1.9, grey)))),
  folder_icon: svg(24, 24, at(12, 12.5, folder(), { size: 0.37 })),
};

/** Each lies in a folder of its own name. */
export const prompt: Drawings = {
  ...Object.fromEntries(
    Object.entries(pictures).map(([name, drawing]) => [`${name}/${name}`, drawing]),
  ),
  'add_word_icon/home_new_tai_ci_3x': button(plus, '新建台词', 96, 30, true),
};
