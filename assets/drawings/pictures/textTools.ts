/*
 * Draws a logo and a title for the text tools and a numbered set of line icons. Logos are signs on
 * a common stack, titles share height and letter size, and the line icons are bare paths turned
 * into pictures by one `map`. The last record joins the fixed names with the numbered ones.
 */
import { disc, line, lines, path, sparkle } from './shapes';
import { at, blue, type Drawings, svg, white } from './svg';
import { stack } from './things';
import { headline, letters } from './words';

/**
 * Height and letter size are fixed here so that the titles match; only the width follows the
 * length of the text.
 */
const toolTitle = (text: string, width: number) => headline(text, width, 29, 21);

const node = (x: number, y: number, radius = 4.5) => at(x, y, disc(radius, white));
/**
 * The sign is drawn around 0, 0 and handed to the stack, so the 1.05 scale enlarges both together.
 * Its coordinates are therefore not those of the 80 by 80 picture.
 */
const toolLogo = (sign: string) => svg(80, 80, at(36.5, 45, stack(sign), { size: 1.05 }));

/**
 * In the mind map the branches end at x 10, while the nodes at 13 with radius 4.5 begin at 8.5, so
 * they overlap and no gap shows. Keep that overlap when moving a node. The line and the nodes are
 * all white, which makes them read as one shape.
 */
const starts: Drawings = {
  ai_tool_logo_rewrite: toolLogo(
    at(-17, -8, lines([18, 12], 13, 4.4, white)) +
      at(9, 1, path('M-9 5.5L4.5-8a4.3 4.3 0 0 1 6 6L-3 11.5l-7.2 1.2z', white)),
  ),
  ai_tool_logo_summary: toolLogo(
    at(-17, -11, lines([34, 34, 14], 11, 4.4, white)) + at(12, 11, sparkle(16, white)),
  ),
  ai_tool_logo_mind_map: toolLogo(
    line('M-14 0H10M-4 0c0-11 4-12 14-12M-4 0c0 11 4 12 14 12', white, 3) +
      node(-15, 0, 6) +
      node(13, -12) +
      node(13, 0) +
      node(13, 12),
  ),
  ai_tool_logo_translation: toolLogo(
    letters('文', 22, { x: -11, y: 5, color: white, weight: 900 }) +
      letters('A', 22, { x: 13, y: 13, color: white, weight: 900 }),
  ),
  ai_tool_title_rewrite: toolTitle('原创改写', 109),
  ai_tool_title_guide: toolTitle('AI 导读', 109),
  ai_tool_title_summary: toolTitle('总结提炼', 109),
  ai_tool_title_mind_map: toolTitle('AI 思维导图', 129),
  ai_tool_title_translation: toolTitle('AI 翻译', 109),
  ai_tool_title_speech_summary: toolTitle('发言人总结', 118),
};

/** What a tool is good at, in the order of the cards. */
const highlights = [
  'M4 7a3 3 0 0 1 3-3h6M20 11v4a3 3 0 0 1-3 3h-5l-4 3v-3H7a3 3 0 0 1-3-3V7M8 11.5h7M18.5 3v5M16 5.5h5',
  'M14.5 5.5l4 4L8 20H4v-4zM14 20h6M12.5 7.5l4 4',
  'M12 3.5l8.5 4.5L12 12.5 3.5 8zM4 12.3l8 4.2 8-4.2M4 16.3l8 4.2 8-4.2',
  'M4 6h9M4 12h6M4 18h6M16.5 9.5l1.4 2.9 3.1.4-2.3 2.2.6 3.2-2.8-1.5-2.8 1.5.6-3.2-2.3-2.2 3.1-.4z',
  'M2.5 12c2-4 5.4-6.5 9.5-6.5s7.5 2.5 9.5 6.5c-2 4-5.4 6.5-9.5 6.5S4.5 16 2.5 12zM12 9a3 3 0 1 0 0 6 3 3 0 0 0 0-6z',
  'M12 6.5C10 5 7 4.5 3.5 4.5V18c3.5 0 6.5.5 8.5 2 2-1.5 5-2 8.5-2V4.5C17 4.5 14 5 12 6.5zM12 6.5V20',
  'M4 4.5h16l-6 7.5v6l-4 2.5V12z',
  'M9 17.5c0-2.5-3-3.7-3-7.5a6 6 0 0 1 12 0c0 3.8-3 5-3 7.5zM10 20.5h4M12 12.5v5',
  'M13 3L5 13.5h6L10.5 21 19 10.5h-6z',
  'M9.5 3.5h5V8h-5zM4 16h5v4.5H4zM15 16h5v4.5h-5zM12 8v4M6.5 16v-4h11v4',
  'M6.5 4h11A2.5 2.5 0 0 1 20 6.5v11a2.5 2.5 0 0 1-2.5 2.5h-11A2.5 2.5 0 0 1 4 17.5v-11A2.5 2.5 0 0 1 6.5 4zM8.5 16v-4M12 16V8M15.5 16v-6',
  'M7 4h10a3 3 0 0 1 3 3v8a3 3 0 0 1-3 3h-5l-4 3v-3H7a3 3 0 0 1-3-3V7a3 3 0 0 1 3-3zM8.5 11l2.5 2.5 4.5-5',
  'M12 5.5a6.5 6.5 0 1 0 0 13 6.5 6.5 0 0 0 0-13zM12 2.5V8M12 16v5.5M2.5 12H8M16 12h5.5',
  'M12 3.5a8.5 8.5 0 0 0 0 17c1.6 0 2.2-1 1.8-2.3-.5-1.6.5-2.7 2.2-2.7h1.5c2 0 3-1.3 3-3.5 0-4.7-3.8-8.5-8.5-8.5zM8 10v.1M12 7.5v.1M16 10v.1',
  'M4 8V6a2 2 0 0 1 2-2h2M16 4h2a2 2 0 0 1 2 2v2M4 16v2a2 2 0 0 0 2 2h2M16 20h2a2 2 0 0 0 2-2v-2M12 7.5a2.3 2.3 0 1 0 0 4.6 2.3 2.3 0 0 0 0-4.6zM8 16.5c.8-1.6 2.2-2.3 4-2.3s3.2.7 4 2.3',
  'M3.5 10v4M7.5 6.5v11M11.5 9v6M15.5 9.5c1.3 1.4 1.3 3.6 0 5M18 7c2.7 2.8 2.7 7.2 0 10',
  'M4 4v13.5A2.5 2.5 0 0 0 6.5 20H20M8 15l3.5-4 3 2.5L19 8M15.5 7.5H19V11',
].map((strokes, i): [string, string] => [
  `ai_tool_highlights_icon_${i + 1}`,
  svg(24, 24, line(strokes, blue, 1.7)),
]);

/**
 * The icons are numbered by their place in the list, from 1 to 17. A path put in the middle would
 * shift the later names onto other drawings, so add new ones at the end. The paths are drawn for a
 * 24 by 24 picture from its top left corner, without `at`. The tuple type in the `map` lets
 * `Object.fromEntries` keep the values typed as strings.
 */
export const textTools: Drawings = { ...starts, ...Object.fromEntries(highlights) };
