/*
 * Simulates one or two phones of the same account that edit scripts against a server kept in a
 * Map, with a fake clock and seeded random choices. Each phone's storage is put in place before
 * its app starts and copied when it ends, so the phones don't see each other's drafts. After 20
 * turns with losses, reliable runs let each phone send what it still holds. Then the written
 * sentences must be on the server, the storage must be empty, and no toast may have blamed another
 * phone wrongly.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { drawOverlaysWith } from '@/services/overlays';
import { clearStorage, getStorage, setStorage } from '@/services/storage';
import { Session } from '@/services/user/session';
import * as api from '../model/api';
import type { DubbingScript } from '../model/types';
import { DubbingContentController } from './DubbingContentController';

vi.mock('../model/api');
vi.mock('@/services/navigation');

const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);
const KEY = 'dubbing-unsaved-scripts';
/** The longest way of a request or response. */
const TRAVEL_MS = 400;
const PAGE_SIZE = 3;
const RUNS = 10;

/** What a server may make of the white space in a text. */
const whiteSpace = [
  (text: string) => text,
  (text: string) => text.trim(),
  (text: string) => text.replace(/\s+/g, ' ').trim(),
];

/** Random choices that are the same in each run. */
function choices(seed: number) {
  let state = seed;
  const random = () => {
    // Seed 1 gives the states 48271 and 182605794, the latter a random number of about 0.085. The
    // seed mustn't be 0, as the state would stay 0.
    state = (state * 48_271) % 0x7fffffff;
    return state / 0x7fffffff;
  };
  const upTo = (limit: number) => Math.floor(random() * limit);
  return {
    upTo,
    chance: (share: number) => random() < share,
    oneOf: <T>(items: readonly T[]): T => items[upTo(items.length)]!,
  };
}

beforeEach(() => {
  vi.useFakeTimers();
  clearStorage();
  Session.shared().setUserInfo({ user_code: 'a' });
});
afterEach(() => void vi.useRealTimers());

/** Phones write in turns. Each app is ended at any moment, and any request or response is lost. */
async function simulate(seed: number, names: string[]) {
  const { chance, upTo, oneOf } = choices(seed);
  const normalise = oneOf(whiteSpace);
  const cloud = new Map<string, DubbingScript & { by: string }>();
  const written: string[] = [];
  const untrueToasts: string[] = [];
  const phones = names.map((name) => ({ name, kept: getStorage(KEY) }));
  let phone = phones[0]!;
  let app = { isEnded: false };
  let isReliable = false;
  let store: DubbingContentController;

  async function exchange<T>(handle: () => T): Promise<T> {
    // Each start of the app has its own object, so a request knows whether the app that sent it
    // has ended, even after another has started.
    const caller = app;
    const travel = async (isLost: boolean) => {
      if (!caller.isEnded) await new Promise((resolve) => setTimeout(resolve, upTo(TRAVEL_MS)));
      if (isLost && !caller.isEnded) throw new Error('请求超时');
    };
    if (caller.isEnded) return new Promise<never>(() => {});
    // A loss here means that the server doesn't see the request. A loss after `handle` means that
    // it has stored the change while the app gets an error.
    await travel(!isReliable && chance(0.1));
    // A request that was on its way arrives even if the app has ended.
    const answer = handle();
    await travel(!isReliable && chance(0.2));
    return caller.isEnded ? new Promise<never>(() => {}) : answer;
  }
  vi.mocked(api.fetchDubbingConfig).mockResolvedValue({});
  vi.mocked(api.fetchDubbingScriptList).mockImplementation((cursor) =>
    exchange(() => {
      // `page_index` carries the end of the last page, not a page number: with 7 scripts it
      // becomes 3, 6 and 9, and `is_more` is false at 9.
      const end = (cursor?.page_index ?? 0) + PAGE_SIZE;
      const list = [...cloud.values()].reverse().slice(end - PAGE_SIZE, end);
      return { list, cursor: { page_index: end, is_more: end < cloud.size } };
    }),
  );
  vi.mocked(api.updateDubbingScript).mockImplementation((script) => {
    const by = phone.name;
    return exchange(() => {
      const text_id = script.text_id ?? `s${cloud.size}`;
      // Deleting first moves the script to the end of the Map, so the reversed list starts with
      // the latest change. The id is computed before that, while the size still counts all
      // scripts.
      cloud.delete(text_id);
      const update_time = Math.floor(Date.now() / 1000);
      cloud.set(text_id, { ...script, text: normalise(script.text!), text_id, update_time, by });
      return { text_id };
    });
  });
  drawOverlaysWith({
    showToast(text) {
      const isTrue = [...cloud.values()].some(({ by }) => by !== phone.name);
      if (text.includes('别处') && !isTrue) untrueToasts.push(text);
    },
  });

  async function run(use: () => Promise<unknown>) {
    app = { isEnded: false };
    setStorage(KEY, phone.kept ?? {});
    store = new DubbingContentController();
    store.setup();
    await use();
    // Copied before the app ends and unloads, so anything stored during `unload` is dropped, as in
    // a sudden end.
    phone.kept = getStorage(KEY);
    app.isEnded = true;
    store.unload();
    await pass(0);
  }
  const write = (before = '') => {
    // The name in front keeps sentences apart in the search at the end: 甲1句。 isn't part of 甲11句。
    written.push(`${phone.name}${written.length}句。`);
    store.setText(`${store.text.trimEnd()}${before}${written.at(-1)}\n`);
  };
  const actions = [
    () => write(),
    () => write(),
    () => write('\n\n'),
    () => store.setText(store.text.replace('。', '。\n')),
    () => store.voice.setSettings({ speed_rate: 100 + upTo(50) }),
    () => store.didNewScriptButtonClicked(),
    () => cloud.size && store.newScriptWithText(`${oneOf([...cloud.values()]).text} `),
    () => void store.scripts.refreshScriptList(),
    () => {
      const { scriptList } = store.scripts.cloud;
      if (scriptList.length) store.didScriptItemClicked(oneOf(scriptList));
    },
  ];

  for (let turn = 0; turn < 20; turn++) {
    phone = phones[turn % phones.length]!;
    for (let starts = 1 + upTo(2); starts; starts--) {
      await run(async () => {
        await pass(upTo(4000));
        for (let left = upTo(6); left; left--) {
          oneOf(actions)();
          await pass(310 + upTo(4000));
        }
      });
    }
    // Longer than both ways of a request together, so nothing from this phone arrives during the
    // next turn.
    await pass(2 * TRAVEL_MS);
  }
  isReliable = true;
  // The loop assigns the outer `phone`, which `run` and the mocks read.
  for (phone of [...phones, ...phones]) await run(() => pass(60_000));
  const texts = [...cloud.values()].map(({ text }) => text!);
  const lost = written.filter((sentence) => !texts.some((text) => text.includes(sentence)));
  return { seed, lost, untrueToasts, kept: phones.map(({ kept }) => kept) };
}

it.each([[['甲']], [['甲', '乙']]])('loses no text written on %s', async (names) => {
  for (let seed = 1; seed <= RUNS; seed++) {
    // `toEqual` ignores undefined properties, so a stored object whose fields are all undefined
    // matches `{}`.
    const kept = names.map(() => ({}));
    expect(await simulate(seed, names)).toEqual({ seed, lost: [], untrueToasts: [], kept });
  }
});
