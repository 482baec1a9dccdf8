import { isWebUrl } from './validators';

// React Native's own `URL` resolves relative addresses wrongly.

/** Returns the URL up to its path. Keeps upper case, because the URL may contain a password. */
const serverOf = (url: string): string => /^https?:\/\/[^/\\?#]+/i.exec(url)?.[0] ?? '';

/** Returns '' if the text isn't a web URL. */
export const originOf = (url: string): string => serverOf(url).toLowerCase();

/** Removes the queries from all URLs in a text: they may hold signatures or tokens. */
export const withoutQueries = (text: string): string =>
  text.replace(/(\bhttps?:[^\s?'"]*)\?[^\s'"]*/g, '$1');

/** Removes the names and passwords from all URLs in a text, so that others may read it. */
export const withoutLogins = (text: string): string =>
  text.replace(/(\bhttps?:\/\/)[^\s/?#'"]*@/gi, '$1');

/** The URL up to the last "/" of its path, without the query. */
export const folderOf = (url: string): string =>
  url.replace(/[?#].*/s, '').replace(/\/[^/]*$/, '/');

function withoutDots(path: string): string {
  const names: string[] = [];
  for (const name of path.split('/').slice(1)) {
    if (name === '..') names.pop();
    else if (name !== '.') names.push(name);
  }
  return `/${names.join('/')}`;
}

/** Resolves a URL found in a page or playlist; undefined if it is not on the web. */
export function resolveWebUrl(written: string, pageUrl: string): string | undefined {
  const text = written.trim();
  if (/^[a-z][\w+.-]*:/i.test(text)) return isWebUrl(text) ? text : undefined;
  const origin = serverOf(pageUrl);
  if (!origin || !text) return undefined;
  if (text.startsWith('//')) return origin.replace(/\/\/.*/, '') + text;
  if (text.startsWith('?')) return pageUrl.replace(/[?#].*/s, '') + text;
  const folder = folderOf(pageUrl.slice(origin.length)) || '/';
  return origin + (text.startsWith('/') ? text : folder + text).replace(/^[^?#]*/, withoutDots);
}
