/*
 * Checks how a selection lasts: for each platform if remembering is on, and for one link while the
 * text around it changes. The mocked answers are looked up by the content of the request.
 */
import { beforeEach, expect, it, vi } from 'vitest';

const server = vi.hoisted(() => ({ answers: {} as Record<string, unknown> }));
vi.mock('../../model/api', () => ({
  fetchSourceParseProfileCateInfo: async ({ content }: { content: string }) => ({
    category_info: await server.answers[content],
  }),
}));

import { clearStorage } from '@/services/storage';
import { SourceParseProfileCateController } from './SourceParseProfileCateController';

const category_list = ['post', 'like', 'set'].map((category) => ({ category, title: category }));
const infoOf = (platform_type: string) => ({ category_list, platform_type });

let cate: SourceParseProfileCateController;
beforeEach(() => {
  clearStorage();
  server.answers = { a: infoOf('A'), b: infoOf('B') };
  cate = new SourceParseProfileCateController();
  // The setting lives in a store created once for the module, so clearing the storage alone
  // wouldn't reset it between tests.
  cate.setRemember(false);
});

it('remembers the category of each platform, if enabled', async () => {
  const chosen = async (content: string) => {
    await cate.getCate(content);
    return cate.selected?.category;
  };
  await cate.getCate('a');
  cate.setSelectedIndex(2);
  cate.persistSelectedCategoryIfRemembered();
  // With remembering off nothing was stored, and going from a to b and back loads anew each time,
  // so both start at the first category.
  expect([await chosen('b'), await chosen('a')]).toEqual(['post', 'post']);
  cate.setSelectedIndex(1);
  cate.setRemember(true);
  // Turning the setting on has stored 'like' for platform A, while B has no entry and falls back
  // to 'post'.
  expect([await chosen('b'), await chosen('a')]).toEqual(['post', 'like']);
});

it('keeps the selection until the link changes, and shows no categories of another link', async () => {
  const link = 'https://a.example/1';
  server.answers[link] = infoOf('A');
  await cate.getCate(link);
  cate.setSelectedIndex(1);
  await cate.getCate(`${link} 看看`);
  expect(cate.selected?.category).toBe('like');

  server.answers.lost = Promise.reject(new Error('no network'));
  const late = cate.getCate('a');
  const lost = cate.getCate('lost');
  // The state is emptied synchronously, before either answer arrives.
  expect([cate.selected, cate.platform]).toEqual([undefined, '']);
  await late;
  await expect(lost).rejects.toThrow();
  // The late answer for 'a' belongs to an overtaken request and must not show up, even though the
  // newer one failed.
  expect([cate.selected, cate.platform]).toEqual([undefined, '']);
});
