import { existsSync } from 'node:fs';

/** The phone's own font for Chinese, and where other systems keep one. */
const phoneFont = '/system/fonts/NotoSansCJK-Regular.ttc';
const places = [
  '/usr/share/fonts/opentype/noto/NotoSansCJK-Regular.ttc',
  '/usr/share/fonts/noto-cjk/NotoSansCJK-Regular.ttc',
  '/usr/share/fonts/google-noto-sans-cjk-fonts/NotoSansCJK-Regular.ttc',
  '/System/Library/Fonts/PingFang.ttc',
  '/System/Library/Fonts/Hiragino Sans GB.ttc',
  '/Windows/Fonts/msyh.ttc',
];

export const font = places.find(existsSync) ?? phoneFont;

export const withFont = (filters: string): string => filters.replaceAll(phoneFont, font);
