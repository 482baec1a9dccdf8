import { readdir } from 'node:fs/promises';
import type { IncomingMessage, ServerResponse } from 'node:http';

export type Params = Record<string, unknown>;
/** One server path. Gives the envelope's `data`, throws a `Refusal`, or writes the whole answer itself. */
export type Route = (
  params: Params,
  exchange: { request: IncomingMessage; response: ServerResponse },
) => unknown;
export type Routes = Record<string, Route>;

/** An answer with a code other than 200. */
export class Refusal extends Error {
  constructor(
    readonly code: number,
    message = '',
    readonly more: object = {},
  ) {
    super(message);
  }
}

const here = new URL('../api/', import.meta.url);

/** Every file of server/api gives the paths of one family. */
export async function loadRoutes(): Promise<Routes> {
  const files = (await readdir(here)).filter((file) => /^[\w-]+\.ts$/.test(file));
  const families = await Promise.all(
    files.map(async (file) => (await import(new URL(file, here).href)).default as Routes),
  );
  return Object.assign({}, ...families);
}
