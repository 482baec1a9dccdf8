/*
 * Feeds lists of errors to `logError` with `console.error` replaced by a spy, then matches what
 * was written against one pattern per expected line.
 */
import { expect, it, vi } from 'vitest';
import { logError } from './logError';
import { RequestRejectError } from './request/RequestRejectError';

const fault = new TypeError('x is undefined');
/**
 * The query carries the secret, so the expected line ends the address at `/b`.
 */
const cause = new Error('GET https://a.cn/b?sign=SECRET failed');

it.each<[string, unknown[], RegExp[]]>([
  ['a repeated fault once', [fault, fault], [/^TypeError: x is undefined\n +at .*logError\.test/]],
  ['a cause', [new Error('lost', { cause })], [/^Error: lost/, /GET https:\/\/a\.cn\/b failed/]],
  [
    'an unreadable answer',
    ['{"token_info":{"token":"SECRET"}}'],
    [/^\{"token_info":\{"token":"…"/],
  ],
  ['a refusal', [new RequestRejectError(100)], []],
  ['a cancel', [Object.assign(new Error('stopped'), { cancelled: true })], []],
])('logs %s', (_, errors, expected) => {
  const write = vi.spyOn(console, 'error').mockImplementation(() => {});
  errors.forEach(logError);
  const lines = write.mock.calls.map(([line]) => String(line));
  // `toEqual` also compares the lengths, so an empty pattern list asserts that nothing was logged.
  expect(lines).toEqual(expected.map((pattern) => expect.stringMatching(pattern)));
  expect(lines.join()).not.toContain('SECRET');
  write.mockRestore();
});
