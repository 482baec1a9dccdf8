/*
 * Draws the banner and report heading of the word check, which share one shield, and a round sign
 * with the first character of a platform's name.
 */
import { bold, label, title } from './lettering.ts';
import { blue, dim, ink, tones } from './palette.ts';
import { box, type Drawing, shade, shadedBox } from './svg.ts';

/**
 * Drawn around the origin, from -80 to 82 in height, so that each user places it with a transform.
 * Its fill refers to the id "shade", so the gradient has to be in the same picture.
 */
const shield = `<path d="M0-80l66 24v52c0 42-28 70-66 86-38-16-66-44-66-86v-52z" fill="url(#shade)"/><path d="M-28 0l20 22 38-44" fill="none" stroke="#fff" stroke-width="14" stroke-linecap="round" stroke-linejoin="round"/>`;
const blues = shade(['#76ADFF', blue]);

export const wordCheckDrawings = {
  wordCheckBanner: {
    width: 1179,
    height: 234,
    draw: () =>
      `${blues}<g transform="translate(1040 112)">${shield}</g>` +
      label('违禁词检测', 180, 96, 72, ink, bold) +
      label('发布前查一查，文案更放心', 182, 168, 38, dim),
  },
  wordCheckReport: {
    width: 1047,
    height: 162,
    draw: () =>
      `${blues}${box(1047, 162, 30, '#EAF3FF')}<g transform="translate(90 80) scale(.6)">${shield}</g>` +
      label('检测报告', 160, 102, 56, ink, bold),
  },
  platformSign: {
    width: 96,
    height: 96,
    // Spreading the text splits it by code points, so a first character outside the basic plane
    // isn't cut in half.
    draw: ({ text = '' }) =>
      shadedBox(tones(text), 96, 96, 48) + title([...text][0] ?? '', 48, 67, 54),
  },
} satisfies Record<string, Drawing>;
