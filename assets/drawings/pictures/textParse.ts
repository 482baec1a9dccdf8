/*
 * Draws the pictures for turning speech into text: titles, buttons, tags, the sound strip and the
 * handle in its two states. The strip's heights are computed when the module loads and handed to
 * `wave`; the rest is composed from shared shapes and words. `polish_banner` takes its ground and
 * layout from `sheetTop`.
 */
import { records, webButton } from './buttons';
import { ground, line, lines, path, sparkle, wave } from './shapes';
import { sheetTop } from './sheets';
import { at, blue, type Drawings, faint, grey, sky, svg, white } from './svg';
import { badge, stack } from './things';
import { letters, slogan, title } from './words';

/**
 * Uneven heights without chance, so each run gives the same picture and `write` finds nothing
 * changed. They lie between 5 and 20: index 0 gives 5, and index 1 gives 5 + 15 × 0.73, rounded to
 * 16. With a step of 5 the 45 bars take 220 plus one bar's width of 2.6, which just fits the 224
 * of `audio_progress_bg`.
 */
const strip = Array.from({ length: 45 }, (_, i) =>
  Math.round(5 + 15 * Math.abs(Math.sin(i * 0.9) * Math.cos(i * 0.37))),
);

/**
 * `chevron` is a path around 0, 0. As y grows downwards, the collapsed one points up and the
 * expanded one down; the shape beneath is the same.
 */
const handle = (chevron: string) =>
  svg(
    52,
    20,
    path('M0 20c7 0 7.5-4 9-9.5C11 3.5 13 0 19 0h14c6 0 8 3.5 10 10.5 1.5 5.5 2 9.5 9 9.5z', white),
    at(26, 11, line(chevron, grey, 2)),
  );

/**
 * `float_platform_title` is mirrored around 161.5: the sparkles stand at 82 and 323 - 82 = 241,
 * and both rules end 34 from their edge. Move such pairs together. `polish_banner` passes no
 * middle, so it is 58 and the title's baseline is at 56.
 */
export const textParse: Drawings = {
  title: svg(187, 44, title('转文字', { baseline: 30 }), slogan('音视频秒变文字', 76, 23, 11.5)),
  records_title: svg(76, 28, title('历史记录', { baseline: 21, size: 18 })),
  records_button: records('历史记录'),
  time_icon: svg(16, 16, at(8, 8, badge('hands', sky, 6.6))),
  web_to_text_slogan: webButton('电脑网页版也能转文字', 172, 38),
  float_platform_title: svg(
    323,
    22,
    letters('选择要录制的平台', 16, { x: 161.5, y: 17, weight: 900 }),
    at(82, 11, sparkle(11, blue)),
    at(241, 11, sparkle(11, blue)),
    line('M34 11h34', faint, 2),
    line('M255 11h34', faint, 2),
  ),
  ai_tips: svg(
    144,
    14,
    at(6.5, 7, line('M0-5a5 5 0 1 0 0 10A5 5 0 0 0 0-5zM0-.3v2.6M0-2.5v.1', grey, 1.1)),
    letters('内容由 AI 生成，仅供参考', 11, { x: 15, y: 11, color: grey, anchor: 'start' }),
  ),
  deep_seek_tag: svg(
    74,
    22,
    path('M0 0h62a12 12 0 0 1 12 12v10H12A12 12 0 0 1 0 10z', sky),
    at(14, 11, sparkle(10, white)),
    letters('AI 大模型', 10.5, { x: 43, y: 14.8, color: white, weight: 900 }),
  ),
  audio_progress_bg: svg(224, 26, at(112, 13, wave(strip, 5, 2.6, '#A9D0FF'))),
  handle_collapsed: handle('M-5 2.5L0-2.5l5 5'),
  handle_expanded: handle('M-5-2.5L0 2.5l5-5'),
  polish_banner: sheetTop(
    116,
    ['AI 润色', '换一种说法，意思不变'],
    at(0, 0, stack(at(-17, -8, lines([34, 24], 14, 4.4, white)))),
  ),
  text_polish_button: svg(
    160,
    44,
    ground(160, 44, sky, 12),
    at(46, 22, sparkle(17, white)),
    letters('文字润色', 16, { x: 92, y: 27.8, color: white, weight: 900 }),
  ),
};
