/*
 * Runs the storage functions against fake native modules that record what reaches them. The writes
 * made while the modules load are part of what is tested, so the fakes must be in place before the
 * import. Stored values and the float ball's tokens are reset before each test, but the record of
 * writes is kept.
 */
import { beforeEach, expect, it, vi } from 'vitest';

/**
 * `vi.mock` factories run before the module's own constants exist, so the state they share with
 * the tests has to be hoisted too.
 */
const phone = vi.hoisted(() => ({
  legacy: null as unknown,
  tokens: [] as unknown[],
  written: [] as unknown[][],
}));
vi.mock('@/platform/module', () => {
  const modules: Record<string, object> = {
    KeyValue: {
      constants: { values: { token: 'left by an older build' } },
      write: async (...line: unknown[]) => void phone.written.push(line),
    },
    RNQuickFloat: { syncAuthToken: async (token: unknown) => void phone.tokens.push(token) },
    RNTool: { getLegacyRnLoginInfo: async () => phone.legacy },
  };
  return { module: (name: string) => modules[name] };
});

import {
  clearStorage,
  getRecentClipboardUrlList,
  getStorage,
  markLegacyLoginMigrationDone,
  migrateLegacyLoginStorageIfNeeded,
  recordRecentClipboardUrls,
  removeStorage,
  setArrayStorage,
  setStorage,
} from '.';

beforeEach(() => {
  clearStorage();
  // Must follow `clearStorage`, which itself passes null to the float ball.
  phone.tokens = [];
});

it('encrypts a token that an older build stored in plain text', () => {
  // This write happened on import, so `beforeEach` must not empty `written`. The last element is
  // the flag for a secret.
  expect(phone.written).toContainEqual(['token', 'left by an older build', true]);
});

it('returns values with their type', () => {
  const back = (value: unknown) => {
    setStorage('tab-home' as never, value as never);
    return getStorage('tab-home' as never);
  };
  for (const value of ['Home', false, 2, { a: [1] }]) expect(back(value)).toEqual(value);
  // Null is stored as the text "null", and `getStorage` turns the parsed null into undefined.
  expect(back(null)).toBeUndefined();
  // Strings are stored without quotes, so one that is valid JSON comes back parsed.
  expect(back('123')).toBe(123);
  setStorage('private' as never, 'x' as never);
  expect(getStorage('private' as never)).toBeUndefined();
});

it('keeps the token a string and passes it to the float ball', () => {
  // Twenty digits exceed what a number holds exactly, so parsing the token would change it.
  setStorage('token', '12345678901234567890');
  expect(getStorage('token')).toBe('12345678901234567890');
  // An empty token and a removed one both reach the ball as null, which accounts for the two nulls
  // below.
  setStorage('token', '');
  removeStorage('token');
  expect(phone.tokens).toEqual(['12345678901234567890', null, null]);
});

it('limits the length of stored lists', () => {
  // Twelve items against a cap of ten leave s11 to s2.
  for (let i = 0; i < 12; i++) setArrayStorage('home-search-history', `s${i}`);
  expect(getStorage('home-search-history')).toHaveLength(10);
  expect(getStorage('home-search-history')![0]).toBe('s11');
});

it('remembers offered links, newest first', () => {
  const [a, b, c] = ['https://a', 'https://b', 'https://c'];
  recordRecentClipboardUrls([c!, b!]);
  // The padded link is trimmed to b and moves to the front instead of appearing twice; the blank
  // text is dropped.
  recordRecentClipboardUrls([a!, ` ${b}\n`, ' ']);
  expect(getRecentClipboardUrlList()).toEqual([b, a, c]);
  recordRecentClipboardUrls(Array.from({ length: 60 }, (_, index) => `https://${index}`));
  expect(getRecentClipboardUrlList()).toHaveLength(50);
});

it.each([
  [{ token: ' abc ' }, 'abc'],
  [{ token: '{"token":"abc"}' }, 'abc'],
  [{ token: '12345678901234567890' }, '12345678901234567890'],
  ['"abc"', 'abc'],
  [{ token: '  ' }, undefined],
  [{ token: '{}' }, undefined],
  [{ token: 'null' }, undefined],
  ['[]', undefined],
  [null, undefined],
])('migrates the login of an older build from %j', async (legacy, token) => {
  phone.legacy = legacy;
  await migrateLegacyLoginStorageIfNeeded();
  expect(getStorage('token')).toBe(token);
  // If there was no login to migrate, the next start tries again.
  expect(getStorage('legacy-login-migration-done')).toBe(token ? true : undefined);
});

it('does not migrate an older login after a logout', async () => {
  phone.legacy = { token: 'abc' };
  // After a logout there is no token, so this mark alone keeps the old login from being picked up
  // again.
  markLegacyLoginMigrationDone();
  await migrateLegacyLoginStorageIfNeeded();
  expect(getStorage('token')).toBeUndefined();
});
