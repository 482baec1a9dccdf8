/*
 * Finds the handler for a path, decodes its parameters, runs it, and encodes what it returns or
 * throws into one envelope. The routes load at the top level, so importing modules wait until
 * every handler is known.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';
import { text } from 'node:stream/consumers';
import { logError } from './logError.ts';
import { readParams, writeAnswer } from './protocol.ts';
import { ApiError, loadRoutes } from './routes.ts';

const routes = await loadRoutes();

/** Responds to an encrypted request of the app. */
export async function answerCall(
  request: IncomingMessage,
  response: ServerResponse,
  { pathname, searchParams }: URL,
): Promise<void> {
  const send = (envelope: object) => {
    // A handler may have written its own response, for example a stream. Then this only ends it,
    // because a second body would corrupt it.
    response.end(response.headersSent ? undefined : writeAnswer(envelope));
  };
  const route = Object.hasOwn(routes, pathname) ? routes[pathname] : undefined;
  if (!route) return send({ code: 404, msg: '', data: null });
  const params = readParams(searchParams.get('secdata') ?? (await text(request)));
  if (!params) return send({ code: 400, msg: '', data: null });
  try {
    const data = await route(params, { request, response });
    send({ code: 200, msg: '', data: data ?? null });
  } catch (error) {
    if (!(error instanceof ApiError)) logError(pathname, error);
    const { code = 500, more = {} } = error as Partial<ApiError>;
    // `more` is spread last, so its fields can replace `data`.
    send({ code, msg: (error as Error).message, data: null, ...more });
  }
}
