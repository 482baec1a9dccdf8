/*
 * Tests the loading logic of three material library controllers with a mocked request function and
 * fake timers. `answer` queues a single response, `settle` lets time pass, and the checks then
 * read the controller's state. A request fails unless the test has provided a response for it.
 * Each test creates its own controller instead of using the shared one, so no state carries over.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { MaterialLibraryCollectionController } from './collection/MaterialLibraryCollectionController';
import { MaterialLibraryController } from './library/MaterialLibraryController';
import { MaterialLibraryVipPackageController } from './package/MaterialLibraryVipPackageController';

/**
 * Vitest moves `vi.mock` to the top of the module, so the function it refers to has to be hoisted
 * as well.
 */
const { request } = vi.hoisted(() => ({ request: vi.fn() }));
vi.mock('@/services/request/request', () => ({ request }));
vi.mock('@/services/user', () => ({ UserStore: { shared: () => ({ checkLogin: () => true }) } }));

/**
 * Answers are used up in the order of the requests, so they have to be queued in that order.
 */
const answer = (value: unknown, afterMs = 0) =>
  request.mockImplementationOnce(
    () => new Promise((resolve) => setTimeout(resolve, afterMs, value)),
  );
/**
 * One second is longer than the start delay of 200 ms and the slowest response of 600 ms together.
 * The async variant also lets promise callbacks run between the timers.
 */
const settle = () => vi.advanceTimersByTimeAsync(1000);

beforeEach(() => {
  vi.useFakeTimers();
  // The reset also drops answers that the previous test left in the queue.
  request.mockReset().mockRejectedValue(new Error('请求超时'));
});
afterEach(() => vi.useRealTimers());

it('can retry after a failure, and ignores a late response for another tab', async () => {
  const library = new MaterialLibraryController();
  void library.setup();
  // The request hasn't been rejected yet at this point, so no failure may show.
  expect(library.hasFailed).toBe(false);
  await settle();
  expect(library.hasFailed).toBe(true);
  const first = { recommend_list: [{ title: 'a' }] };
  // The first answer is the list of tabs, the second the content of the tab that becomes active.
  answer({ tab_list: [{ tab_id: 'a' }, { tab_id: 'b' }] });
  answer(first);
  void library.setup();
  await settle();
  expect(library.tabConfig).toBe(first);

  // No answer is queued for 'b', so its request fails, and the content of 'a' must not stay on
  // display.
  library.setActiveTabId('b');
  await settle();
  expect([library.tabConfig, library.hasFailed]).toEqual([null, true]);

  // The only answer is meant for 'b' and takes 500 ms, by which time 'a' is active again. So 'a'
  // has to show the content loaded before, and the late one must not replace it.
  answer({ recommend_list: [{ title: 'b' }] }, 500);
  for (const id of ['a', 'b', 'a']) library.setActiveTabId(id);
  await settle();
  expect([library.tabConfig, library.loading]).toEqual([first, false]);
});

it.each([
  ['before it has asked', 100],
  ['while its answer is under way', 300],
])('ignores late responses of a collection that was closed %s', async (_, openMs) => {
  const collection = new MaterialLibraryCollectionController();
  // The two collections differ in text, delay and `is_more`, so a late response for 'left' would
  // show in either checked value.
  request.mockImplementation(async ({ requestParams: { cid } }) => {
    await new Promise((resolve) => setTimeout(resolve, cid === 'left' ? 600 : 0));
    return { list: [{ text: cid }], cursor: { is_more: cid === 'left' } };
  });
  // Closed after 100 ms, 'left' is still within the start delay and is never requested. Closed
  // after 300 ms, its request has been under way since 200 and is answered at 800, when 'next',
  // requested at 500, has already loaded.
  collection.setup({ cid: 'left' }, 'text');
  await vi.advanceTimersByTimeAsync(openMs);
  collection.unload();
  collection.setup({ cid: 'next' }, 'text');
  await settle();
  expect([collection.sourceList, collection.hasMore]).toEqual([[{ text: 'next' }], false]);
});

it('appends pages, and starts again at the first one after a response without a cursor', async () => {
  const collection = new MaterialLibraryCollectionController();
  collection.setup({ cid: 'quotes' }, 'text');
  // Queuing after `setup` is early enough, because the first request waits for the start delay.
  answer({ list: [{ text: 'a' }], cursor: { is_more: true, page_index: 2 } });
  answer({ list: [{ text: 'b' }] });
  answer({ list: [{ text: 'c' }], cursor: { is_more: false } });
  const seen = [];
  for (let page = 0; page < 3; page++) {
    // The first page is loaded by `setup`, so only the later rounds ask for one.
    if (page) void collection.getCollection();
    await settle();
    seen.push([collection.sourceList.map(({ text }) => text).join(''), collection.hasMore]);
  }
  // The second answer is appended but has no cursor, so there still seems to be more. The third
  // request therefore starts over, and its 'c' replaces 'ab'.
  expect(seen).toEqual([
    ['a', true],
    ['ab', true],
    ['c', false],
  ]);
});

it('shows a package as received only if the response has details, and not the next one', async () => {
  const store = new MaterialLibraryVipPackageController();
  store.setup('travel');
  // This request fails for lack of an answer, so the modal must stay hidden.
  await store.didReceiveButtonClicked();
  expect(store.isReceivedModalVisible).toBe(false);
  request.mockResolvedValue({ vip_detail_info: { pan_text: 'link' } });
  await store.didReceiveButtonClicked();
  expect(store.isReceivedModalVisible).toBe(true);
  // The store is used again for the next package, which must not start with the modal open.
  store.unload();
  expect(store.isReceivedModalVisible).toBe(false);
});
