import type { IncomingMessage } from 'node:http';

/**
 * Rejects other host names, so that a foreign domain that resolves to this machine cannot read its
 * data (DNS rebinding).
 */
export const isForThisMachine = ({ headers }: IncomingMessage): boolean =>
  /^(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/.test(headers.host ?? '');

/**
 * Returns whether a POST request comes from the server's own page or from a terminal. Browsers send
 * the origin of any other page.
 */
export const isOwnForm = ({ method, headers: { origin, host } }: IncomingMessage): boolean =>
  method === 'POST' && (origin === undefined || origin === `http://${host}`);
