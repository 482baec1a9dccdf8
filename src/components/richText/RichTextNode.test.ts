import { expect, it } from 'vitest';
import { nodeWithString, type RichTextNode, treeOf } from './RichTextNode';

/** Converts the tree back to a string, with each node's content in brackets after its tag. */
const shape = ({ name, attributes, textAndSubnodes }: RichTextNode): string => {
  const inner = textAndSubnodes.map((part) => (typeof part === 'string' ? part : shape(part)));
  const value = attributes.value ? `=${attributes.value}` : '';
  return name === 'null' ? inner.join('') : `${name}${value}(${inner.join('')})`;
};

it.each([
  ['没有标签，1 < 2 & 3 > 2', '没有标签，1 < 2 & 3 > 2'],
  ['<color value="#8C8C8C">一<b>二</b>三</color>四', 'color=#8C8C8C(一b(二)三)四'],
  ["<SIZE VALUE='15'>大</SIZE>", 'size=15(大)'],
  ['开头<b>一直到末尾', '开头b(一直到末尾)'],
  ['第一行<br>第二行<br/>第三行', '第一行\n第二行\n第三行'],
  // Hides only the content of unknown tags, at any depth.
  ['前<em>藏<b>也藏</b></em>后', '前后'],
  ['<b>一<em>藏</em>二</b>三', 'b(一二)三'],
  ['<b>一<em>没有关上</b>二', 'b(一没有关上)二'],
  ['多余</b>的结尾', '多余的结尾'],
  ['&lt;b&gt; &amp; &#20013; &没有; &constructor;', '<b> & 中 &没有; &constructor;'],
])('parses %s', (source, expected) => expect(shape(nodeWithString(source))).toBe(expected));

it('parses thousands of unfinished tags at once, and nests only some of them', () => {
  const unfinished = '<b'.repeat(3000);
  const start = performance.now();
  expect(shape(nodeWithString(unfinished))).toBe(unfinished);
  expect(performance.now() - start).toBeLessThan(2000);
  // Rendering one view in another hundreds of times would overflow the stack.
  expect(shape(nodeWithString('<b>'.repeat(800))).split('b(').length).toBeLessThan(200);
});

it('removes the oldest text from the cache', () => {
  const texts = Array.from({ length: 100 }, (_, index) => `文字 ${index}`);
  const trees = texts.map(treeOf);
  treeOf('');
  expect(treeOf(texts[0]!)).toBe(trees[0]);
  treeOf('又一条');
  expect(treeOf(texts[1]!)).toBe(trees[1]);
  expect(treeOf(texts[0]!)).not.toBe(trees[0]);
});
