/*
 * Exercises the controller from the button press to the displayed result, with only the request
 * function replaced. Each test sets `server.answer`, drives the controller through `parse` or the
 * next-page button, then checks `shown()`, the recorded request parameters or the stored records.
 * The stores behind the controller are real and shared, so `beforeEach` puts them into a known
 * state before it creates a fresh controller.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { drawOverlaysWith } from '@/services/overlays';

/**
 * `vi.mock` is moved above the imports, so its factory can only use variables that `vi.hoisted`
 * creates just as early.
 */
const server = vi.hoisted(() => ({
  asked: [] as Record<string, unknown>[],
  answer: (_params: Record<string, unknown>): unknown => ({}),
}));
vi.mock('../../model/api', () => ({
  // Looks up `server.answer` at the time of each call, so a test can swap the answer between two
  // requests. A rejected answer makes the request itself fail.
  fetchSourceParseMix: async (params: Record<string, unknown>) => {
    server.asked.push(params);
    return { source_info: await server.answer(params) };
  },
}));

import { DownloadStore } from '@/screens/download';
import { RequestRejectError, ResponseCode } from '@/services/request';
import { clearStorage } from '@/services/storage';
import { Session } from '@/services/user/session';
import { SourceParseRecordStore } from '../../records/SourceParseRecordStore';
import { SourceParseController } from '../../stores/SourceParseController';
import { SourceParseSettingsStore } from '../../stores/SourceParseSettingsStore';
import { captionsOf, waitingWork, work } from '../testing/works';
import { SourceParseMixController } from './SourceParseMixController';

const LINK = 'https://v.example.com/1';
const post = { status: true, info_list: [{ info_type: 'text', title: '', source_list: [] }] };
/**
 * Builds a homepage answer. `at` counts the list as sent, duplicates included, which makes the
 * cursors of different pages distinguishable. `rest` overrides fields of the profile.
 */
const page = (list: object[], rest: object = {}) => ({
  status: true,
  profile: {
    source_type: 'profile',
    list,
    cursor_info: { has_more: true, at: list.length },
    author_info: { name: '作者', avatar: 'avatar.png' },
    ...rest,
  },
});

let mix: SourceParseMixController;
const parse = (content: string, category?: string) => {
  mix.setContent(content);
  return mix.didParseButtonClicked(category);
};
/**
 * Condenses the three child controllers into one comparable object, so a test also notices a
 * leftover of another kind of result.
 */
const shown = () => ({
  post: mix.singleController.sourceList.length,
  works: captionsOf(mix.profileController.sourceList),
  waiting: mix.profilePendingController.sourceList.map(({ pending }) => pending.title),
});

// A logged-in user and a selected line are preconditions: without either one the controller
// returns before it sends a request.
beforeEach(() => {
  clearStorage();
  SourceParseRecordStore.shared().clearAllRecords();
  Session.shared().setUserInfo({ user_code: '1' });
  const line = { line_node_type: 'auto', line_node_name: '智能线路' };
  SourceParseController.shared().setConfig({ line_node_list: [line] });
  server.asked = [];
  mix = new SourceParseMixController();
});

it.each([
  ['a post', post, { post: 1, works: [], waiting: [] }],
  ['works, each once', page([work('a'), work('b'), work('a')]), { works: ['a', 'b'] }],
  [
    'works that wait for their extraction',
    page([waitingWork('a'), waitingWork('a')], { source_type: 'profile_pending' }),
    { waiting: ['a'] },
  ],
  ['a homepage without works', { ...page([]), ...post }, { post: 1 }],
  ['nothing at all', { status: false }, {}],
  [
    'works without counts or cursor',
    page([{ ...work('a'), extra: undefined }], { cursor_info: undefined }),
    { works: ['a'] },
  ],
])('replaces the previous result with %s', async (_, info, expected) => {
  // Shows some works first, so that the test also proves that they disappear.
  server.answer = () => page([work('before')]);
  await parse(LINK);
  server.answer = () => info;
  await parse(`看看这个\n${LINK} `);
  expect(shown()).toEqual({ post: 0, works: [], waiting: [], ...expected });
  // The text is trimmed but the words before the link stay. The cursor is null although the first
  // answer brought one, because a parse starts at the first page.
  expect(server.asked[1]).toMatchObject({ content: `看看这个\n${LINK}`, cursor: null });
  expect(SourceParseRecordStore.shared().recordList).toHaveLength(2);
});

