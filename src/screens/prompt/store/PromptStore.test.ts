/*
 * Tests PromptStore against a simulated server. Each request is added to calls and stays pending
 * until the test answers or fails it, so a test decides the order of the responses. The sync to
 * the native cache is replaced by a spy. Stores read their data from the storage, so creating a
 * second one acts as a restart.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { clearStorage, setStorage } from '@/services/storage';
import { PromptStore } from './PromptStore';

interface Call {
  /**
   * Undefined for requests without a cursor.
   */
  page?: number;
  answer(data: unknown): void;
  fail(error: Error): void;
}
/**
 * Hoisted because vi.mock is moved above the imports, where ordinary constants wouldn't be
 * initialised yet.
 */
const { calls, nativeCache } = vi.hoisted(() => ({ calls: [] as Call[], nativeCache: vi.fn() }));
vi.mock('@/services/request', () => ({
  request: ({ requestParams }: { requestParams: { cursor?: { page_index: number } } }) =>
    new Promise((answer, fail) =>
      calls.push({ page: requestParams.cursor?.page_index, answer, fail }),
    ),
}));
vi.mock('./captions', () => ({ syncPromptWordListToNativeCache: nativeCache }));

/**
 * The timer fires after the pending promise callbacks, which gives the store time to handle an
 * answer and send its next request.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve));
const ids = (store: PromptStore) => store.wordList.map(({ word_id }) => word_id);
/** Page n contains the word n. */
async function answerPage(call: Call | undefined, is_more = true) {
  call!.answer({
    word_list: [{ word_id: call!.page }],
    cursor: { page_index: call!.page, is_more },
  });
  await settle();
}

function storeWithFolder(): PromptStore {
  setStorage('prompt-data', {
    word_list: [1, 2].map((word_id) => ({ word_id, folder_id: 'f' })),
    folder_list: [{ folder_id: 'f' }],
  });
  return new PromptStore();
}

beforeEach(() => {
  // Emptied in place, because the mocked request keeps adding to this same array.
  calls.length = 0;
  clearStorage();
});

it('loads all pages even if a refresh runs meanwhile', async () => {
  const store = new PromptStore();
  const all = store.ensureAllWordsLoadedForFloatPrompt();
  // Shares the pending request for page 1: calls[1] is already page 2.
  void store.fetchList();
  await answerPage(calls[0]);
  await answerPage(calls[1]);
  // Page 3 is still pending as calls[2]. The refresh asks for page 1 again as calls[3], which is
  // answered first, so the last page of the old round arrives late.
  void store.fetchList();
  await answerPage(calls[3]);
  await answerPage(calls[2], false);
  await answerPage(calls[4]);
  await answerPage(calls[5], false);
  await all;
  // The refresh goes through all pages again, and the words still appear only once.
  expect(calls.map(({ page }) => page)).toEqual([1, 2, 3, 1, 2, 3]);
  expect(ids(store)).toEqual([1, 2, 3]);
});

it('stops loading at the first failed page, and keeps the others after a restart', async () => {
  const store = new PromptStore();
  const all = store.ensureAllWordsLoadedForFloatPrompt();
  await answerPage(calls[0]);
  calls[1]!.fail(new Error('offline'));
  // Resolves despite the failure, which shows only in hasFailed.
  await all;
  expect([calls.length, store.hasFailed]).toEqual([2, true]);
  expect(ids(new PromptStore())).toEqual([1]);
});

it('matches the server after a double tap on the favourite button', async () => {
  const store = storeWithFolder();
  // Both taps come before an answer. The word has to end up a favourite, not toggled back.
  const taps = [store.toggleWordFavorite(1), store.toggleWordFavorite(1)];
  for (const call of calls) call.answer({});
  await Promise.all(taps);
  expect(store.getWordById(1)?.is_favorite).toBe(true);
});

// Each row gives the change, its answer, the expected word counts and the number of listed
// entries. Folder f starts with words 1 and 2. Deleting one leaves [1], adding one gives [3], and
// a new folder comes first with 0, hence [0, 2]. Without the folder, the two words are listed
// themselves. An empty answer gives false and leaves the count at 2.
it.each<[string, (store: PromptStore) => Promise<boolean>, unknown, number[], number]>([
  ['a deleted word', (store) => store.deleteWordItem(1), {}, [1], 1],
  ['a new word', (store) => store.createWord({}), { word_id: 3, folder_id: 'f' }, [3], 1],
  ['a new folder', (store) => store.createFolderItem('新'), { folder_id: 'g' }, [0, 2], 2],
  ['a deleted folder', (store) => store.deleteFolderItem('f'), {}, [], 2],
  ['an empty answer', (store) => store.deleteWordItem(1), undefined, [2], 1],
])('updates the counts and the list after %s', async (_, change, answer, counts, listed) => {
  const store = storeWithFolder();
  const done = change(store);
  calls[0]!.answer(answer);
  expect(await done).toBe(!!answer);
  expect(store.folderList.map(({ word_count }) => word_count)).toEqual(counts);
  expect(store.displayList).toHaveLength(listed);
});

it('removes all data of the previous account, and ignores late responses', async () => {
  const store = storeWithFolder();
  void store.fetchList();
  void store.createWord({ content: '私事' });
  // Both requests are still pending here. Their answers below carry the words 9 and 1, and neither
  // may appear in the list.
  store.reset();
  calls[1]!.answer({ word_id: 9 });
  await answerPage(calls[0]);
  expect(store.displayList).toEqual([store.defaultWord]);
  // Checks the last sync, so a late response that wrote words to the cache after the reset would
  // fail the test too.
  expect(nativeCache).toHaveBeenLastCalledWith([]);
});
