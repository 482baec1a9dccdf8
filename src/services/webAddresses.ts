import { isWebUrl } from './validators';

// React Native's own `URL` resolves relative addresses wrongly.

/** Up to the path, as written: a password in it has capitals. */
const serverOf = (url: string): string => /^https?:\/\/[^/\\?#]+/i.exec(url)?.[0] ?? '';

/** Empty for what is no web address. */
export const originOf = (url: string): string => serverOf(url).toLowerCase();

/** The query of an address may hold a signature or a login, which nobody else is to see. */
export const withoutQueries = (text: string): string =>
  text.replace(/(\bhttps?:[^\s?'"]*)\?[^\s'"]*/g, '$1');

/** Up to and with the last "/" of the path. */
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

/** What a page or a playlist means by an address that it has written; nothing when that is no web address. */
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
