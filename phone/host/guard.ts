import { randomBytes, timingSafeEqual } from 'node:crypto';
import type { IncomingMessage } from 'node:http';

/** Secret of this run, known only to the page that this phone has served. */
export const key = randomBytes(18).toString('base64url');

/**
 * Rejects other host names: a foreign page that resolves to this machine must not get the app's
 * page with the secret.
 */
export const isForThisMachine = ({ headers }: IncomingMessage): boolean =>
  /^(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/.test(headers.host ?? '');

/**
 * Whether another site's frame asks for the page: the ban on framing cannot stop that, as the
 * frame's parent is the app.
 */
export const isFrameOfOtherSite = ({ headers }: IncomingMessage): boolean =>
  headers['sec-fetch-dest'] === 'iframe' && /-site$/.test(`${headers['sec-fetch-site']}`);

/**
 * Whether another site opens the page in a window of its own. That would close the app, which may be
 * showing that very site.
 */
export const isStrangersWindow = ({ headers }: IncomingMessage): boolean =>
  headers['sec-fetch-dest'] === 'document' && /-site$/.test(`${headers['sec-fetch-site']}`);

function same(given: string, wanted: string): boolean {
  const [a, b] = [Buffer.from(given), Buffer.from(wanted)];
  return a.length === b.length && timingSafeEqual(a, b);
}

/**
 * Whether a request to /phone/<secret>/… comes from the app's own page, by its secret and origin.
 */
export function isOwnPage(request: IncomingMessage, { origin }: { origin: 'needed' | 'if sent' }) {
  const { host, origin: sent } = request.headers;
  if (!isForThisMachine(request) || !same(request.url?.split(/[/?]/)[2] ?? '', key)) return false;
  return sent === undefined ? origin === 'if sent' : sent === `http://${host}`;
}
