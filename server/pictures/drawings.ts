/*
 * Draws the app's pictures as SVG text on request. One table maps each picture name to its size
 * and a function that joins strings of shapes, where later shapes cover earlier ones. The function
 * at the end looks up the name, escapes the query values and wraps the shapes in an svg element of
 * that size. The functions in the table insert their values as they get them, so they depend on
 * this escaping and mustn't be called with raw input.
 */
import { escapeText } from '../host/escapeText.ts';
import { dubbingLibraryDrawings } from './dubbingLibrary.ts';
import { entranceDrawings } from './entrance.ts';
import { homeDrawings } from './home.ts';
import { bold, centred, label, numbered, title } from './lettering.ts';
import { mineDrawings } from './mine.ts';
import { blue, dim, ink, pairs, tones } from './palette.ts';
import { box, type Drawing, glow, shade, shadedBox, within } from './svg.ts';
import { taskCenterDrawings } from './taskCenter.ts';
import { voiceEffect } from './voiceEffects.ts';
import { voiceDrawings } from './voices.ts';
import { wechatDrawings } from './wechat.ts';
import { wordCheckDrawings } from './wordCheck.ts';

const pill = (text: string, y: number) =>
  box(108, 32, 16, blue, `x="17" y="${y}"`) + title(text, 71, y + 23, 19);
/**
 * The screens fit into the phone of copyGuide, which is 142 by 240: 126 by 224 leaves a margin of
 * 8 on each side.
 */
const post =
  box(126, 224, 14, '#8CCBF5', 'x="8" y="8"') +
  '<circle cx="98" cy="52" r="15" fill="#FFF3C4"/><path d="M8 160l42-72 34 52 18-24 32 44v58a14 14 0 0 1-14 14H22a14 14 0 0 1-14-14z" fill="#3E8563"/>';

/** Screens of the steps for copying a link. */
const copySteps: [words: string, screen: string][] = [
  [
    '点「分享」',
    `${post}<circle cx="102" cy="192" r="22" fill="#fff" stroke="#FF5621" stroke-width="4"/><path d="M90 202q2-14 14-14v-6l11 10-11 10v-6q-9 0-14 6z" fill="${ink}"/>`,
  ],
  [
    '复制链接',
    post +
      box(126, 104, 14, '#fff', 'x="8" y="128"') +
      pairs
        .slice(1, 4)
        .map(
          ([colour], index) => `<circle cx="${35 + index * 36}" cy="156" r="13" fill="${colour}"/>`,
        )
        .join('') +
      pill('复制链接', 186),
  ],
  [
    '粘贴并提取',
    box(126, 224, 14, '#F2F6FC', 'x="8" y="8"') +
      box(108, 72, 10, '#fff', 'x="17" y="36"') +
      label('https://…', 25, 64, 18, blue) +
      pill('提取素材', 122) +
      box(108, 50, 10, '#CFE3FF', 'x="17" y="168"') +
      '<path d="M63 181v24l20-12z" fill="#fff"/>',
  ],
];

/**
 * The keys are the names that draw accepts. If two of the spread tables had the same key, the
 * later one would silently replace the earlier.
 */
