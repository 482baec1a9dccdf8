import { beforeEach, expect, it, vi } from 'vitest';

type Answer = { status: number; headers: { get(): string }; text(): Promise<string> };
const server = vi.hoisted(() => ({
  answer: (_url: string, _options: { signal?: AbortSignal }): Promise<unknown> => Promise.resolve(),
}));
vi.mock('@/platform/http', () => ({
  http: (url: string, options: object) => server.answer(url, options),
}));
vi.mock('@/platform/settings', () => ({
  settings: { API_URL: 'http://api', XXTEA_ENCRYPT_KEY: 'request', XXTEA_DECRYPT_KEY: 'answer' },
}));

import { setHandlers } from '../handlers';
import { drawOverlaysWith } from '../overlays';
import { getStorage, setStorage } from '../storage';
import { Session } from '../user/session';
import {
  getApiHost,
  getDefaultApiHost,
  type RequestRejectError,
  reportFailure,
  request,
  requestStream,
  setCustomApiHost,
} from '.';

interface Envelope {
  award_detail?: unknown;
}
const shown: string[] = [];
const envelopeAnswer = (envelope: object): Answer => ({
  status: 500,
  headers: { get: () => 'application/json; charset=utf-8' },
  text: async () => JSON.stringify({ msg: '', data: null, ...envelope }),
});
const answerWith = (envelope: object) => {
  server.answer = async () => envelopeAnswer(envelope);
};
/** Returns the caller's result and what the user sees, in order. */
async function ask(options: object = {}) {
  const outcome = request({ api: '/api/x', ...options }).then(
    (data) => ({ data }),
    (error) => {
      shown.push('rejected');
      return { error };
    },
  );
  await vi.runAllTimersAsync();
  return outcome as Promise<{ data?: unknown; error?: unknown }>;
}

beforeEach(async () => {
  vi.useFakeTimers({ now: Date.now() + 60_000 });
  drawOverlaysWith({
    showToast: (text) => shown.push(text),
    showConfirmModal: ({ description } = {}) => {
      shown.push(`dialog ${description}`);
      return () => {};
    },
    hasActivityModalField: (envelope) => 'award_detail' in (envelope as object),
    interceptActivityModals: async (envelope) => !!(envelope as Envelope).award_detail,
  });
  setHandlers({ showLogoffPending: (msg) => void shown.push(`pending ${msg}`) });
  await Session.shared().logout();
  setStorage('token', 'T');
  Session.shared().setUserInfo({ user_code: 'U' });
  shown.length = 0;
});

it.each([
  [{ code: 999 }, false, ['rejected', '请求失败-999']],
  [{ code: 999, msg: '太多了' }, false, ['rejected', '太多了']],
  [{ code: 100 }, false, ['rejected', '登录失效，请重新登录']],
  [{ code: 101 }, true, ['rejected', 'dialog 当前积分不足']],
  [{ code: 201, msg: '用完了' }, false, ['rejected']],
  [{ code: 300, msg: '已绑定' }, false, ['rejected']],
  [{ code: 305, msg: 'm' }, true, ['pending m', 'rejected']],
  [{ code: 7, msg: 'm', award_detail: {} }, true, ['rejected']],
  [{ code: 7, msg: 'm', award_detail: false }, true, ['rejected', 'm']],
])(
  'reacts to %j, but only after the caller has updated its own view',
  async (envelope, dialog, sees) => {
    answerWith(envelope);
    const { error } = await ask();
    expect(String(error)).toBe(`RequestRejectError(code=${envelope.code}, dialogShown=${dialog})`);
    expect(shown).toEqual(sees);
    expect(Session.shared().isLogin).toBe(envelope.code !== 100);
  },
);

it('silent calls show no message, except for an expired login', async () => {
  answerWith({ code: 101, msg: 'm' });
  const { error } = await ask({ silent: true });
  expect((error as RequestRejectError).response?.msg).toBe('m');
  answerWith({ code: 100 });
  await ask({ silent: true });
  expect(shown).toEqual(['rejected', 'rejected', '登录失效，请重新登录']);
});

it.each([
  ['a lost connection', undefined, false, '保存失败'],
  ['a used-up quota', { code: 201, msg: '用完了' }, false, '用完了'],
  ['a number in use', { code: 300, msg: '已绑定' }, false, '已绑定'],
  ['a silent call', { code: 9, msg: '太多了' }, true, '太多了'],
  ['a silent call without a reason', { code: 9 }, true, '保存失败'],
  ['a refusal that was told', { code: 9, msg: '不行' }, false, '不行'],
  ['a lost login', { code: 100 }, true, '登录失效，请重新登录'],
  ['missing credits', { code: 101 }, false, 'dialog 当前积分不足'],
])('shows an error for %s exactly once', async (_, envelope, silent, text) => {
  if (envelope) answerWith(envelope);
  else server.answer = () => Promise.reject(new Error('Failed to fetch'));
  const { error } = await ask({ silent });
  reportFailure(error, '保存失败');
  reportFailure(error);
  await vi.runAllTimersAsync();
  expect(shown).toEqual(['rejected', text]);
});

