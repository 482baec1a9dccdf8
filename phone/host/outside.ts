import { lookup } from 'node:dns/promises';
import { networkInterfaces } from 'node:os';
import querystring from 'node:querystring';
import { fail } from './fail.ts';
import { RedirectHeaders } from './redirectHeaders.ts';

/** Ports that the local phone itself listens on. */
export const ownPorts = new Set<number>();

async function isOwn({ hostname, port, protocol }: URL): Promise<boolean> {
  if (!ownPorts.has(Number(port || (protocol === 'https:' ? 443 : 80)))) return false;
  const mine = Object.values(networkInterfaces()).flatMap((found) => found ?? []);
  const addresses = await lookup(hostname.replace(/^\[|\]$/g, ''), { all: true });
  return addresses.some(
    ({ address }) => /^(127\.|0\.|::)/.test(address) || mine.some((own) => own.address === address),
  );
}

// Unlike `decodeURIComponent`, it accepts a password with a "%" of its own.
const decode = querystring.unescape;

/** `fetch` rejects URLs with a name and password; they belong into a header. */
function withLogin(url: URL, options: RequestInit): [URL, RequestInit] {
  if (!url.username) return [url, options];
  const headers = new Headers(options.headers);
  const login = Buffer.from(`${decode(url.username)}:${decode(url.password)}`);
  if (!headers.has('authorization')) {
    headers.set('authorization', `Basic ${login.toString('base64')}`);
  }
  return [Object.assign(new URL(url), { username: '', password: '' }), { ...options, headers }];
}

/**
 * Sends one request, without following redirects, to a URL that a foreign page has named. Rejects
 * the phone's own ports.
 */
export async function fetchOnce(url: URL, options: RequestInit): Promise<Response> {
  if (!/^https?:$/.test(url.protocol) || (await isOwn(url))) {
    throw fail('EACCES', `Not a web page: ${url}`);
  }
  const [address, request] = withLogin(url, options);
  return fetch(address, { ...request, redirect: 'manual' });
}

export function redirectOf({ status, headers }: Response, from: URL): URL | undefined {
  const location = status >= 300 && status < 400 && headers.get('location');
  // Servers write file names in UTF-8, but `fetch` decodes headers as Latin-1.
  return location ? new URL(Buffer.from(location, 'latin1').toString(), from) : undefined;
}

/** Like `fetchOnce`, but follows redirects and checks each. */
export async function fetchOutside(address: string, options: RequestInit = {}): Promise<Response> {
  let url = new URL(address);
  const chain = new RedirectHeaders(Object.fromEntries(new Headers(options.headers)));
  for (let hops = 0; hops < 10; hops++) {
    const answer = await fetchOnce(url, { ...options, headers: chain.for(url) });
    const next = redirectOf(answer, url);
    if (!next) return answer;
    await answer.body?.cancel();
    chain.follow(url, next, answer.headers.getSetCookie());
    url = next;
  }
  throw fail('REDIRECTS', 'Too many redirects');
}

/** Reads a body up to about `limit` bytes, because a response may be endless. */
export async function readAtMost({ body }: Response, limit: number): Promise<Buffer> {
  const chunks: Uint8Array[] = [];
  let size = 0;
  for await (const chunk of body ?? []) {
    chunks.push(chunk);
    size += chunk.length;
    if (size >= limit) break;
  }
  return Buffer.concat(chunks);
}
