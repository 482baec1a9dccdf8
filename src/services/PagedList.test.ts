/*
 * Drives a PagedList through overlapping, failing and outdated requests, and compares its rows,
 * flags and cache with what should be left. The harness holds each request until the test settles
 * it by number, so responses can arrive in any chosen order. The last test runs against a small
 * paged server instead, whose rows move up when some are deleted.
 */
import { when } from 'mobx';
import { expect, it } from 'vitest';
import { type Page, PagedList } from './PagedList';

/** Rows are letters. The test decides when to respond to each request. */
function open(stored?: string) {
  const cache = { rows: stored ? [...stored] : undefined };
  // Requests are numbered from 0 in the order of the `fetchPage` calls; `answer` and `fail` take
  // that number.
  const asked: { cursor?: number; settle(page: Promise<Page<string, number>>): void }[] = [];
  const list = new PagedList<string, number>({
    fetchPage: (cursor) => new Promise((settle) => asked.push({ cursor, settle })),
    keyOf: (row) => row,
    cache: { read: () => cache.rows, write: (rows) => Object.assign(cache, { rows }) },
  });
  async function settle(request: number, page: Promise<Page<string, number>>) {
    asked[request]!.settle(page);
    // The timer fires after the pending promise callbacks, so the list has handled the page or the
    // failure when this returns.
    await new Promise((resolve) => setTimeout(resolve));
  }
  return {
    list,
    answer: (request: number, rows: string, next?: number) =>
      settle(request, Promise.resolve({ items: [...rows], next })),
    fail: (request: number) => settle(request, Promise.reject(new Error('请求超时'))),
    cursors: () => asked.map(({ cursor }) => cursor),
    rows: () => list.items.join(''),
    cached: () => cache.rows?.join(''),
  };
}

it('shows the cached rows, then each page and each row once', async () => {
  const { list, answer, cursors, rows, cached } = open('xy');
  void list.load();
  void list.loadMore();
  expect(rows()).toBe('xy');
  await answer(0, 'ab', 2);
  void list.loadMore();
  void list.loadMore();
  await answer(1, 'bc');
  void list.loadMore();
  expect([rows(), cached(), list.hasMore]).toEqual(['abc', 'abc', false]);
  expect(cursors()).toEqual([undefined, 2]);
});

it('loads the next page after a failed refresh or page', async () => {
  const { list, answer, fail, cursors, rows } = open('xy');
  void list.load();
  await fail(0);
  expect([rows(), list.hasFailed, list.hasLoaded]).toEqual(['xy', true, false]);
  void list.loadMore();
  await answer(1, 'ab', 2);
  void list.refresh();
  await fail(2);
  // The failed refresh left the cursor at 2, so requests 3 and 4 both ask with 2 again.
  void list.loadMore();
  await fail(3);
  void list.loadMore();
  await answer(4, 'c');
  expect([rows(), list.hasFailed]).toEqual(['abc', false]);
  expect(cursors().slice(3)).toEqual([2, 2]);
});

it('ignores a page that arrives after a refresh, and the failure of an outdated load', async () => {
  const { list, answer, fail, rows } = open();
  void list.load();
  await answer(0, 'ab', 2);
  void list.loadMore();
  void list.refresh();
  void list.refresh();
  await fail(2);
  expect([list.isRefreshing, list.hasFailed]).toEqual([true, false]);
  await answer(3, 'za', 2);
  // This page has no next cursor: if it were taken, `hasMore` would turn false and the rows would
  // be "zacd".
  await answer(1, 'cd');
  expect([rows(), list.hasMore]).toEqual(['za', true]);
});

it('ignores responses from before reset(), also in the cache', async () => {
  const { list, answer, rows, cached } = open();
  void list.load();
  list.reset();
  await answer(0, 'ab', 2);
  expect([rows(), cached(), list.hasMore, list.isLoading]).toEqual(['', undefined, false, false]);
});

it('a removed row does not return from the cache or a pending response', async () => {
  const { list, answer, rows, cached } = open('ab');
  void list.load();
  list.remove((row) => row === 'a');
  expect(cached()).toBe('b');
  // The response still holds "a"; the removal was kept as an edit and is applied to these rows
  // too.
  await answer(0, 'abc');
  expect(rows()).toBe('bc');
});

it.each([
  ['one row', 'b', false],
  ['more rows than a page holds', 'abc', false],
  ['every row that has come', 'abcd', false],
  ['a row while the next page is on its way', 'b', true],
])('loads every remaining row after removing %s', async (_, deleted, isPaging) => {
  let onServer = [...'abcdefghi'];
  const list = new PagedList<string, number>({
    async fetchPage(page = 1) {
      // Puts off the cut until the deletion below is done. With "b" gone, page 3 is "fg" while "e"
      // has moved to page 2, so page 2 must be loaded again.
      await Promise.resolve();
      const items = onServer.slice(2 * page - 2, 2 * page);
      return { items, next: 2 * page < onServer.length ? page + 1 : undefined };
    },
    keyOf: (row) => row,
  });
  await list.load();
  await list.loadMore();
  if (isPaging) void list.loadMore();
  onServer = onServer.filter((row) => !deleted.includes(row));
  for (const gone of deleted) list.remove((row) => row === gone);
  while (list.hasMore) {
    // `remove` may have started a request itself, as when it empties the list, and `loadMore`
    // returns at once while one is running.
    await when(() => !list.isLoadingMore);
    await list.loadMore();
  }
  expect(list.items).toEqual(onServer);
});
