/*
 * Pins down the Markdown parsers and the plain text made for copying, using tables of input and
 * expected output. Blocks and runs are flattened to short strings, so that each case fits on one
 * line.
 */
import { expect, it } from 'vitest';
import { parseBlocks } from './blocks';
import { renderInlineStyles } from './inline';
import { markdownToPlainText } from './plainText';

it.each([
  ['#### a\n##### b\n> c\n>d', 'h4:a|paragraph:##### b|blockquote:c|paragraph:>d'],
  ['-*-\n- - -\n  - a', 'hr:|listItem:- -|paragraph:  - a'],
  ['3. a\nb\n7. c', '1:a|paragraph:b|2:c'],
  ['1. a\n\n2. b\n\ntext\n1. c\n\n5. d', '1:a|2:b|paragraph:text|1:c|1:d'],
  ['```js\n# a\n\nb\n```\n```\n- open', 'codeBlock:# a\n\nb|codeBlock:- open'],
])('parses the blocks of %j', (text, expected) => {
  // Numbered items print their number in place of the type. In "3. a", "b", "7. c" no blank line
  // precedes the 7, so it counts on from 1 and prints as "2:c".
  const blocks = parseBlocks(text).map(({ type, index, content }) => `${index ?? type}:${content}`);
  expect(blocks.join('|')).toBe(expected);
});

it.each([
  ['**重点：**内容', 'bold(重点：)内容'],
  ['***x***', '*bold(x)*'],
  ['`a*b*c`', 'code(a*b*c)'],
  ['**a**: *b*, *c*', 'bold(a): italic(b), italic(c)'],
  ['snake_case_name __b__ _c_', 'snake_case_name bold(b) italic(c)'],
  ['3*4=12，5*6=30，(1+2)*(3+4)*(5+6)', '3*4=12，5*6=30，(1+2)*(3+4)*(5+6)'],
  ['2**10=1024，2**11=2048，共**3**项', '2**10=1024，2**11=2048，共bold(3)项'],
])('styles %j', (line, expected) => {
  const runs = renderInlineStyles(line).map(({ text, style }) =>
    style ? `${style}(${text})` : text,
  );
  expect(runs.join('')).toBe(expected);
});

// Pairs of line breaks collapse just once: the three after the first heading become two.
it.each([
  ['# 标题\n\n\n1. **粗**和*斜*\n> _引用_', '标题\n\n粗和斜\n引用'],
  ['* a\n* b\n---', 'a\nb'],
  ['![图](a.png) [链接](b)', '图 链接'],
  ['```js\nlet `a`\n```', 'let a'],
  ['3*4=12，5*6=30 https://a.cn/x_y_z', '3*4=12，5*6=30 https://a.cn/x_y_z'],
])('copies %j as plain text', (text, plain) => {
  expect(markdownToPlainText(text)).toBe(plain);
});
