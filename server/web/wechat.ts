/*
 * Simulates a chat contact with forms, one for each record in `contacts`. A posted form changes
 * the record of its code, saves it and redirects to the start page, which then shows the new
 * state.
 */
import { text } from 'node:stream/consumers';
import { escapeText } from '../host/escapeText.ts';
import { contacts } from '../host/wechat.ts';
import type { Handler } from './handler.ts';

/**
 * The hidden field tells which account is meant. The button for an unbound account sends no
 * `posts`, so it only binds.
 */
function form([code, { name, isBound, posts }]: [string, (typeof contacts.records)[string]]) {
  const buttons = isBound
    ? '<button name="posts" value="1">转发一条作品</button> <button name="posts" value="25">转发 25 条</button>'
    : '<button>发送绑定码</button>';
  return `<section><form method="post" action="/wechat"><input type="hidden" name="code" value="${code}">
    ${escapeText(name)}（<code>${code}</code>）${isBound ? `已转发 ${posts} 条` : '未绑定'}<br>${buttons}
  </form></section>`;
}

export const wechatForms = (): string =>
  `<h2>视频号</h2><p>这里代替微信里的客服号。在应用里打开过「视频号」的账号会列在下面。</p>
  ${Object.entries(contacts.records).map(form).join('')}`;

/**
 * POST /wechat with the form field `code` binds that account. `posts` is the number of posts to
 * forward to it.
 */
export const wechat: Handler = async (request, response) => {
  const fields = new URLSearchParams(await text(request));
  const code = fields.get('code') ?? '';
  // Object.hasOwn rejects codes such as `toString`, which would otherwise find an inherited
  // member.
  const contact = Object.hasOwn(contacts.records, code) && contacts.records[code];
  if (!contact) return void response.writeHead(404).end();
  contact.isBound = true;
  // A missing, negative or non-numeric value adds 0, and 2.7 adds 2.
  contact.posts += Math.max(0, Math.floor(Number(fields.get('posts'))) || 0);
  contacts.save();
  response.writeHead(303, { location: '/' }).end();
};
