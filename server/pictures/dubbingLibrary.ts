/*
 * Draws covers for sounds and a guide to the quota. The exported table is spread into the one in
 * drawings.ts, whose draw function escapes the values before they get here.
 */
import { bold, label, title } from './lettering.ts';
import { blue, dim, ink, tones } from './palette.ts';
import { box, type Drawing, glow, shadedBox } from './svg.ts';

const note = '<path d="M42 30l30-6v38a8 7 0 1 1-5-6.5V35l-20 4v29a8 7 0 1 1-5-6.5z" fill="#fff"/>';
/**
 * The bars are centred on 50 and span 22 to 78: a height of 32 reaches from 34 to 66.
 */
const bars = [14, 32, 50, 26, 40, 16]
  .map((height, index) =>
    box(6, height, 3, '#fff', `x="${22 + index * 10}" y="${50 - height / 2}"`),
  )
  .join('');

const rules = [
  '合成成功后，按文案字数扣除',
  '试听和合成失败不消耗字符',
  '额度在每月 1 日恢复，不累计',
];

export const dubbingLibraryDrawings = {
  materialCover: {
    width: 100,
    height: 100,
    // Any kind but music, even a missing one, gets the bars.
    draw: ({ text, kind }) =>
      shadedBox(tones(text), 100, 100, 0) + glow(84, 12, 40) + (kind === 'music' ? note : bars),
  },
  quotaGuide: {
    width: 710,
    height: 340,
    draw: () =>
      box(710, 340, 0, '#fff') +
      label('额度怎么算？', 32, 66, 32, ink, bold) +
      rules
        .map((rule, index) => {
          const y = 134 + index * 72;
          return `<circle cx="54" cy="${y}" r="20" fill="${blue}"/>${title(String(index + 1), 54, y + 8, 24)}${label(rule, 94, y + 10, 27, dim)}`;
        })
        .join(''),
  },
} satisfies Record<string, Drawing>;
