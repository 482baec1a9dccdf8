/*
 * Pins down how the parsers read the loose structures that a result field can have. The table runs
 * each row as its own case, with a parser, an input and the expected output. A separate test
 * covers parseDuibiaoStyles, which builds on several of these parsers.
 */
import { expect, it } from 'vitest';
import {
  formatVisionValue,
  parseNeirongTabs,
  resultImageUrls,
  visionToProductTopics,
  visionToStringLines,
} from './parsers';
import { parseDuibiaoStyles } from './posts/duibiaoStyles';

/**
 * Reduces a tab to one string, so that the table can compare label and content together.
 */
const tabs = (value: unknown) =>
  parseNeirongTabs(value).map(({ label, content }) => `${label}=${content}`);

// The less obvious rules: `items` that isn't a list counts as an ordinary field, empty entries are
// dropped but still use up a number, and named fields win over `text`.
it.each<[string, (value: unknown) => unknown, unknown, unknown]>([
  ['images', resultImageUrls, ['a', '', 3, ' b', ['c']], ['a', ' b']],
  ['images', resultImageUrls, { url: 'a' }, []],
  ['text', formatVisionValue, { 卖点: [' a ', ' b '], none: null, n: 3 }, '卖点: a\nb\nn: 3'],
  ['text', formatVisionValue, { items: 'abc' }, 'items: abc'],
  ['lines', visionToStringLines, { text: ' a \n\n b' }, ['a', 'b']],
  ['lines', visionToStringLines, { items: ['a\nb', 4, ['x'], { text: ' c' }] }, ['a\nb', 'c']],
  ['lines', visionToStringLines, { 1: 'a', 2: 'b' }, []],
  ['topics', visionToProductTopics, '#a，#b,#c\n#a\nx,', ['#a', '#b', '#c', 'x,']],
  ['tabs', tabs, 'a\n\n\nb', ['正文 1=a', '正文 2=b']],
  ['tabs', tabs, { text: 'a\nb' }, ['正文=a\nb']],
  ['tabs', tabs, { items: ['', 'x'], other: 'y' }, ['正文 2=x']],
  ['tabs', tabs, { abcdefghijk: ['x'], empty: '', text: 'y' }, ['abcdefgh…=x']],
  ['tabs', tabs, 5, ['正文=5']],
  ['tabs', tabs, {}, []],
])('parses %s (case %#)', (_name, read, value, expected) => {
  expect(read(value)).toEqual(expected);
});

// Covers numeric keys sorted by value, a flat field that beats the nested one, and several
// sections merged into one body.
it('parses the styles of a comparison post from flat and nested fields', () => {
  const styles = parseDuibiaoStyles({
    biaoti_tongdian: { 10: 'b', 2: 'a' },
    biaoti: { tongdian: 'outdone', guimi: { items: ['x'] } },
    neirong_guimi: 'a\n\n\nb',
    neirong: { zhuanye: ['c', '', { text: 'd' }] },
  });
  expect(
    styles.map(({ titles, bodies }) => [titles, bodies.map(({ content }) => content)]),
  ).toEqual([
    [['a', 'b'], []],
    [['x'], ['a\n\nb']],
    [[], ['c\n\nd']],
  ]);
});