it('tells once that the login has expired, however many calls are refused', async () => {
  answerWith({ code: 100 });
  const outcomes = await Promise.all([ask(), ask(), ask({ silent: true })]);
  for (const { error } of outcomes) reportFailure(error);
  expect(shown.filter((text) => text !== 'rejected')).toEqual(['登录失效，请重新登录']);
});

it('omits null fields and converts numbers in the named texts, except within a cursor', async () => {
  const cursor = { after: null, seen: [null], title: 1 };
  const cursors = { cursor, cursor_info: cursor };
  const list = [{ quality: 0, tags: null, title: 2026, words: [618, null] }, null];
  answerWith({ code: 200, data: { title: null, list, ...cursors } });
  expect((await ask({ texts: ['title', 'words'] })).data).toStrictEqual({
    list: [{ quality: 0, title: '2026', words: ['618'] }],
    ...cursors,
  });
});

it('shows the same error only once in three seconds', async () => {
  answerWith({ code: 9, msg: 'm' });
  await ask();
  await ask();
  vi.advanceTimersByTime(3500);
  await ask();
  expect(shown.filter((text) => text === 'm')).toHaveLength(2);
});

it('stores the token and user of a response, even if its dialog fails to open', async () => {
  drawOverlaysWith({ interceptActivityModals: () => Promise.reject(new Error('no picture')) });
  const data = { token_info: { token: '123' }, user_info: { user_code: 'V' }, list: [1] };
  answerWith({ code: 200, data });
  expect((await ask()).data).toEqual(data);
  expect(getStorage('token')).toBe('123');
  expect(Session.shared().userInfo?.user_code).toBe('V');
  for (const user_info of [[], {}]) {
    answerWith({ code: 200, data: { user_info } });
    await ask();
    expect(Session.shared().userInfo?.user_code).toBe('V');
  }
});

it.each([
  ['an expired login', { code: 100 }],
  [
    'a user',
    { code: 200, data: { token_info: { token: 'old' }, user_info: { user_code: 'old' } } },
  ],
  ['an account to be deleted', { code: 305, data: { token_info: { token: 'old' } } }],
])('ignores %s in the response to an earlier login', async (_, envelope) => {
  let answer = (_: object) => {};
  server.answer = () =>
    new Promise((resolve) => {
      answer = resolve;
    });
  const late = ask();
  await Session.shared().logout();
  Session.shared().take({ token: 'new', user: { user_code: 'new' }, isNewLogin: true });
  answer(envelopeAnswer(envelope));
  await late;
  expect(getStorage('token')).toBe('new');
  expect(Session.shared().userInfo?.user_code).toBe('new');
  expect(shown.filter((text) => text !== 'rejected')).toEqual([]);
});

it('rejects on a time-out and on an unreadable response', async () => {
  server.answer = (_, { signal }) =>
    new Promise((_, reject) => signal!.addEventListener('abort', () => reject(new Error('cut'))));
  expect((await ask({ timeout: 50 })).error).toEqual(new Error('请求超时'));
  server.answer = async () => ({ headers: { get: () => null }, text: async () => 'Bad gateway' });
  expect((await ask()).error).toBe('Bad gateway');
});

it('gives a stream 30 seconds to begin, and no limit afterwards except for the caller', async () => {
  let isCut = () => false;
  const answers = (delay: number) => {
    server.answer = (_, { signal }) =>
      new Promise((resolve, reject) => {
        isCut = () => signal!.aborted;
        signal!.addEventListener('abort', () => reject(new Error('cut')));
        setTimeout(resolve, delay);
      });
  };
  answers(40_000);
  const silent = expect(requestStream({ api: '/api/x' })).rejects.toThrow('请求超时');
  await vi.advanceTimersByTimeAsync(30_000);
  await silent;
  expect(isCut()).toBe(true);

  answers(20_000);
  const caller = new AbortController();
  const begun = requestStream({ api: '/api/x' }, { signal: caller.signal });
  await vi.advanceTimersByTimeAsync(300_000);
  await begun;
  expect(isCut()).toBe(false);
  caller.abort();
  expect(isCut()).toBe(true);
});

it('raw forms escape special characters', async () => {
  let form = '';
  server.answer = async (_, options) => {
    form = (options as { body: string }).body;
    return envelopeAnswer({ code: 200 });
  };
  const requestParams = { text: 'a&b=1+1 100%', info: { tags: ['中'] } };
  await ask({ method: 'POSTRAW', requestParams });
  const sent = new URLSearchParams(form);
  expect(sent.get('text')).toBe(requestParams.text);
  expect(JSON.parse(sent.get('info')!)).toEqual(requestParams.info);
  expect(sent.get('lan')).toBe('zh_Hans');
});

it('uses a custom host until it is cleared', () => {
  setCustomApiHost('  http://other.example/ ');
  expect(getApiHost()).toBe('http://other.example');
  setCustomApiHost(' ');
  expect(getApiHost()).toBe(getDefaultApiHost());
});
