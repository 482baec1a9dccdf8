/*
 * Tests the tabs, favourites, caches, recent voices and search against mocked API modules. Before
 * each test, storage and mocks are reset, a user logs in, three groups are served and a new
 * controller is created. The mocked lists answer after a delay on a fake clock, so a test must
 * advance the clock to see their results, and can act while a request is still pending.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { drawOverlaysWith } from '@/services/overlays';
import { clearStorage, getStorage, setStorage } from '@/services/storage';
import { Session } from '@/services/user/session';
import { type AnchorListItem, voiceIdOf } from '../model/anchors';
import { fetchDubbingConfig } from '../model/api';
import { DubbingController } from '../model/DubbingController';
import * as api from './api';
import { DubbingAnchorController } from './DubbingAnchorController';
import { DubbingAnchorSearchController } from './DubbingAnchorSearchController';
import { RecentVoices } from './voiceCaches';

// Vitest hoists these calls above the imports, so the controllers get the mocked modules as well.
vi.mock('./api');
vi.mock('../model/api');
vi.mock('@/services/navigation');

const entry = (voice_id: string, is_favorite = false): AnchorListItem => ({
  is_favorite,
  voice_info: { voice_id, voice_name: voice_id, voice_type: 'peiyin' },
});
/**
 * The async variant also lets promise callbacks run between timers, which the awaited requests
 * need.
 */
const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);
const after = <T>(ms: number, value: T) => new Promise<T>((done) => setTimeout(done, ms, value));
/**
 * Rejects only after 1000 ms, which leaves time to switch tabs while the request is pending.
 */
const failing = () => after(1000, 0).then(() => Promise.reject(new Error('请求超时')));
const logIn = (user_code: string) => Session.shared().setUserInfo({ user_code });

/** Uses the type of a group as its name. */
function serveGroups(...names: string[]) {
  const voice_group_list = names.map((name) => ({ group_id: name, title: name, group_type: name }));
  // A response without any content would be ignored.
  const default_voice = entry('default');
  // The mock keeps giving this answer until the next call, so a test can change the tabs by
  // serving other groups.
  vi.mocked(fetchDubbingConfig).mockResolvedValue({ voice_group_list, default_voice });
  return DubbingController.shared().getConfig();
}

const showToast = vi.fn();
let store: DubbingAnchorController;
/**
 * Marks favourites with an asterisk: a favourite x becomes `x*`, any other y stays `y`.
 */
const shown = () => store.anchorList.map((item) => voiceIdOf(item) + (item.is_favorite ? '*' : ''));

beforeEach(async () => {
  vi.useFakeTimers();
  // Has to come before the answers are set up below, because it would remove them too.
  vi.resetAllMocks();
  clearStorage();
  drawOverlaysWith({ showToast });
  logIn('a');
  await serveGroups('热门', 'favorite', 'clone');
  const serve =
    (...voice_list: AnchorListItem[]) =>
    () =>
      after(100, { voice_list });
  vi.mocked(api.fetchDubbingAnchorList).mockImplementation(serve(entry('x', true), entry('y')));
  vi.mocked(api.fetchDubbingFavoriteAnchorList).mockImplementation(
    serve(entry('x', true), entry('z', true)),
  );
  vi.mocked(api.fetchDubbingCloneAnchorList).mockImplementation(serve(entry('mine')));
  store = new DubbingAnchorController();
});
// Some tests have already unloaded the store by then, so `unload` must tolerate a second call.
afterEach(() => store.unload());

// The recent tab belongs right behind '热门'. Without that group it comes second, and with no groups
// at all it is the first.
it.each([
  [['A', '热门', 'C'], 2],
  [['A', 'B'], 1],
  [['热门'], 1],
  [[], 0],
])('inserts the recent tab into %j at %i', async (names, place) => {
  await serveGroups(...names);
  expect(store.displayCateList.findIndex(({ group_type }) => group_type === 'recent')).toBe(place);
});

