/*
 * Runs the user store, the session and the storage of personal data against a fake server. A test
 * sets `server.answers` by path, logs in or out through the shared store, and checks what is
 * stored, shown or requested. Because the store and the session are shared, each test starts from
 * cleared storage and a logout. An expired login is played by a refused token check.
 */
import { observable, runInAction } from 'mobx';
import { beforeEach, describe, expect, it, vi } from 'vitest';

/**
 * Mock factories are hoisted above the imports, so the object that they share with the tests has
 * to be hoisted as well.
 */
const server = vi.hoisted(() => ({ calls: [] as string[], answers: {} as Record<string, object> }));
vi.mock('@/platform/settings', () => ({
  settings: { API_URL: 'http://api', XXTEA_ENCRYPT_KEY: 'request', XXTEA_DECRYPT_KEY: 'answer' },
}));
vi.mock('@/platform/http', () => ({
  http: async (url: string) => {
    const path = url.slice('http://api/api/user/'.length);
    server.calls.push(path);
    // The answer is spread last and overrides the defaults: `{ code: 500 }` makes a call fail,
    // while a path without an answer succeeds with empty data.
    const envelope = { code: 200, msg: '', data: {}, ...server.answers[path] };
    return {
      headers: { get: () => 'application/json' },
      text: async () => JSON.stringify(envelope),
    };
  },
}));

import { keepWork, newWork, readWorks } from '../keptWork';
import { drawOverlaysWith } from '../overlays';
import { clearStorage, getStorage, setArrayStorage, setStorage, storage } from '../storage';
import { stripRequestIdFromMsg, UserStore } from '.';
import { forgetInputWithAccount } from './ownership';
import { Session } from './session';

const store = UserStore.shared();
const token_info = { token: 'T' };
const logIn = () => store.userLoginByPhone({ phone: '13800000000', code: '1234' });
const user = (user_code: string) => ({ data: { token_info, user_info: { user_code } } });

beforeEach(async () => {
  clearStorage();
  await store.userLogout();
  // Reset after the logout, so that nothing it may request is counted in the test.
  server.calls = [];
  server.answers = {};
});

it("is logged in only after the user's record has loaded", async () => {
  // The login answers with a token only, so the user has to come from the second call, `info`.
  server.answers = { 'login/phone-sms': { data: { token_info } }, info: user('U') };
  await logIn();
  expect(server.calls).toEqual(['login/phone-sms', 'info']);
  expect(store.userInfo?.user_code).toBe('U');

  await store.userLogout();
  // With the token accepted but the record refused, the login must reject: `isLogin` depends on
  // the record, not on the token.
  server.answers = { 'login/phone-sms': { data: { token_info } }, info: { code: 500 } };
  await expect(logIn()).rejects.toMatchObject({ code: 500 });
  expect(store.isLogin).toBe(false);
});

// The last case has a user but no token. That user must not be stored either, or `isLogin` would
// be true.
it.each([{ data: null }, { data: {} }, { data: { user_info: { user_code: 'U' } } }])(
  'a response without a token is no login: %j',
  async (answer) => {
    server.answers = { 'login/phone-sms': answer };
    await expect(logIn()).rejects.toThrow('登录失败，请重试');
    expect(store.isLogin).toBe(false);
  },
);

it('checks the stored token at the start, and never rejects', async () => {
  await store.userLoginByToken();
  expect(server.calls).toEqual([]);
  setStorage('token', 'T');
  server.answers = { info: user('U') };
  await store.userLoginByToken();
  expect(store.userInfo?.user_code).toBe('U');
  // The refused token is removed and the user with it, yet the call still resolves.
  server.answers = { 'login/token': { code: 100 } };
  await store.userLoginByToken();
  expect([store.isLogin, getStorage('token')]).toEqual([false, undefined]);
});

it('restores the logged-in user from the cache', () => {
  setStorage('token', 'T');
  setStorage('user-info-cache', { user_code: 'U' });
  // The cache is read in the constructor, so a new session is needed instead of the shared one.
  expect(new Session().userInfo).toEqual({ user_code: 'U' });
  storage.set('user-info-cache', 'broken');
  expect(new Session().isLogin).toBe(false);
});

