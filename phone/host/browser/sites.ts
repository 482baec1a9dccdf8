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

export function proxyAddressOf({ origin, pathname, search, hash }: URL): string {
  let label = Object.keys(visited.origins).find((known) => originOf(known) === origin);
  if (!label) {
    label = randomBytes(16).toString('hex');
    change({ origins: { ...visited.origins, [label]: origin } });
  }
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
  return labels.map(proxyOriginOf);
}
