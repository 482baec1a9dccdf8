/*
 * Serves sample web pages, some with other content for members. A POST sets a cookie and redirects
 * to the same page, and a GET with this cookie gets the `forMembers` body if the page has one.
 */
import { address } from '../host/address.ts';
import { sitePages } from '../samples/sites.ts';
import type { Handler } from './handler.ts';
import { html } from './html.ts';

const MEMBER = 'member=1';
const entries = Object.entries(sitePages);

export const siteList = `<h2>可以嗅探的网页</h2>${entries
  .map(
    ([name, { shows }]) => `<section>${shows}<br><code>${address}/sites/${name}</code></section>`,
  )
  .join('')}`;

/**
 * These links are relative: from /sites/<name>, they lead to the other pages under /sites/.
 */
const more = `<h2>更多内容</h2>${entries
  .map(([name, { title }]) => `<a href="${name}">${title}</a>`)
  .join('　')}`;

/** /sites/<name>; a POST logs the visitor in. */
export const sites: Handler = (request, response, { pathname }) => {
  const page = entries.find(([name]) => pathname === `/sites/${name}`)?.[1];
  if (!page) return void response.writeHead(404).end();
  if (request.method === 'POST') {
    const cookie = `${MEMBER}; Path=/sites; HttpOnly`;
    // Status 303 makes the browser load the page with GET, so reloading it doesn't post again.
    return void response.writeHead(303, { location: pathname, 'set-cookie': cookie }).end();
  }
  const body = (request.headers.cookie?.includes(MEMBER) && page.forMembers) || page.body;
  // The page's own headers come last and can replace the content type.
  response.writeHead(200, { 'content-type': 'text/html; charset=utf-8', ...page.headers });
  response.end(html(page.title, body + more));
};
