/*
 * Stores one Set-Cookie line in an empty jar, as if a fixed page had sent it, and checks what a
 * request to another address would send back.
 */
import { expect, it } from 'vitest';
import { cookieHeader, withCookie } from './cookies.ts';

it.each([
  ['a=1=2', 'https://www.shop.com.cn/x/z', 'a=1=2'],
  ['a=1', 'https://www.shop.com.cn/xy', ''],
  ['a=1; Path=/', 'https://m.www.shop.com.cn/', ''],
  ['a=1; Path=/; Domain=.shop.com.cn', 'https://m.shop.com.cn/', 'a=1'],
  ['a=1; Path=/; Domain=shop.com.cn', 'https://myshop.com.cn/', ''],
  ['a=1; Path=/; Domain=com.cn', 'https://bank.com.cn/', ''],
  ['a=1; Path=/; Domain=bank.com.cn', 'https://bank.com.cn/', ''],
  ['a=1; Path=/; Secure', 'http://www.shop.com.cn/', ''],
  [`a=${'1'.repeat(5000)}`, 'https://www.shop.com.cn/x/y', ''],
  ['a=1; Path=/; Max-Age=0', 'https://www.shop.com.cn/', ''],
])('after Set-Cookie "%s", a request to %s sends "%s"', (line, to, sent) => {
  // Without a Path, the cookie gets this page's folder, "/x", which covers "/x/z" but not "/xy".
  const jar = withCookie([], line, new URL('https://www.shop.com.cn/x/y'));
  expect(cookieHeader(jar, new URL(to))).toBe(sent);
});
