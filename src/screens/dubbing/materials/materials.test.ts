/*
 * Drives a music library through a faked `request`, so that each test decides when and in what
 * order the server answers. Every call is kept in `calls` with its path, its parameters and two
 * functions that settle it; a test answers or fails one of them and then compares the lists. A
 * fresh library is set up before each test, and the rounding test at the end leaves its request
 * open.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { request } from '@/services/request';
import { Session } from '@/services/user/session';
import { MaterialLibrary } from './MaterialLibrary';
import { Stretch } from './Stretch';

// Keeps the other exports of the module real and replaces `request` alone.
vi.mock('@/services/request', async (original) => ({ ...(await original()), request: vi.fn() }));

let calls: {
  path: string;
  params: unknown;
  answer(data?: object): Promise<unknown>;
  fail(): Promise<unknown>;
}[];
let library: MaterialLibrary;

/**
 * The timer fires after the pending promise callbacks, so the library has handled an answer by
 * then.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve));
const last = () => calls.at(-1)!;
const page = (...ids: number[]) => ({
  list: ids.map((source_id) => ({ source_id, title: '' })),
  cursor: { is_more: true },
});
const groups = { list: [{ cid: 'a' }, { cid: 'b' }] };
const idsOf = ({ items }: MaterialLibrary['list']) => items.map(({ source_id }) => source_id);

beforeEach(() => {
  calls = [];
  vi.mocked(request).mockImplementation(
    ({ api, requestParams: params }) =>
      new Promise((resolve, reject) => {
        calls.push({
          path: api.replace('/api/peiyin/material/', ''),
          params,
          answer: (data) => Promise.resolve(resolve(data)).then(settled),
          fail: () => Promise.resolve(reject(new Error('请求超时'))).then(settled),
        });
      }),
  );
  library?.unload();
  library = new MaterialLibrary('music');
  library.setup();
});

it('loads the groups again when reopened after a failure', async () => {
  await last().fail();
  library.unload();
  library.setup();
  await last().answer(groups);
  expect(calls.map(({ path }) => path)).toEqual(['music/group', 'music/group', 'music/list']);
});

it('ignores a late response for another group, also when reopened', async () => {
  await last().answer(groups);
  // With the groups answered, the latest call is the list of group a; the next line asks for group
  // b.
  const late = last();
  library.setSelectedCateIndex(1);
  await last().answer(page(2));
  await late.answer(page(1));
  expect(idsOf(library.list)).toEqual([2]);
  library.unload();
  library.setup();
  expect([idsOf(library.list), last().params]).toEqual([[], { cid: 'a', cursor: null }]);
});

it('loads further pages for the submitted keyword, and clears the results if a search fails', async () => {
  library.setKeyword('雨');
  library.search();
  await last().answer(page(1));
  // The new keyword is typed but not submitted, so the next page must still belong to 雨.
  library.setKeyword('风');
  void library.searchList.loadMore();
  expect(last().params).toMatchObject({ keyword: '雨' });
  library.search();
  await last().fail();
  expect(idsOf(library.searchList)).toEqual([]);
});

it('marks a favourite in both lists after the server has confirmed it, and only for this account', async () => {
  await last().answer(groups);
  await last().answer(page(1));
  library.search();
  await last().answer(page(1));
  const stars = () =>
    [library.list, library.searchList].map(({ items }) => !!items[0]?.is_favorite);
  void library.didFavoriteButtonClicked(library.list.items[0]!);
  await last().fail();
  expect(stars()).toEqual([false, false]);
  void library.didFavoriteButtonClicked(library.list.items[0]!);
  await last().answer();
  expect(stars()).toEqual([true, true]);
  Session.shared().setUserInfo({ user_code: 'other' });
  expect(stars()).toEqual([false, false]);
});

// Both ends are rounded down, as 27.6 to 27, but at least one unit remains: 3.1 to 3.9 gives 3 to
// 4. An end that is not after the start gives undefined.
it.each([
  [3.9, 27.6, 1, { start: 3, end: 27 }],
  [0.25, 1.2, 1000, { start: 250, end: 1200 }],
  [3.1, 3.9, 1, { start: 3, end: 4 }],
  [5, 4, 1, undefined],
  [0, 0, 1000, undefined],
])('rounds %s s to %s s at %s units a second', (start, end, units, expected) => {
  const stretch = new Stretch();
  stretch.setStart(start);
  stretch.setEnd(end);
  expect(stretch.rounded(units)).toEqual(expected);
});
