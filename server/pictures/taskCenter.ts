/*
 * Draws the cards, buttons and banners of a task centre by joining shapes and words, back to
 * front. Where no fixed colours are given, the text picks them through `tones`; for task icons it
 * also picks the symbol, by the words it contains. `coin` is the shared ornament.
 */
import { bold, centred, label, numbered, title } from './lettering.ts';
import { blue, dim, ink, tones } from './palette.ts';
import { box, type Drawing, glow, shadedBox, within } from './svg.ts';
import { type SymbolName, symbolAt } from './symbols.ts';

/**
 * Drawn at radius 20 around the origin and then scaled, so a radius of 11 gives 0.55 and thinner
 * lines as well.
 */
const coin = (x: number, y: number, radius: number) =>
  `<g transform="translate(${x} ${y}) scale(${radius / 20})"><circle r="20" fill="#FFC53D"/><circle r="15" fill="none" stroke="#FFF0BF" stroke-width="2"/><path d="M0-8l2.5 5 5.5 1-4 4 1 5.5L0 5l-5 2.5L-4 2l-4-4 5.5-1z" fill="#fff" stroke="#fff" stroke-linejoin="round"/></g>`;

/**
 * The first match wins, so the order matters: 提取文案 matches 文案 before 提取 and gets `linkText`, not
 * `link`.
 */
const TASK_SYMBOLS: [RegExp, SymbolName][] = [
  [/签/, 'star'],
  [/看/, 'film'],
  [/逛/, 'bag'],
  [/体验/, 'target'],
  [/配音|克隆|声/, 'microphone'],
  [/文字|文案/, 'linkText'],
  [/提取/, 'link'],
  [/图/, 'picture'],
  [/礼|奖|赠|活动/, 'gift'],
];

/**
 * Names that match no pattern get the wand.
 */
const symbolOfTask = (name: string): SymbolName =>
  TASK_SYMBOLS.find(([words]) => words.test(name))?.[1] ?? 'wand';

export const taskCenterDrawings = {
  taskCard: {
    width: 113,
    height: 92,
    draw: ({ text = '', note = '' }) =>
      shadedBox(tones(text), 113, 92, 0) +
      glow(100, 84, 46) +
      label(text, 12, 28, 17, '#fff', bold) +
      label(note, 12, 48, 13, '#fff') +
      coin(68, 72, 11) +
      coin(88, 66, 17),
  },
  taskIcon: {
    width: 72,
    height: 72,
    draw: ({ text = '' }) =>
      shadedBox(tones(text), 72, 72, 20) + symbolAt(symbolOfTask(text), 36, 36, 40),
  },
  /** In pixels, with three per point. */
  taskButton: {
    width: 198,
    height: 96,
    // Any non-empty `done` counts, even the text "false", as values are strings. The radius of 48
    // is half the height, which makes the ends round.
    draw: ({ text = '', done }) =>
      done
        ? box(198, 96, 48, '#F4F5F7') + title(text, 99, 62, 39, dim)
        : shadedBox(['#FF4949', '#FF8A3D'], 198, 96, 48) + title(text, 99, 62, 39),
  },
  activityBanner: {
    width: 174,
    height: 68,
    draw: ({ text = '', note = '' }) =>
      shadedBox(['#FFF7E6', '#FFE3C7'], 174, 68, 0) +
      label(text, 12, 30, 16, '#A8320F', bold) +
      label(note, 12, 50, 12, '#E0662B') +
      coin(144, 34, 18),
  },
  signGift: {
    width: 76,
    height: 60,
    draw: ({ text = '', note = '' }) =>
      shadedBox(['#FFF7E6', '#FFE3C7'], 76, 60, 0) +
      title(text, 38, 27, 16, '#A8320F') +
      coin(19, 42, 7) +
      label(note, 29, 46.5, 13, '#E0662B', bold),
  },
  slogan: {
    width: 375,
    height: 104,
    draw: ({ text = '', note = '' }) =>
      label(text, 24, 52, 30, ink, 'font-weight="900"') +
      label(note, 24, 80, 14, blue) +
      coin(284, 70, 15) +
      coin(322, 50, 32),
  },
  activityGuide: {
    width: 375,
    height: 196,
    // Steps are separated by "|" and numbered from 1. They stand 38 apart from y = 66, so the
    // third is at 142 and three fit on the card, which ends at 176.
    draw: ({ lines = '' }) =>
      box(355, 176, 16, '#fff', 'x="10"') +
      label('活动攻略', 26, 33, 16, ink, bold) +
      lines
        .split('|')
        .map((line, index) => numbered(index + 1, line, 37, 66 + index * 38, 11))
        .join(''),
  },
  /** Screenshot of a phone with some app. */
  screenshot: {
    width: 180,
    height: 320,
    // The coin's centre, (90, 102), is the middle of the white square at (58, 70).
    draw: ({ text = '', note = '' }) =>
      shadedBox(tones(text), 180, 320, 0) +
      within(180, 320, 0, glow(160, 40, 80) + glow(10, 300, 70)) +
      box(64, 64, 16, '#fff', 'x="58" y="70"') +
      coin(90, 102, 20) +
      title(text, 90, 172, 22) +
      box(124, 36, 18, '#fff', 'x="28" y="236"') +
      label(note, 90, 260, 15, ink, centred),
  },
} satisfies Record<string, Drawing>;
