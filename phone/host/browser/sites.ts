import { randomBytes } from 'node:crypto';
import { mkdirSync } from 'node:fs';
import { join } from 'node:path';
import { systemDir } from '../folder.ts';
import { openValues } from '../values.ts';
import { type Cookie, cookieHeader, withCookie } from './cookies.ts';

interface Visited {
  /**
   * Maps the label in a proxy host name to the real origin. Labels are random, so no other site can
   * guess one.
   */
  origins: Record<string, string>;
  cookies: Cookie[];
}

const folder = join(systemDir, 'browser');
mkdirSync(folder, { recursive: true });
const values = openValues(folder);
const stored = values.all().visited;
let visited: Visited = stored ? JSON.parse(stored) : { origins: {}, cookies: [] };

function change(changes: Partial<Visited>): void {
  visited = { ...visited, ...changes };
  // Encrypted at rest, since cookies are logins.
  values.write('visited', JSON.stringify(visited), true).catch(console.error);
}

/**
 * Browsers resolve every subdomain of "localhost" to this machine and treat each as a separate
 * site.
 */
const proxyOriginOf = (label: string) => `http://${label}.localhost:${process.env.PORT ?? 4100}`;

export const labelOf = (host = ''): string | undefined =>
  /^([0-9a-f]{32})\.localhost(:\d+)?$/.exec(host)?.[1];

export const originOf = (label: string): string | undefined => visited.origins[label];

/** Names and passwords that were part of an address, by label. As in any browser, not stored. */
const logins = new Map<string, Pick<URL, 'username' | 'password'>>();

/** Returns the real URL of a path on a proxied site, with the user's name and password. */
export const addressAt = (label: string, path: string): URL =>
  Object.assign(new URL(originOf(label) + path), logins.get(label));

export function proxyAddressOf(address: URL): string {
  const { origin, pathname, search, hash, username, password } = address;
  let label = Object.keys(visited.origins).find((known) => originOf(known) === origin);
  if (!label) {
    label = randomBytes(16).toString('hex');
    change({ origins: { ...visited.origins, [label]: origin } });
  }
  if (username) logins.set(label, { username, password });
  return proxyOriginOf(label) + pathname + search + hash;
}

export const cookiesFor = (url: URL, options?: { forScript: boolean }): string =>
  cookieHeader(visited.cookies, url, options);

export const keepCookie = (line: string, url: URL): void =>
  change({ cookies: withCookie(visited.cookies, line, url) });

/**
 * Deletes all visited sites and their cookies. Returns the proxy origins at which they were served.
 */
export function forgetSites(): string[] {
  const labels = Object.keys(visited.origins);
  change({ origins: {}, cookies: [] });
  logins.clear();
  return labels.map(proxyOriginOf);
}
