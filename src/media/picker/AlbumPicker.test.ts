/*
 * Tests AlbumPicker against a simulated album and a recorded toast function, without a device or
 * any rendering. The first test covers the order of overlapping requests, paging and a failed
 * load. The second covers the limits of the selection.
 */
import { expect, test, vi } from 'vitest';
import type { AssetPage, AssetQuery } from '@/platform/contracts/PhotoAlbum';
import { AlbumPicker } from './AlbumPicker';

/**
 * Hoisted, because vi.mock is moved above the imports and its factory could not otherwise use this
 * variable.
 */
const album = vi.hoisted(() => ({ assets: vi.fn(), albums: vi.fn() }));
vi.mock('../phone', () => ({ photoAlbum: album }));

const toasts = vi.hoisted(() => vi.fn());
vi.mock('@/services/overlays', () => ({ showToast: toasts }));

const assetOf = (uri: string) => ({ uri }) as AssetPage['assets'][number];
/**
 * Two or more URIs make a page that has a successor, one makes the last page. So page('a', 'b')
 * ends at cursor 'b' and promises more, while page('c') ends the list.
 */
const page = (...uris: string[]): AssetPage => ({
  assets: uris.map(assetOf),
  endCursor: uris.at(-1),
  hasNextPage: uris.length > 1,
});
/**
 * With equal limits, two selected items are both the most allowed and the fewest needed.
 */
const limits = { selectionMode: 'multiple', maxSelectCount: 2, minSelectCount: 2 } as const;

test('shows the album selected last, page by page', async () => {
  // Replaced by the promise's resolve function when the slow album is requested, so the test
  // decides when that answer arrives.
  let answerSlowly = (_: AssetPage) => {};
  album.assets.mockImplementation(({ album, after }: AssetQuery) => {
    if (album === '慢') return new Promise((resolve) => (answerSlowly = resolve));
    if (album === '坏') return Promise.reject(new Error('no'));
    return Promise.resolve(after ? page('c') : page('a', 'b'));
  });
  const picker = new AlbumPicker('All', limits);
  const shown = () => [picker.album, ...picker.assets.map(({ uri }) => uri)];
  const slow = picker.showAlbum('慢');
  await picker.showAlbum('相机');
  // The slow answer comes after the other album is shown, and must be dropped.
  answerSlowly(page('x'));
  await slow;
  expect(shown()).toEqual(['相机', 'a', 'b']);
  // The second call finds a request running and does nothing; otherwise 'c' would appear twice.
  // The later third call stops because the last page was reached.
  await Promise.all([picker.loadMore(), picker.loadMore()]);
  await picker.loadMore();
  expect(shown()).toEqual(['相机', 'a', 'b', 'c']);
  // A failed switch leaves the former album and its items in place.
  await picker.showAlbum('坏');
  expect(shown()).toEqual(['相机', 'a', 'b', 'c']);
});

test('limits the selection, and keeps the order of the taps', () => {
  const picker = new AlbumPicker('All', limits);
  // 'a' and 'b' fill the selection, 'c' is refused, the next 'a' deselects it and the last adds it
  // again behind 'b'. That gives three toasts: full, refused, full.
  for (const uri of ['a', 'b', 'c', 'a', 'a']) picker.toggle(assetOf(uri));
  expect([...picker.chosen.keys()]).toEqual(['b', 'a']);
  expect(toasts.mock.calls.flat()).toEqual([
    '已选择 2 个，已达上限',
    '最多只能选择 2 个',
    '已选择 2 个，已达上限',
  ]);
  expect(picker.canConfirm).toBe(true);
  picker.toggle(assetOf('b'));
  expect(picker.canConfirm).toBe(false);
});