// The best quality is taken only for a single video. With two videos each one gets its default
// quality, 720, even though the setting is on.
it.each([
  [true, 1, ['1080.mp4']],
  [false, 1, ['720.mp4']],
  [true, 2, ['720.mp4', '720.mp4']],
])('saves by itself what the page offers (best: %s, videos: %i)', async (isBest, count, uris) => {
  const createTasks = vi.fn().mockResolvedValue([]);
  const store = vi.spyOn(DownloadStore, 'shared').mockReturnValue({ createTasks } as never);
  const settings = SourceParseSettingsStore.shared();
  settings.setVideoAutoSaveAlbum(true);
  settings.setAutoSelectBestQuality(isBest);
  const video_fps_list = [
    { video_url: '1080.mp4' },
    { video_url: '720.mp4', is_default_quality: true },
  ];
  const source_list = Array(count).fill({ video_url: '720.mp4', video_fps_list });
  server.answer = () => ({ status: true, info_list: [{ info_type: 'video', source_list }] });
  await parse(LINK);
  // Expects one call with one list, so two videos are handed over together and not in two calls.
  expect(createTasks.mock.calls).toMatchObject([[uris.map((uri) => ({ uri }))]]);
  // The settings store outlives this test, and later parses would save to the album too.
  settings.setVideoAutoSaveAlbum(false);
  store.mockRestore();
});

// The last column is the number of post sources that are left after the failure.
it.each([
  ['drops the result of another link', `${LINK}/other`, 'post', 0],
  ['drops the result of another category', LINK, 'like', 0],
  ['keeps the result of the same link', LINK, 'post', 1],
])('handles a failed request %s, and stores a record', async (_, content, category, posts) => {
  server.answer = () => post;
  await parse(LINK, 'post');
  server.answer = () => Promise.reject(new Error('no network'));
  const finish = vi.fn();
  mix.setContent(content);
  await mix.didParseButtonClicked(category, finish);
  expect(shown().post).toBe(posts);
  expect(finish).toHaveBeenCalledOnce();
  const [record] = SourceParseRecordStore.shared().recordList;
  // The failed link is recorded as well, with an empty text because no author is known.
  expect(record).toMatchObject({ content, text: '' });
});

it.each([
  ['no answer', () => undefined, '未提取到素材'],
  ['a homepage without works', () => page([]), '未提取到素材'],
  [
    'a lost connection',
    () => Promise.reject(new Error('Network request failed')),
    '网络异常，请重试',
  ],
])('shows an error for %s', async (_, answer, text) => {
  const showToast = vi.fn();
  drawOverlaysWith({ showToast });
  server.answer = answer;
  await parse(LINK);
  // Comparing the whole list also proves that an error is announced once and not twice.
  expect(showToast.mock.calls.map(([said]) => said)).toEqual([text]);
});

// The first text is empty after trimming, the second has no link in it. Both end before the
// request.
it('sends no request without a link', async () => {
  await parse('  ');
  await parse('没有链接');
  expect(server.asked).toEqual([]);
});

it('appends the next page, and selects it only if everything was selected', async () => {
  server.answer = () => page([work('a'), work('b')]);
  await parse(LINK);
  server.answer = () => page([work('b'), work('c')]);
  await mix.didLoadMoreButtonClicked();
  // `b` arrives in both pages and is kept once, at its first position.
  expect(shown().works).toEqual(['a', 'b', 'c']);
  expect(mix.profileController.isSelectedAll).toBe(true);
  mix.profileController.didItemSelectChange(0);
  server.answer = () => page([work('d')]);
  await mix.didLoadMoreButtonClicked();
  // Work 0 was deselected before `d` arrived at index 3, so the selection stays at 1 and 2.
  expect(mix.profileController.selectedIndexList).toEqual([1, 2]);
  expect(server.asked[2]?.cursor).toEqual({ has_more: true, at: 2 });
});

it('loads the next page with the original link of the homepage', async () => {
  server.answer = () => page([work('a')]);
  await parse(LINK, 'post');
  mix.setContent(`${LINK}/other`);
  await mix.didLoadMoreButtonClicked();
  // The input already holds another link, so the parameters must come from the displayed result.
  expect(server.asked[1]).toMatchObject({ content: LINK, category: 'post' });
});

it('an expired login leaves no record, and opens the login for the next page', async () => {
  server.answer = () => page([work('a')]);
  await parse(LINK);
  server.answer = async () => {
    // The session ends before the request is rejected, so the controller handles the error when
    // nobody is logged in any more.
    await Session.shared().expire();
    throw new RequestRejectError(ResponseCode.LOGIN_INVALID);
  };
  await parse(LINK);
  expect(SourceParseRecordStore.shared().recordList).toHaveLength(1);
  await mix.didLoadMoreButtonClicked();
  // Two requests are the two parses; the login check stops the next page before it becomes a
  // third.
  expect(server.asked).toHaveLength(2);
});

it('ignores the next page of a homepage that was replaced', async () => {
  server.answer = () => page([work('a')]);
  await parse(LINK);
  let answerLate = (_: unknown) => {};
  server.answer = () => new Promise((resolve) => (answerLate = resolve));
  // Runs up to its first await at once, so `answerLate` is set before the next line replaces the
  // answer.
  const late = mix.didLoadMoreButtonClicked();
  server.answer = () => page([work('new')]);
  await parse(`${LINK}/other`);
  answerLate(page([work('b')]));
  await late;
  expect(shown().works).toEqual(['new']);
  // The spinner has to go even though the page itself was ignored.
  expect(mix.loadingMore).toBe(false);
});
