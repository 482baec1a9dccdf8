/*
 * Builds the start page of the local server from sample data and the forms of other handlers. The
 * lists of links, people and requests become HTML once, when the module loads. The splash and
 * wechat forms are functions called for each request, because they show state that changes while
 * the server runs.
 */
import { skills } from '../assistant/skills.ts';
import { escapeText } from '../host/escapeText.ts';
import { links } from '../samples/links.ts';
import { people } from '../samples/people.ts';
import { listedWords } from '../writing/words.ts';
import type { Handler } from './handler.ts';
import { html } from './html.ts';
import { nextTaskForm } from './nextTask.ts';
import { siteList } from './sites.ts';
import { splashForm } from './splash.ts';
import { wechatForms } from './wechat.ts';

/**
 * The button copies from the first `code` element in its section, so that element must hold the
 * link text. innerText returns it unescaped.
 */
const rows = Object.values(links)
  .map(
    ({ shows, text }) =>
      `<section>${escapeText(shows)}　<button onclick="navigator.clipboard.writeText(this.parentNode.querySelector('code').innerText)">复制</button><br><code>${escapeText(text)}</code></section>`,
  )
  .join('');

const specials = Object.values(people)
  .map(({ phone, shows }) => `<li><code>${phone}</code>：${shows}</li>`)
  .join('');

/**
 * A skill without an example yields an empty array, which flatMap drops.
 */
const requests = skills
  .flatMap(({ example }) => (example ? `<br><code>${example}</code>` : []))
  .join('');

/** Start page with links and phone numbers for trying out the app. */
export const start: Handler = (_request, response) => {
  response.writeHead(200, { 'content-type': 'text/html; charset=utf-8' });
  response.end(
    html(
      '本地服务器',
      `<h2>可以提取的链接</h2>${rows}
      <h2>登录</h2>
      <p>手机号以 <code>1380000</code> 开头时，验证码总是 <code>1234</code>；其他号码的验证码显示在启动服务器的终端里。</p>
      <ul>${specials}</ul>
      <p>试扫码登录：<a href="/pages/pc-login">电脑端二维码</a></p>
      ${nextTaskForm}
      ${splashForm()}
      <h2>AI 助手与文案工具</h2>
      <p>这台服务器没有模型。助手凭关键词认得这些请求，给出的指令会真的执行：${requests}</p>
      <p>改写靠一张同义词表，违禁词靠这份清单：${Object.keys(listedWords).join('、')}</p>
      ${siteList}
      ${wechatForms()}`,
    ),
  );
};