// The stored number is an index that includes the recent tab: 热门 is 0, recent 1, favorite 2 and
// clone 3. So 3 opens the clones, and 9 is out of range.
it.each([
  { case: 'the remembered tab', stored: 3, opens: 'clone' },
  { case: 'an open tab when logged out', stored: 3, isLoggedOut: true, opens: '热门' },
  { case: 'the first tab for one that is gone', stored: 9, opens: '热门' },
  { case: 'the tab that is asked for', stored: 0, type: 'favorite', opens: 'favorite' },
])('opens $case, even if groups arrive late', async ({ stored, isLoggedOut, type, opens }) => {
  if (isLoggedOut) Session.shared().clearUserInfo();
  setStorage('tab-dubbing-anchor', stored);
  // Takes the groups away, so that `setup` runs without any and the tab can only be chosen once
  // they are served again.
  await serveGroups();
  store.setup(type);
  await pass(0);
  await serveGroups('热门', 'favorite', 'clone');
  expect(store.selectedCate?.title).toBe(opens);

  // After `unload`, a change of the groups must leave the remembered tab alone.
  const remembered = getStorage('tab-dubbing-anchor');
  store.unload();
  await serveGroups('热门');
  expect(getStorage('tab-dubbing-anchor')).toBe(remembered);
});

it('undoes a failed favourite in the tab where it was changed', async () => {
  vi.mocked(api.unfavoriteDubbingAnchor).mockImplementation(failing);
  RecentVoices.shared().recordRecentSystemAnchor(entry('used'));
  store.setup('favorite');
  await pass(100);
  // Not awaited, because the mark must change before the answer: x leaves the favourites at once
  // and only z remains.
  void store.didFavoriteButtonClicked(store.anchorList[0]!);
  expect(shown()).toEqual(['z*']);

  // Leaves the tab while the request is pending. The failure must not alter the recent tab, and x
  // must be back in its old place among the favourites.
  store.setCateType('recent');
  await pass(1000);
  expect(shown()).toEqual(['used']);
  expect(showToast).toHaveBeenCalledWith('操作失败', { type: 'error' });
  store.setCateType('favorite');
  expect(shown()).toEqual(['x*', 'z*']);
});

it('shows the cached voices at once, but not the clones and favourites of another user', async () => {
  store.setup('clone');
  store.setCateType('热门');
  // Covers the 100 ms of the answers and the 500 ms by which the caches delay writing.
  await pass(1000);
  store.unload();
  // Never advances the clock, so what it returns comes from the cache and not from a new answer.
  function reopen() {
    store = new DubbingAnchorController();
    store.setup('clone');
    const clones = store.lists.clones.items.map(voiceIdOf);
    store.setCateType('热门');
    const cards = shown();
    store.unload();
    return [clones, cards];
  }
  expect(reopen()).toEqual([['mine'], ['x*', 'y']]);
  logIn('b');
  expect(reopen()).toEqual([[], ['x', 'y']]);
});

it('keeps the last thirty voices, and updates them without reordering', () => {
  const recent = new RecentVoices();
  // Records 0 to 30 and then 5 again. Recording 30 drops 0 as the oldest of 31; the second 5 moves
  // to the front, ahead of 30, and 1 stays last.
  for (const number of [...Array(31).keys(), 5])
    recent.recordRecentSystemAnchor(entry(`${number}`));
  recent.syncRecentAnchorsFromVoiceList([entry('30', true), entry('other')]);
  const ids = recent.items.map(voiceIdOf);
  expect([ids.length, ids[0], ids[1], ids.at(-1)]).toEqual([30, '5', '30', '1']);
  expect(recent.items[1]?.is_favorite).toBe(true);
  logIn('b');
  expect(recent.items[1]?.is_favorite).toBe(false);
});

it('shows only the results of the latest search, and an error after a failure', async () => {
  const search = new DubbingAnchorSearchController();
  vi.mocked(api.searchDubbingAnchorList).mockImplementation(({ search_key }) =>
    search_key === 'lost'
      ? failing()
      : after(search_key === 'slow' ? 500 : 100, { voice_list: [entry(search_key)] }),
  );
  // The first search answers after 500 ms and the second after 100 ms, so the outdated answer
  // arrives last and must be ignored.
  void search.didHotWordClicked('slow');
  void search.didHotWordClicked('quick');
  await pass(500);
  expect(search.results.items.map(voiceIdOf)).toEqual(['quick']);

  void search.didHotWordClicked('lost');
  await pass(1000);
  expect(search.results.items).toEqual([]);
  expect(showToast).toHaveBeenCalledWith('网络异常，请重试', { type: 'error' });
});
