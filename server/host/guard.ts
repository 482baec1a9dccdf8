import type { IncomingMessage } from 'node:http';

/** A name of a stranger's that was pointed at this machine must not read what is served here. */
export const isForThisMachine = ({ headers }: IncomingMessage): boolean =>
  /^(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/.test(headers.host ?? '');

/** Whether a form of the server's own page was sent, or a command in a terminal; browsers name any other page. */
export const isOwnForm = ({ method, headers: { origin, host } }: IncomingMessage): boolean =>
  method === 'POST' && (origin === undefined || origin === `http://${host}`);
