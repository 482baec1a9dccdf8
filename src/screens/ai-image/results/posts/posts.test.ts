/*
 * Checks how a post is assembled from the raw `result` of a task, by hand or at random, and how
 * its materials become export sheets. `assemblePicked` is called repeatedly while choices are
 * made: it returns a message for the next missing part as a string, and an object once the post is
 * complete. The random tests fix `Math.random`, which is restored after each test. The last test
 * reads a reference post from raw content.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { materialSheets } from '../../export/sheets';
import { DuibiaoPost } from './DuibiaoPost';
import { ProductPost } from './ProductPost';
import { referencePostOf } from './referencePost';

vi.mock('@/services/clipboard', () => ({ copy: () => {} }));
afterEach(() => void vi.restoreAllMocks());

const product = (result: Record<string, unknown>) => new ProductPost({ task_id: 't', result });

it('asks for every missing part of a product post, and keeps ten topics in the original order', () => {
  // Eleven topics, one more than a post can hold.
  const huati = [...'abcdefghijk'];
  const post = product({
    fengmian: ['c1', 'c2'],
    chanpin: 'p',
    biaoti: 'T',
    neirong: ['x', '**y**'],
    huati,
  });
  expect(post.assemblePicked()).toBe('请先在标题中选中一条');
  post.chooseTitle(0);
  expect(post.assemblePicked()).toBe('请选择话题，或切换为「随机选择」');
  // The presses run from `k` back to `a`, so `a` comes eleventh and is refused. The expected line
  // from b to k follows the list and not the order of the presses.
  for (const index of [...huati.keys()].reverse()) post.toggleTopic(index);
  post.chooseCover(1);
  post.chooseBody(1);
  expect(post.assemblePicked()).toMatchObject({
    title: 'T',
    body: 'y',
    topicsLine: 'b c d e f g h i j k',
    imageUrls: ['c2', 'p'],
  });
});

it.each([
  [0, '1', ['c1', 'p1']],
  [0.999, '2 1', ['c2', 'p5', 'p4', 'p3']],
])('picks a random cover and three pictures (%d)', (random, topicsLine, imageUrls) => {
  // At 0 the post gets one topic and one picture. At 0.999 it gets both topics, the last cover and
  // three of the five pictures, taken from the end.
  vi.spyOn(Math, 'random').mockReturnValue(random);
  const post = product({
    fengmian: ['c1', 'c2'],
    chanpin: ['p1', 'p2', 'p3', 'p4', 'p5'],
    huati: '1,2',
  });
  expect(post.assembleAtRandom()).toMatchObject({ topicsLine, imageUrls });
});

const comparison = () =>
  new DuibiaoPost({
    task_id: 't',
    result: {
      fengmian: [],
      image: ['a', 'a'],
      biaoti: { guimi: 'G', zhuanye: 'G\nZ' },
      neirong_guimi: 'body',
    },
  });

it('a random comparison post uses only styles with content, and names them', () => {
  vi.spyOn(Math, 'random').mockReturnValue(0.9);
  expect(comparison().assembleAtRandom()).toMatchObject({
    title: 'Z',
    body: 'body',
    style: '标题风格：专业；正文风格：闺蜜风',
  });
});

it('changing the title style clears the title, and a cover is required', () => {
  const post = comparison();
  post.chooseTitleStyle(post.styles[1]!);
  post.chooseTitle(0);
  expect(post.assemblePicked()).toBe('当前正文为空');
  post.chooseTitleStyle(post.styles[2]!);
  expect(post.assemblePicked()).toBe('请先在标题中选中一条');
  // The title is still missing here, so the message about the cover shows that covers are checked
  // before titles.
  post.covers.toggleAll();
  expect(post.assemblePicked()).toBe('请至少选择一张封面图');
});

it('exports all materials without duplicates or empty sheets', () => {
  const [summary, ...lists] = materialSheets(comparison().everything);
  expect(summary?.rows).toMatchObject([
    { 生成时间: '', 标题数量: 2, 正文数量: 1, 话题数量: 0, 图片数量: 1 },
  ]);
  expect(lists.map(({ name }) => name)).toEqual(['标题库', '正文库', '图片明细']);
  // Without any content even the summary sheet is left out.
  expect(materialSheets(product({}).everything)).toEqual([]);
});

it.each([
  [{ link_parse: { link_url: '\n露营\r\nHTTPS://a.cn/1，' } }, '露营', 'HTTPS://a.cn/1'],
  [{ link_url: ' own ', link_parse: [] }, '对标链接', 'own'],
])('describes the reference post of %j', (content, titleLine, linkLine) => {
  expect(referencePostOf(content)).toEqual({ titleLine, linkLine, posterUri: '', infoList: [] });
});
