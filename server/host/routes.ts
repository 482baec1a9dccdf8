import { readdir } from 'node:fs/promises';
import type { IncomingMessage, ServerResponse } from 'node:http';

export type Params = Record<string, unknown>;
/**
 * Handler of a URL path. Returns the envelope's `data`, throws an `ApiError`, or writes the whole
 * response itself.
 */
export type Route = (
  params: Params,
  exchange: { request: IncomingMessage; response: ServerResponse },
) => unknown;
export type Routes = Record<string, Route>;

/** Causes a response with another code than 200. */
export class ApiError extends Error {
  constructor(
    readonly code: number,
    message = '',
    readonly more: object = {},
  ) {
    super(message);
  }
}

const here = new URL('../api/', import.meta.url);

/** Combines the routes of all files in server/api. */
export async function loadRoutes(): Promise<Routes> {
  const files = (await readdir(here)).filter((file) => /^[\w-]+\.ts$/.test(file));
  const families = await Promise.all(
    files.map(async (file) => (await import(new URL(file, here).href)).default as Routes),
  );
  return Object.assign({}, ...families);
}
