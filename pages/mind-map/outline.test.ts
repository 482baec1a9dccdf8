/*
 * Checks the trees of `outlineOf` by writing each as one line, with children in brackets after
 * their parent: 一 with the children 二 and 三 becomes 一(二,三).
 */
import { expect, it } from 'vitest';
import { type Branch, outlineOf } from './outline';

/**
 * Line breaks and the spaces around them are removed, so a table's HTML also fits on one line.
 */
const shape = ({ content, children }: Branch): string =>
  content.trim().replace(/\s*\n\s*/g, '') +
  (children.length ? `(${children.map(shape).join()})` : '');

it.each([
  ['## 光线\n- 靠窗\n- 补光\n### 夜里\n- 台灯', '光线(靠窗,补光,夜里(台灯))'],
  [
    '# 拍摄\n一句话\n- 甲\n\n|列|\n|-|\n|值|\n## 后期',
    /^拍摄\(一句话,甲,<table>.*值.*<\/table>,后期\)$/,
  ],
  ['1. 甲\n   - 乙\n\n     丙\n2. 丁\n\n尾', '(1. 甲(乙(丙)),2. 丁,尾)'],
  ['# 一\n### 二\n## 三\n# 四', '(一(二,三),四)'],
  [
    '**价** 3*4=12，5*6=30，5~6人 <img src=x>',
    '<strong>价</strong> 3*4=12，5*6=30，5~6人 &lt;img src=x&gt;',
  ],
])('creates a branch for every line of %j', (text, expected) => {
  if (typeof expected === 'string') expect(shape(outlineOf(text))).toBe(expected);
  else expect(shape(outlineOf(text))).toMatch(expected);
});
