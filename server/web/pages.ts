import encodeQR from 'qr';
import { showCode } from '../host/qrcodes.ts';
import { texts } from '../samples/pages.ts';
import { html } from './html.ts';
import type { Handler } from './index.ts';

const made: Record<string, () => string> = {
  /** What a desktop client shows to be logged in by the phone. */
  'pc-login': () => {
    const code = showCode('pc', 'Windows 电脑');
    const picture = encodeQR(code, 'svg', { ecc: 'medium' });
    return html(
      '扫码登录电脑端',
      `<p>在手机的「我的」里点「扫码登录」，两分钟内有效。</p><div style="max-width:260px">${picture}</div><p><code>${code}</code></p>`,
    );
  },
};

export const pages: Handler = (_request, response, { pathname }) => {
  const name = pathname.split('/')[2] ?? '';
  const text = Object.hasOwn(texts, name) ? texts[name] : undefined;
  const page = text ? html(text.title, text.body) : Object.hasOwn(made, name) && made[name]?.();
  response.writeHead(page ? 200 : 404, { 'content-type': 'text/html; charset=utf-8' });
  response.end(page || html('没有这个页面', '<p>请返回应用重试。</p>'));
};
