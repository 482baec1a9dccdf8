import http, { type IncomingMessage } from 'node:http';
import https from 'node:https';
import { fail } from '../fail.ts';
import { RedirectHeaders } from '../redirectHeaders.ts';

/** Timeout until the response begins: some servers have to prepare the file first. */
const FIRST_BYTE_MS = 25_000;
const redirects = [301, 302, 303, 307, 308];

interface Asking {
  method?: 'GET' | 'HEAD';
  headers?: Record<string, string>;
  signal?: AbortSignal;
  /** Timeout for a silent connection. */
  timeoutMs?: number;
}

function ask(url: URL, { timeoutMs = FIRST_BYTE_MS, ...asking }: Asking) {
  return new Promise<IncomingMessage>((resolve, reject) => {
    const { get } = url.protocol === 'https:' ? https : http;
    const request = get(url, { ...asking, timeout: timeoutMs }, resolve);
    request.setTimeout(timeoutMs, () => request.destroy(fail('ETIMEDOUT', 'The server is silent')));
    request.on('error', reject);
  });
}

/** A response with its URL after all redirects, and the cookies set for that URL. */
type Response = IncomingMessage & { url: string; cookies: string[] };

/** Sends a request and follows its redirects. */
export async function request(
  address: string,
  { headers = {}, ...asking }: Asking = {},
): Promise<Response> {
  let url = new URL(address);
  const chain = new RedirectHeaders(headers);
  for (let hops = 0; hops < 10; hops++) {
    const answer = await ask(url, { ...asking, headers: chain.for(url) });
    const { location, 'set-cookie': lines = [] } = answer.headers;
    if (!location || !redirects.includes(answer.statusCode!)) {
      const cookies = [...chain.cookiesFor(url), ...lines.map((line) => line.replace(/;.*/, ''))];
      return Object.assign(answer, { url: url.href, cookies });
    }
    answer.resume();
    // Servers write file names in UTF-8, but Node decodes headers as Latin-1.
    const next = new URL(Buffer.from(location, 'latin1').toString(), url);
    chain.follow(url, next, lines);
    url = next;
  }
  throw fail('REDIRECTS', 'Too many redirects');
}