describe('user input', () => {
  const form = observable.box('');
  const type = (text: string) => runInAction(() => form.set(text));
  // Registered once for the whole group, as the reactions are never disposed of.
  forgetInputWithAccount(
    () => form.get(),
    () => form.set(''),
  );
  const search = (text: string) => setArrayStorage('home-search-history', text);
  const enter = (text: string) => {
    type(text);
    search(text);
  };
  // The form's text comes first, then the stored searches: `['', 'guest']` is an empty form and
  // one search.
  const shown = () => [form.get(), ...(getStorage('home-search-history') ?? [])];
  const visit = async (code: string) => {
    // The second answer refuses the token, so a later `userLoginByToken` lets this login expire.
    server.answers = { 'login/phone-sms': user(code), 'login/token': { code: 100 } };
    await logIn();
  };

  it("is put aside on logout, and a guest's input moves to the account", async () => {
    enter('guest');
    await visit('A');
    expect(shown()).toEqual(['guest', 'guest']);
    storage.set('prompt-data', '[1]');
    await store.userLogout();
    expect([shown(), storage.getString('prompt-data')]).toEqual([[''], undefined]);
    enter('second guest');
    await visit('B');
    expect(shown()).toEqual(['second guest', 'second guest']);
    // Changes from B to A without a logout. A's search comes back from storage, but the form
    // exists only in memory and is cleared.
    await visit('A');
    expect(shown()).toEqual(['', 'guest']);
    await store.userLogout();
    await visit('B');
    expect(shown()).toEqual(['', 'second guest']);
  });

  const write = (tool: string, input: string, result?: object) => {
    const work = { ...newWork(tool, input), result };
    keepWork(work);
    return work;
  };
  const kept = (tool: string) =>
    readWorks(tool).map(({ input, result }) => (result ? [input, result] : input));

  it("in an AI tool comes in front of the account's, unless a guest has emptied it", async () => {
    await visit('A');
    for (const tool of ['original', 'forbidden']) write(tool, 'A');
    await store.userLogout();
    // A work with neither text nor result is dropped when the guest's works are merged into A's.
    write('original', '');
    write('forbidden', 'guest');
    await visit('A');
    expect([kept('original'), kept('forbidden')]).toEqual([['A'], ['guest', 'A']]);
  });

  it('belongs to the next user if it was entered after the login had expired', async () => {
    const result = { text: 'paid' };
    await visit('A');
    type('A');
    write('forbidden', 'A');
    const work = write('original', 'A', result);
    await store.userLoginByToken();
    type('guest');
    // The changed text makes this a new entry compared with the copy taken at the expiry, so it
    // passes to B. Its result equals one in that copy and stays with A, so B gets the text alone.
    keepWork({ ...work, input: 'guest' });
    write('title', 'guest');
    const all = () => [form.get(), ...['original', 'forbidden', 'title'].map(kept)];
    await visit('B');
    expect(all()).toEqual(['guest', ['guest'], [], ['guest']]);
    await visit('A');
    // A gets the copy from the expiry back, with the old text and its result. The form is empty
    // because B's login had made its text B's.
    expect(all()).toEqual(['', [['A', result]], ['A'], []]);
  });

  it('of an older version in an AI tool is still there, also that of other users', async () => {
    // `keptWork` has to be loaded anew with the old data already in place, and `storage` is
    // imported again so that both use the same instance.
    vi.resetModules();
    const { storage: place } = await import('../storage');
    const older = {
      original: { input: 'own', result: 1, earlierInputs: ['before', 'first'] },
      'original\ngiven': { input: 'given, changed' },
      forbidden: { input: '' },
    };
    for (const key of ['ai-writing', 'ai-writing:A']) place.set(key, JSON.stringify(older));
    place.set('ai-writing@expired', '[]');
    const upgraded = await import('../keptWork');
    const inputs = () => upgraded.readWorks('original').map(({ input }) => input);
    expect(inputs()).toEqual(['given, changed', 'own', 'before', 'first']);
    // Moves A's converted works to the current key, so that the same function can read them.
    place.set('ai-works', place.getString('ai-works:A') ?? '');
    expect(inputs()).toEqual(['given, changed', 'own', 'before', 'first']);
  });

  it('stays when the login expires, until another user logs in', async () => {
    await visit('A');
    enter('A');
    await store.userLoginByToken();
    expect([store.isLogin, ...shown()]).toEqual([false, 'A', 'A']);
    // The same user returns, so nothing is put aside and the copy from the expiry is discarded.
    await visit('A');
    expect(shown()).toEqual(['A', 'A']);
    await store.userLoginByToken();
    await visit('B');
    expect(shown()).toEqual(['']);

    await store.userLoginByToken();
    enter('after the expiry');
    await visit('A');
    // The guest's search comes before A's restored one, and the form keeps its text because it was
    // typed after the expiry.
    expect(shown()).toEqual(['after the expiry', 'after the expiry', 'A']);
    await visit('B');
    expect(shown()).toEqual(['']);
  });
});

it('stays logged in if deleting the account fails', async () => {
  server.answers = { 'login/phone-sms': user('U'), cancel: { code: 500 } };
  await logIn();
  await expect(store.userLogoff()).rejects.toMatchObject({ code: 500 });
  expect(store.isLogin).toBe(true);
});

it('shows a toast instead of the WeChat login if WeChat is not installed', async () => {
  const toasts: string[] = [];
  drawOverlaysWith({ showToast: (text) => toasts.push(text) });
  await expect(store.userLoginByWechat()).rejects.toBe('ERR_WECHAT_NOT_INSTALLED');
  expect(toasts).toEqual(['请先安装微信客户端']);
  // The missing app must be noticed before a request is sent.
  expect(server.calls).toEqual([]);
});

it('removes request ids from the message about a pending deletion', () => {
  // The whitespace before each id goes with it, including the line break; the space at the end is
  // trimmed.
  expect(stripRequestIdFromMsg('将于 7 天后注销 [rid:ab-1]\n [rid:2] ')).toBe('将于 7 天后注销');
});
