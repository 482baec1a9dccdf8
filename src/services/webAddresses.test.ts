/*
 * Checks how addresses found in a page are resolved against its URL, and how logins are cut out of
 * a text.
 */
import { expect, it } from 'vitest';
import { resolveWebUrl, withoutLogins } from './webAddresses';

it.each([
  ['../p.jpg?to=../x', 'https://a.cn/x/p.jpg?to=../x'],
  ['?part=2', 'https://a.cn/x/y/page?part=2'],
  ['/p.jpg', 'https://a.cn/p.jpg'],
  ['//b.cn/p.jpg', 'https://b.cn/p.jpg'],
  ['file:///storage/p.jpg', undefined],
  [' javascript:alert(1)', undefined],
])('resolves %s as %s', (written, url) => {
  expect(resolveWebUrl(written, 'https://a.cn/x/y/page?from=/z/')).toBe(url);
});

it('removes the logins of all URLs, but no other @', () => {
  // The password contains an "@" itself, so the removal must run to the last one before the path.
  const text = 'http://me:p@ss@a.cn/@x HTTPS://me@b.cn?to=c@d.cn';
  expect(withoutLogins(text)).toBe('http://a.cn/@x HTTPS://b.cn?to=c@d.cn');
});
