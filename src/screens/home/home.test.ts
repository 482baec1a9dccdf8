/*
 * Drives the home stores through a fake request function whose answers the tests hand out
 * themselves. A store call adds an entry to the shared calls array, and a test then resolves or
 * rejects that entry by its index, so it controls the order in which answers arrive. After
 * answering, a test waits with settle before it checks the store or storage. The array and storage
 * are emptied before a test starts, which keeps the indexes counting from 0.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { clearStorage, getStorage, setStorage } from '@/services/storage';
import { HomeFavoriteController } from './favourites/HomeFavoriteController';
import { HomeRecommendController } from './model/HomeRecommendController';
import { PromptLibrary } from './prompts/PromptLibrary';
import { HomeSearchController } from './search/HomeSearchController';

interface Call {
  resolve(answer: unknown): void;
  reject(error: Error): void;
  requestParams?: unknown;
}
/**
 * Hoisted because vi.mock is moved above the imports, so its factory could otherwise run before
 * this array exists.
 */
const calls = vi.hoisted((): Call[] => []);
vi.mock('@/services/request/request', () => ({
  request(options: object) {
    const call = { ...options } as Call;
    calls.push(call);
    return new Promise((resolve, reject) => Object.assign(call, { resolve, reject }));
  },
}));
/**
 * The timer fires after the pending promise callbacks have run, so the stores have handled an
 * answer by then.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve));
const tools = (ids: string) => [...ids].map((item_id) => ({ item_id }));

beforeEach(() => {
  calls.length = 0;
  clearStorage();
});

it.each([
  ['an old list', 'DXA', false, 'ADE'],
  ['an empty old list', '', false, 'DE'],
  ['a list of the current form', 'DXA', true, 'DXA'],
])('migrates %s of favourites after loading', async (_, stored, isCurrent, expected) => {
  // Storage is filled before the controller is built, because its fields read the stored values
  // during construction.
  setStorage('favorite-tool-ids', [...stored]);
  setStorage('favorite-tool-ids-v2', isCurrent);
  setStorage('has-edited-favorites', true);
  const home = new HomeRecommendController();
  void home.fetchData();
  // X is in no zone and not among the defaults, so migration drops it, while a list of the current
  // form keeps it in storage and merely leaves it out of the display.
  calls[0]!.resolve({
    tool_zone_list: [{ item_list: tools('ABC') }, {}, { item_list: tools('CD') }],
    default_favorite_tools: tools('DE'),
  });
  await settle();
  expect(getStorage('favorite-tool-ids')).toEqual([...expected]);
  expect(home.displayedFavoriteToolItems).toEqual(tools(expected.replace('X', '')));
});

it('keeps all favourites when saving before the tools are loaded', () => {
  setStorage('favorite-tool-ids', ['A', 'B']);
  const editor = new HomeFavoriteController();
  editor.setType('tool');
  editor.setEditing(true);
  editor.saveFavoriteIds();
  expect(getStorage('favorite-tool-ids')).toEqual(['A', 'B']);
});

it('shows the results of the latest search if responses arrive out of order', async () => {
  const search = new HomeSearchController();
  search.didHistoryTagPress('old');
  search.didHistoryTagPress('new');
  search.setResultActiveTab('source');
  // The later search is answered first; the older answer O must then not replace N. Searching
  // stays true because the request of the source tab, calls[2], is still pending.
  calls[1]!.resolve({ recommend_info: tools('N') });
  calls[0]!.resolve({ recommend_info: tools('O') });
  await settle();
  expect([search.result.tools?.recommend_info, search.searching]).toEqual([tools('N'), true]);
  calls[2]!.reject(new Error('请求超时'));
  await settle();
  expect([search.searching, search.historyList]).toEqual([false, ['new', 'old']]);
  expect(search.failedTabs).toEqual({ tools: false, source: true });
});

it('keeps the prompts if the next page fails, and clears them if a refresh fails', async () => {
  const library = new PromptLibrary('image');
  library.select('gpt-image-2', 'hot');
  // The id is a number and the tags are no array, to show that items are normalised to '7' and an
  // empty list.
  calls[0]!.resolve({ items: [{ id: 7, tags: 'none' }], cursor: { page_index: 4, is_more: true } });
  await settle();
  library.loadMore();
  expect(calls[1]!.requestParams).toEqual({
    category: 'all',
    model_tag: 'gpt-image-2',
    sort: 'hot',
    cursor: { page_index: 4 },
  });
  calls[1]!.reject(new Error('请求超时'));
  await settle();
  expect(library.list.items).toMatchObject([{ id: '7', tags: [], preview_images: [] }]);

  void library.list.refresh();
  // Asking for more during a refresh must send nothing, hence the count of 3 calls below.
  library.loadMore();
  calls[2]!.reject(new Error('请求超时'));
  await settle();
  expect([library.list.items, library.hasFailed, calls.length]).toEqual([[], true, 3]);
});
