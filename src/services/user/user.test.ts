import { observable, runInAction } from 'mobx';
import { beforeEach, describe, expect, it, vi } from 'vitest';

const server = vi.hoisted(() => ({ calls: [] as string[], answers: {} as Record<string, object> }));
vi.mock('@/platform/settings', () => ({
  settings: { API_URL: 'http://api', XXTEA_ENCRYPT_KEY: 'request', XXTEA_DECRYPT_KEY: 'answer' },
}));
vi.mock('@/platform/http', () => ({
  http: async (url: string) => {
    const path = url.slice('http://api/api/user/'.length);
    server.calls.push(path);
    const envelope = { code: 200, msg: '', data: {}, ...server.answers[path] };
    return {
      headers: { get: () => 'application/json' },
      text: async () => JSON.stringify(envelope),
    };
  },
}));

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
  server.calls = [];
  server.answers = {};
});

it('logs in only once the user is known', async () => {
  server.answers = { 'login/phone-sms': { data: { token_info } }, info: user('U') };
  await logIn();
  expect(server.calls).toEqual(['login/phone-sms', 'info']);
  expect(store.userInfo?.user_code).toBe('U');

  await store.userLogout();
  server.answers = { 'login/phone-sms': { data: { token_info } }, info: { code: 500 } };
  await expect(logIn()).rejects.toMatchObject({ code: 500 });
  expect(store.isLogin).toBe(false);
});

it.each([{ data: null }, { data: {} }, { data: { user_info: { user_code: 'U' } } }])(
  'takes no answer without a token for a login: %j',
  async (answer) => {
    server.answers = { 'login/phone-sms': answer };
    await expect(logIn()).rejects.toThrow('登录失败，请重试');
    expect(store.isLogin).toBe(false);
  },
);

it('confirms a stored login at start, without failing it', async () => {
  await store.userLoginByToken();
  expect(server.calls).toEqual([]);
  setStorage('token', 'T');
  server.answers = { info: user('U') };
  await store.userLoginByToken();
  expect(store.userInfo?.user_code).toBe('U');
  server.answers = { 'login/token': { code: 100 } };
  await store.userLoginByToken();
  expect([store.isLogin, getStorage('token')]).toEqual([false, undefined]);
});

it('starts logged in with what the last run has left', () => {
  setStorage('token', 'T');
  setStorage('user-info-cache', { user_code: 'U' });
  expect(new Session().userInfo).toEqual({ user_code: 'U' });
  storage.set('user-info-cache', 'broken');
  expect(new Session().isLogin).toBe(false);
});

describe('what was entered', () => {
  const form = observable.box('');
  const type = (text: string) => runInAction(() => form.set(text));
  forgetInputWithAccount(
    () => !!form.get(),
    () => form.set(''),
  );
  const search = (text: string) => setArrayStorage('home-search-history', text);
  const enter = (text: string) => {
    type(text);
    search(text);
  };
  const shown = () => [form.get(), ...(getStorage('home-search-history') ?? [])];
  const visit = async (code: string) => {
    server.answers = { 'login/phone-sms': user(code), 'login/token': { code: 100 } };
    await logIn();
  };

  it('leaves with its account, and a guest takes his along', async () => {
    enter('guest');
    await visit('A');
    expect(shown()).toEqual(['guest', 'guest']);
    storage.set('prompt-data', '[1]');
    await store.userLogout();
    expect([shown(), storage.getString('prompt-data')]).toEqual([[''], undefined]);
    enter('second guest');
    await visit('B');
    expect(shown()).toEqual(['second guest', 'second guest']);
    await visit('A');
    expect(shown()).toEqual(['', 'guest']);
    await store.userLogout();
    await visit('B');
    expect(shown()).toEqual(['', 'second guest']);
  });

  it('stays when the login expires, until somebody else logs in', async () => {
    await visit('A');
    enter('A');
    await store.userLoginByToken();
    expect([store.isLogin, ...shown()]).toEqual([false, 'A', 'A']);
    await visit('A');
    expect(shown()).toEqual(['A', 'A']);
    await store.userLoginByToken();
    await visit('B');
    expect(shown()).toEqual(['']);

    await store.userLoginByToken();
    enter('after the expiry');
    await visit('A');
    expect(shown()).toEqual(['after the expiry', 'after the expiry', 'A']);
    await visit('B');
    expect(shown()).toEqual(['']);
  });
});

it('stays logged in when the account could not be deleted', async () => {
  server.answers = { 'login/phone-sms': user('U'), cancel: { code: 500 } };
  await logIn();
  await expect(store.userLogoff()).rejects.toMatchObject({ code: 500 });
  expect(store.isLogin).toBe(true);
});

it('sends no WeChat login without WeChat', async () => {
  const toasts: string[] = [];
  drawOverlaysWith({ showToast: (text) => toasts.push(text) });
  await expect(store.userLoginByWechat()).rejects.toBe('ERR_WECHAT_NOT_INSTALLED');
  expect(toasts).toEqual(['请先安装微信客户端']);
  expect(server.calls).toEqual([]);
});

it('shows the reason of a pending deletion without its request marks', () => {
  expect(stripRequestIdFromMsg('将于 7 天后注销 [rid:ab-1]\n [rid:2] ')).toBe('将于 7 天后注销');
});
