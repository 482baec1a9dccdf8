/*
 * Serves web pages by name: first the fixed texts, then pages that a function in `made` builds
 * from the query. The login page reloads itself with its code in the query and asks stepOf how far
 * the login has come.
 */
import encodeQR from 'qr';
import { showCode, stepOf } from '../host/qrcodes.ts';
import { texts } from '../samples/pages.ts';
import type { Handler } from './handler.ts';
import { html } from './html.ts';

const made: Record<string, (query: URLSearchParams) => string> = {
  /** Simulates the login page of a desktop client, which is confirmed with the phone. */
  'pc-login': (query) => {
    // An undefined step leads to a new code and 2 ends the login. Any other step keeps the code,
    // and a non-zero one shows it as scanned.
    const step = stepOf(query.get('code'));
    if (step === 2) return html('扫码登录电脑端', '<section>已登录</section>');
    const code = step === undefined ? showCode('pc', 'Windows 电脑') : query.get('code')!;
    const state = step
      ? '已扫描，请在手机上确认。'
      : '在手机的「我的」里点「扫码登录」，两分钟内有效。';
    const picture = encodeQR(code, 'svg', { ecc: 'medium' });
    // Reloads every two seconds with the same code. The page for step 2 has no such tag, which
    // ends the polling.
    return html(
      '扫码登录电脑端',
      `<meta http-equiv="refresh" content="2;url=?code=${code}"><p>${state}</p><div style="max-width:260px">${picture}</div><p><code>${code}</code></p>`,
    );
  },
};

export const pages: Handler = (_request, response, { pathname, searchParams }) => {
  const name = pathname.split('/')[2] ?? '';
  // Object.hasOwn keeps a name such as `constructor` from finding an inherited member.
  const text = Object.hasOwn(texts, name) ? texts[name] : undefined;
  const page = text
    ? html(text.title, text.body)
    : Object.hasOwn(made, name) && made[name]?.(searchParams);
  response.writeHead(page ? 200 : 404, { 'content-type': 'text/html; charset=utf-8' });
  response.end(page || html('没有这个页面', '<p>请返回应用重试。</p>'));
};
