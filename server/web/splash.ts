/*
 * Keeps one switch in memory, which the form displays and the POST handler sets.
 */
import { text } from 'node:stream/consumers';
import type { Handler } from './handler.ts';
import { html } from './html.ts';

let isOn = false;

export const isSplashOn = (): boolean => isOn;

/**
 * A function and not a constant, because the form must show the current state; its button posts
 * the opposite value.
 */
export const splashForm = () => `<h2>开屏广告</h2>
  <section><form method="post" action="/splash">
    现在是${isOn ? '开着' : '关着'}的。　<button name="on" value="${isOn ? 0 : 1}">${isOn ? '关闭' : '打开'}</button>
  </form></section>`;

/** POST /splash with `on=1` or `on=0`. Off after each start of the server. */
export const splash: Handler = async (request, response) => {
  // Any value other than `1`, or none, turns it off.
  isOn = new URLSearchParams(await text(request)).get('on') === '1';
  response.writeHead(200, { 'content-type': 'text/html; charset=utf-8' });
  response.end(
    html('已设置', '<p>应用下次启动时得知，再下一次启动时生效。<a href="/">返回</a></p>'),
  );
};
