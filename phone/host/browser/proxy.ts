import { EventEmitter } from 'node:events';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { Readable } from 'node:stream';
import { buffer, json } from 'node:stream/consumers';
import { pipeline } from 'node:stream/promises';
import {
  errorPage,
  type PageOptions,
  type ProxiedSite,
  proxyPaths,
} from '../../../src/platform/contracts/SiteProxy.ts';
import { fail } from '../fail.ts';
import { fetchOnce, readAtMost, redirectOf } from '../outside.ts';
import { addressAt, cookiesFor, keepCookie, labelOf, originOf, proxyAddressOf } from './sites.ts';

const LONGEST_PAGE = 32 << 20;

export const pageOptions: PageOptions = { script: '', userAgent: '', appOrigin: '' };

/** Emits the real URL and the content type of each successful response. */
export const traffic = new EventEmitter<{ answer: [url: string, type: string] }>();

/** Request headers that are not forwarded: they describe the connection or the proxy's origin. */
const omittedRequestHeaders =
  /^(host|connection|keep-alive|transfer-encoding|upgrade|content-length|accept-encoding|cookie|sec-.*|if-none-match|if-modified-since)$/;
/**
 * The only response headers that are forwarded. Frame bans, script policies, CORS headers and
 * cookies are dropped.
 */
const forwardedResponseHeaders = ['content-type', 'content-range', 'accept-ranges'];

/**
 * Redirects in a row before the proxy shows its error page; in a redirect loop, the browser would
 * show nothing.
 */
const MAX_REDIRECTS = 15;
const redirects = new Map<string, number>();
/** The part of a URL that reaches the proxy: all but the hash. */
const urlWithoutHash = ({ origin, pathname, search }: URL) => origin + pathname + search;

function countRedirect(from: URL, to: URL): void {
  const count = (redirects.get(urlWithoutHash(from)) ?? 0) + 1;
  redirects.delete(urlWithoutHash(from));
  if (count > MAX_REDIRECTS) throw fail('REDIRECTS', 'Too many redirects');
  redirects.set(urlWithoutHash(to), count);
  // Forget the oldest redirect, which was never followed.
  if (redirects.size > 100) redirects.delete(redirects.keys().next().value!);
}

/**
 * Inserts our script after the doctype; before it, the page would be laid out in quirks mode.
 * Latin-1 keeps every byte unchanged.
 */
const withScript = (page: Buffer): Buffer =>
  Buffer.from(
    page
      .toString('latin1')
      .replace(
        /^(\xef\xbb\xbf)?(\s|<!--(?:(?!-->)[\s\S])*-->|<\?xml[^>]*>)*(<!doctype[^>]*>)?/i,
        `$&<script src="${proxyPaths.script}"></script>`,
      ),
    'latin1',
  );

function headersFor({ headers }: IncomingMessage, url: URL): Record<string, string> {
  const forwarded = Object.entries(headers)
    .filter(([name]) => !omittedRequestHeaders.test(name))
    .map(([name, value]) => [name, `${value}`.replace(`http://${headers.host}`, url.origin)]);
  const cookie = cookiesFor(url);
  return {
    ...Object.fromEntries(forwarded),
    'user-agent': pageOptions.userAgent,
    ...(cookie && { cookie }),
  };
}

async function relay(request: IncomingMessage, response: ServerResponse, url: URL): Promise<void> {
  const stop = new AbortController();
  response.on('close', () => stop.abort());
  const body = await buffer(request);
  const answer = await fetchOnce(url, {
    method: request.method,
    headers: headersFor(request, url),
    body: body.length ? body : undefined,
    signal: stop.signal,
  });
  for (const line of answer.headers.getSetCookie()) keepCookie(line, url);
  response.statusCode = answer.status;

  const isPage = request.headers['sec-fetch-mode'] === 'navigate';
  const next = redirectOf(answer, url);
  if (next) {
    if (isPage) countRedirect(url, next);
    // Only pages are redirected through the proxy to another site, with its cookies; scripts and
    // pictures fetch it directly.
    const staysHere = /^https?:$/.test(next.protocol) && (isPage || next.origin === url.origin);
    return void response.setHeader('location', staysHere ? proxyAddressOf(next) : next.href).end();
  }
  redirects.delete(urlWithoutHash(url));
  // `fetch` has decompressed the body, so the original length is wrong.
  const length = answer.headers.has('content-encoding') ? [] : ['content-length'];
  const type = answer.headers.get('content-type') ?? '';
  const isHtml = isPage && /^text\/html/i.test(type);
  for (const name of [...forwardedResponseHeaders, ...(isHtml ? ['refresh'] : length)]) {
    if (answer.headers.has(name)) response.setHeader(name, answer.headers.get(name)!);
  }
  if (answer.ok) traffic.emit('answer', url.href, type);
  if (isHtml) response.end(withScript(await readAtMost(answer, LONGEST_PAGE)));
  else if (answer.body) await pipeline(Readable.fromWeb(answer.body as never), response);
  else response.end();
}

function serveScript({ headers }: IncomingMessage, response: ServerResponse, origin: string): void {
  const { pathname } = new URL(headers.referer ?? origin);
  const cookies = cookiesFor(new URL(origin + pathname), { forScript: true });
  const { script, ...options } = pageOptions;
  const site: ProxiedSite = { ...options, origin, cookies };
  response.setHeader('content-type', 'text/javascript; charset=utf-8');
  response.end(`window.__site=${JSON.stringify(site)};\n${script}`);
}

async function takeCookie(request: IncomingMessage, response: ServerResponse, origin: string) {
  const { path, cookie } = (await json(request)) as { path: string; cookie: string };
  const page = Object.assign(new URL(origin), { pathname: path });
  keepCookie(cookie, page);
  response.end(cookiesFor(page, { forScript: true }));
}

/** As in any browser, another site may link to a page, but may neither read from nor post to it. */
const isAllowed = ({ method, headers, url }: IncomingMessage): boolean =>
  !!url?.startsWith('/') &&
  headers['sec-fetch-dest'] !== 'serviceworker' &&
  (headers['sec-fetch-site'] === 'same-origin' ||
    (headers['sec-fetch-mode'] === 'navigate' && method === 'GET'));

export const isForSite = ({ headers }: IncomingMessage): boolean => !!labelOf(headers.host);

/** Serves the visited site that the request's host name stands for. */
export async function serveSite(request: IncomingMessage, response: ServerResponse): Promise<void> {
  response.setHeader('cache-control', 'no-store');
  const label = labelOf(request.headers.host)!;
  const origin = originOf(label);
  // Only for an origin that was forgotten before; otherwise one page could clear another's storage.
  if (!origin && request.url === proxyPaths.clear) {
    return void response
      .writeHead(200, { 'clear-site-data': '"storage"', 'content-type': 'text/plain' })
      .end();
  }
  if (!origin || !isAllowed(request)) return void response.writeHead(403).end();
  // Replaces the site's own frame ban, so that no other site can embed it while the user is logged
  // in.
  response.setHeader('content-security-policy', `frame-ancestors 'self' ${pageOptions.appOrigin}`);
  // Hides the secret label in the host name from other sites.
  response.setHeader('referrer-policy', 'same-origin');
  if (request.url === proxyPaths.script) return serveScript(request, response, origin);
  if (request.url === proxyPaths.cookie) return takeCookie(request, response, origin);
  try {
    await relay(request, response, addressAt(label, request.url!));
  } catch {
    if (response.headersSent) return void response.destroy();
    response.removeHeader('content-length');
    response.writeHead(502, { 'content-type': 'text/html' }).end(errorPage);
  }
}
