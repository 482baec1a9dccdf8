import { randomBytes, timingSafeEqual } from 'node:crypto';
import type { IncomingMessage } from 'node:http';

/** Secret of this start: only the page that this phone served knows it. */
export const key = randomBytes(18).toString('base64url');

/** A page of another name that was pointed at this machine must not even get the app's page, which holds the secret. */
export const isForThisMachine = ({ headers }: IncomingMessage): boolean =>
  /^(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/.test(headers.host ?? '');

/** The ban on framing does not stop a visited page from leading its own frame here: the app is the parent. */
export const isStrangersFrame = ({ headers }: IncomingMessage): boolean =>
  headers['sec-fetch-dest'] === 'iframe' && /-site$/.test(`${headers['sec-fetch-site']}`);

function same(given: string, wanted: string): boolean {
  const [a, b] = [Buffer.from(given), Buffer.from(wanted)];
  return a.length === b.length && timingSafeEqual(a, b);
}

/** Whether a request to /phone/<secret>/... comes from the app's own page. A page of another origin is refused. */
export function isOwnPage(request: IncomingMessage, { origin }: { origin: 'needed' | 'if sent' }) {
  const { host, origin: sent } = request.headers;
  if (!isForThisMachine(request) || !same(request.url?.split(/[/?]/)[2] ?? '', key)) return false;
  return sent === undefined ? origin === 'if sent' : sent === `http://${host}`;
}
