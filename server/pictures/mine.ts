/*
 * Draws small tiles and banners in which the text decides the look: it is printed, turned into a
 * colour pair by `tones` and, for tools and platforms, used as the key of the icon. Rewording a
 * text can therefore change its colours and lose its icon.
 */
import { bold, centred, label, title } from './lettering.ts';
import { ink, tones } from './palette.ts';
import { box, type Drawing, glow, shadedBox } from './svg.ts';

/** SVG paths on a 24 × 24 grid. */
const signs: Record<string, string | undefined> = {
  积分中心: 'M12 3l2.8 5.8 6.2.9-4.5 4.4 1.1 6.2-5.6-3-5.6 3 1.1-6.2L3 9.7l6.2-.9z',
  下载管理: 'M12 4v11m-5-5l5 5 5-5M5 20h14',
  我的声音: 'M9 6a3 3 0 0 1 6 0v5a3 3 0 0 1-6 0zM6 11a6 6 0 0 0 12 0M12 17v4',
  提词器: 'M4 5h16v14H4zM8 10h8M8 14h5',
  小程序: 'M12 8v8a3.5 3.5 0 1 1-3.5-3.5M12 8a3.5 3.5 0 1 1 3.5 3.5',
  网页端: 'M3 12a9 9 0 1 0 18 0a9 9 0 1 0-18 0h18M12 3q-7 9 0 18q7-9 0-18',
  插件端: 'M9 3v5m6-5v5M6 8h12v3a6 6 0 0 1-12 0zM12 17v4',
  电脑端: 'M3 5h18v12H3zM8 21h8',
};

/**
 * A name without an entry gives an empty path, which draws nothing. The line width scales too: 1.9
 * becomes about 1.6 at 0.84.
 */
const sign = (name: string, x: number, y: number, colour: string, scale = 1) =>
  `<path d="${signs[name] ?? ''}" transform="translate(${x} ${y}) scale(${scale})" fill="none" stroke="${colour}" stroke-width="1.9" stroke-linecap="round" stroke-linejoin="round"/>`;

export const mineDrawings = {
  mineTool: {
    width: 80,
    height: 69,
    // At 0.84 the icon is about 20 wide, so starting at (30, 16) centres it in the 32-wide square
    // at (24, 10).
    draw: ({ text = '' }) =>
      box(80, 69, 12, '#fff') +
      shadedBox(tones(text), 32, 32, 10, 'x="24" y="10"') +
      sign(text, 30, 16, '#fff', 0.84) +
      label(text, 40, 59, 12, ink, centred),
  },
  platformEntry: {
    width: 60,
    height: 42,
    draw: ({ text = '' }) =>
      sign(text, 18, 0, tones(text)[1]) + label(text, 30, 39, 11, ink, centred),
  },
  mineBanner: {
    width: 174,
    height: 65,
    draw: ({ text = '', note = '' }) =>
      shadedBox(tones(text), 174, 65, 0) +
      glow(160, 14, 38) +
      label(text, 14, 29, 15, '#fff', bold) +
      label(note, 14, 48, 11, '#fff'),
  },
  helpCover: {
    width: 119,
    height: 68,
    // The faint question mark is drawn first, to stay behind the title.
    draw: ({ text = '' }) =>
      shadedBox(tones(text), 119, 68, 0) +
      title('?', 100, 70, 72, '#ffffff33') +
      title(text, 54, 40, 16),
  },
} satisfies Record<string, Drawing>;