export const drawings = {
  ...voiceDrawings,
  ...wechatDrawings,
  ...entranceDrawings,
  ...taskCenterDrawings,
  ...homeDrawings,
  ...mineDrawings,
  ...dubbingLibraryDrawings,
  ...wordCheckDrawings,
  voiceEffect,
  avatar: {
    width: 120,
    height: 120,
    // Spreading the string splits it by code points, so an emoji made of two code units isn't cut
    // in half. Without text the circle stays empty.
    draw: ({ text = '' }) =>
      shadedBox(tones(text), 120, 120, 60) + title([...text][0] ?? '', 60, 78, 52),
  },
  /** A button of a tab row. */
  tab: {
    width: 109,
    height: 60,
    // The values are strings, so any non-empty value of on selects the tab, even 0 or false.
    draw: ({ text = '', note = '', on }) =>
      on
        ? shadedBox(['#4DA2FF', blue], 109, 60, 12) +
          title(text, 54.5, 28, 15) +
          label(note, 54.5, 46, 10, '#E3F0FF', centred)
        : box(108, 59, 12, '#fff', 'x=".5" y=".5" stroke="#E9EDF6"') +
          title(text, 54.5, 28, 15, ink) +
          label(note, 54.5, 46, 10, dim, centred),
  },
  badge: {
    width: 36,
    height: 15,
    draw: ({ text = '' }) => box(36, 15, 7.5, '#FF5621') + title(text, 18, 11, 9),
  },
  /** Option in a list, with a title and a description. */
  card: {
    width: 335,
    height: 84,
    // The box is one smaller than the picture and starts at .5, so that its border of 1 fills
    // whole pixels and isn't cut off at the edges.
    draw: ({ text = '', note = '' }) =>
      box(334, 83, 14, '#F5F9FF', 'x=".5" y=".5" stroke="#DCEAFE"') +
      box(4, 20, 2, blue, 'x="16" y="18"') +
      label(text, 30, 34, 17, ink, bold) +
      label(note, 30, 60, 13, dim),
  },
  /** Square icon of a tool. */
  tool: {
    width: 96,
    height: 96,
    draw: ({ text = '' }) =>
      shadedBox(tones(text), 96, 96, 24) + title([...text].slice(0, 2).join(''), 48, 59, 30),
  },
  /** Wide banner that links to something. */
  banner: {
    width: 343,
    height: 96,
    // The glows reach past the edge, for example to 300 + 58 = 358 of 343, so they are clipped to
    // the rounded box.
    draw: ({ text = '', note = '' }) =>
      shadedBox(tones(text), 343, 96, 14) +
      within(343, 96, 14, glow(300, 20, 58) + glow(262, 96, 34)) +
      label(text, 20, 44, 20, '#fff', bold) +
      label(note, 20, 70, 13, '#fff'),
  },
  /** Button with text, for places that only accept pictures. */
  button: {
    width: 280,
    height: 44,
    draw: ({ text = '' }) => shadedBox(['#4DA2FF', blue], 280, 44, 22) + title(text, 140, 28, 16),
  },
  /** Background for a row of icons, with a title. */
  platformSection: {
    width: 355,
    height: 103,
    draw: ({ text = '' }) =>
      shadedBox(['#CFE4FF', '#EEF6FF'], 355, 103, 12) + label(text, 14, 25, 14, ink, bold),
  },
  poster: {
    width: 300,
    height: 350,
    draw: ({ text = '', note = '' }) =>
      shadedBox(tones(text), 300, 350, 20) +
      within(300, 350, 20, glow(240, 70, 110) + glow(40, 330, 90)) +
      label(text, 28, 250, 40, '#fff', bold) +
      label(note, 28, 296, 22, '#fff'),
  },
  /** A small hint in a header. */
  tip: {
    width: 131,
    height: 36,
    draw: ({ text = '' }) =>
      box(130, 35, 18, '#EAF3FF', 'x=".5" y=".5" stroke="#CFE3FF"') +
      '<circle cx="20" cy="18" r="9" fill="#2388FF"/><path d="M17.5 14v8l6-4z" fill="#fff"/>' +
      label(text, 36, 23, 14, blue, bold),
  },
  /** Numbered instructions, separated by bars. */
  steps: {
    width: 502,
    height: 420,
    // The rows are at 150, 246 and 342, so three instructions fit: a fourth would be at 438, below
    // the picture's edge. Without lines, a single number with no text is drawn.
    draw: ({ text = '', lines = '' }) =>
      box(500, 418, 28, '#F5F9FF', 'x="1" y="1" stroke="#DCEAFE" stroke-width="2"') +
      label(text, 36, 70, 32, ink, bold) +
      lines
        .split('|')
        .map((line, index) => numbered(index + 1, line, 58, 150 + index * 96, 24))
        .join(''),
  },
  copyGuide: {
    width: 502,
    height: 440,
    // The phones start at 20, 180 and 340. The last one ends at 482, which leaves the same margin
    // of 20 on the right.
    draw: () =>
      box(500, 438, 28, '#F5F9FF', 'x="1" y="1" stroke="#DCEAFE" stroke-width="2"') +
      title('三步提取素材', 251, 58, 32, ink) +
      copySteps
        .map(
          ([words, screen], index) =>
            `<g transform="translate(${20 + index * 160} 86)">${box(142, 240, 22, '#30394C')}${screen}<circle cx="71" cy="272" r="18" fill="${blue}"/>${title(`${index + 1}`, 71, 280, 22)}${title(words, 71, 324, 25, ink)}</g>`,
        )
        .join(''),
  },
  /** All supported platforms. */
  platforms: {
    width: 750,
    height: 900,
    draw: () =>
      box(750, 900, 0, '#fff') +
      [
        '浅滩',
        '纸鸢',
        '麦浪电台',
        '晚风',
        '拾光相册',
        '一日一页',
        '山海图志',
        'Northpier',
        '小院课堂',
      ]
        .map((name, index) => {
          // Columns start at 40, 275 and 510, rows at 40, 325 and 610. Index 5 is the third column
          // of the second row: 510, 325.
          const x = 40 + (index % 3) * 235;
          const y = 40 + Math.floor(index / 3) * 285;
          // Each gradient needs its own id: with a shared one, all icons would get the same
          // colours.
          return `<g transform="translate(${x} ${y})">${shade(tones(name), `tone${index}`)}${box(200, 245, 32, '#F7F9FC')}${box(104, 104, 28, `url(#tone${index})`, 'x="48" y="34"')}${title([...name][0]!, 100, 106, 52)}${label(name, 100, 196, 28, ink, centred)}</g>`;
        })
        .join(''),
  },
} satisfies Record<string, Drawing>;

export function draw(name: string, query: URLSearchParams): string | null {
  // Only the table's own keys count, so names like constructor, which objects inherit, give null
  // as well.
  if (!Object.hasOwn(drawings, name)) return null;
  const { width, height, draw } = drawings[name as keyof typeof drawings] as Drawing;
  // Of repeated parameters, the last one wins.
  const values = Object.fromEntries([...query].map(([key, value]) => [key, escapeText(value)]));
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}" font-family="Noto Sans CJK SC, PingFang SC, Microsoft YaHei, sans-serif">${draw(values)}</svg>`;
}
