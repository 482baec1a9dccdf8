import http, { type IncomingMessage } from 'node:http';
import https from 'node:https';
import { fail } from '../fail.ts';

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

/** Removes credentials, which must not follow a redirect to another origin. */
const withoutIdentity = (headers: Record<string, string>) =>
  Object.fromEntries(
    Object.entries(headers).filter(([name]) => !/^(authorization|cookie)$/i.test(name)),
  );

/** Sends a request and follows its redirects; `url` of the response is the final URL. */
export async function request(
  address: string,
  { headers = {}, ...asking }: Asking = {},
): Promise<IncomingMessage & { url: string }> {
  let url = new URL(address);
  let sent = headers;
  for (let hops = 0; hops < 10; hops++) {
    const answer = await ask(url, { ...asking, headers: sent });
    const { location } = answer.headers;
    if (!location || !redirects.includes(answer.statusCode!))
      return Object.assign(answer, { url: url.href });
    answer.resume();
    // Servers write file names in UTF-8, but Node decodes headers as Latin-1.
    const next = new URL(Buffer.from(location, 'latin1').toString(), url);
    if (next.origin !== url.origin) sent = withoutIdentity(sent);
    url = next;
  }
  throw fail('REDIRECTS', 'Too many redirects');
}
