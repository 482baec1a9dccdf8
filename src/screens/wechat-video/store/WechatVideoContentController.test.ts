/*
 * Tests the controller against a fake server whose records, outage and bind code each test can
 * change. Storage and session are real modules that are reset before each test, so a second `open`
 * sees the page cached by the first.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import type { WechatVideoRecord } from './record';

/**
 * Vitest moves `vi.mock` above the imports, so the state its factory uses has to be hoisted as
 * well.
 */
const server = vi.hoisted(() => ({ records: [] as WechatVideoRecord[], isDown: false, code: '' }));
vi.mock('./api', () => ({
  fetchWechatVideoAuthInfo: async () => ({ bind_info: { bind_code: server.code } }),
  async fetchWechatVideoList({ page }: { page: number }) {
    if (server.isDown) throw new Error('offline');
    // Pages hold 3 records whatever size is requested: "abcdef" gives abc with more to come, then
    // def as the last page. The copies make each response deliver new objects, so matching by
    // object identity would fail here.
    const list = server.records.slice((page - 1) * 3, page * 3).map((record) => ({ ...record }));
    return { list, has_more: server.records.length > page * 3 };
  },
}));

import { SourceParseSettingsStore } from '@/screens/source-parse';
import { clearStorage } from '@/services/storage';
import { Session } from '@/services/user/session';
import { WechatVideoContentController } from './WechatVideoContentController';

/**
 * Makes one post per letter, with the letter as both caption and identifying video URL.
 */
const posts = (names: string) => [...names].map((title) => ({ title, video_url: title }));
const titles = (records: readonly WechatVideoRecord[]) =>
  records.map(({ title }) => title).join('');

async function open() {
  const controller = new WechatVideoContentController();
  // The constructor already starts loading, so there is nothing to await but the loading state.
  await expect.poll(() => controller.isLoading).toBe(false);
  return controller;
}

beforeEach(() => {
  clearStorage();
  // Changes the object in place, because the mock keeps a reference to it.
  Object.assign(server, { records: posts('abcdef'), isDown: false, code: 'first' });
  Session.shared().setUserInfo({ user_code: '1' });
});

it('loads more after a failed refresh without duplicates, but keeps posts with the same time', async () => {
  // These two have no ids or URLs, so they share the stable key "time:noon" and differ only in
  // their unique row keys.
  server.records.push({ title: 'x', time: 'noon' }, { title: 'y', time: 'noon' });
  const controller = await open();
  await controller.loadMore();
  server.isDown = true;
  await controller.didRefreshButtonClicked();
  // The new first post shifts the others, so page 3 is now f, x, y. The repeated f has to be
  // dropped while x and y both stay.
  Object.assign(server, { isDown: false, records: [...posts('n'), ...server.records] });
  controller.didSelectAllButtonClicked();
  await controller.loadMore();
  expect([controller.videoList, controller.selected].map(titles)).toEqual(['abcdefxy', 'abcdefxy']);
});

it('counts the new posts after a refresh, and selects them if enabled', async () => {
  await open();
  server.records.unshift(...posts('n'));
  const controller = await open();
  expect([controller.lastRefreshNewCount, titles(controller.selected)]).toEqual([1, '']);
  SourceParseSettingsStore.shared().setAutoCheckWechatVideoNewAfterRefresh(true);
  controller.didSelectAllButtonClicked();
  server.records.unshift(...posts('pq'));
  await controller.didRefreshButtonClicked();
  // The refreshed page is p, q, n. Of the selected n, a, b only n is still listed, and then p and
  // q are added.
  expect([controller.lastRefreshNewCount, titles(controller.selected)]).toEqual([2, 'npq']);
});

it('opens offline with the cached page, and can load more', async () => {
  await open();
  server.isDown = true;
  const controller = await open();
  expect([titles(controller.videoList), controller.hasMore]).toEqual(['abc', true]);
});

it('hides the posts of the previous user', async () => {
  const controller = await open();
  controller.didSelectAllButtonClicked();
  Object.assign(server, { records: posts('z'), code: 'second' });
  Session.shared().setUserInfo({ user_code: '2' });
  // Checked without awaiting anything, so the old data must vanish before the new user's response
  // arrives.
  expect(controller).toMatchObject({ authInfo: null, videoList: [], selected: [] });
  await expect.poll(() => titles(controller.videoList)).toBe('z');
  expect(controller.authInfo?.bind_info?.bind_code).toBe('second');
});
