import http, { type IncomingMessage, type ServerResponse } from 'node:http';
import https from 'node:https';
import { buffer } from 'node:stream/consumers';
import { pipeline } from 'node:stream/promises';
import type { KeyValueConstants } from '../../src/platform/contracts/KeyValue.ts';
import keyValue from '../modules/KeyValue.ts';
import { fail } from './fail.ts';

interface Order {
  url: string;
  method: string;
  headers: Record<string, string>;
}

/** Allows only the app's own server, or the one that the user has set in its place. */
function allowed(address: string): URL {
  const { values } = keyValue.constants!() as unknown as KeyValueConstants;
  const url = new URL(address);
  const isServer = [process.env.API_URL, values['custom-api-host']].some(
    (server) => server && URL.canParse(server) && new URL(server).host === url.host,
  );
  if (!isServer || !/^https?:$/.test(url.protocol)) throw fail('EACCES', `Not the server: ${url}`);
  return url;
}

// Headers that would act on the page's browser, or that describe the connection.
const keptBack =
  /^(set-cookie|clear-site-data|location|connection|keep-alive|transfer-encoding|phone-.*)$/;

/**
 * Sends the HTTP request that the page describes (a line of JSON, then the body) and streams the
 * response back.
 */
export async function forward(request: IncomingMessage, response: ServerResponse): Promise<void> {
  const ordered = await buffer(request);
  const head = ordered.indexOf('\n');
  const { url, method, headers } = JSON.parse(ordered.toString('utf8', 0, head)) as Order;
  try {
    const target = allowed(url);
    const body = ordered.subarray(head + 1);
    const answer = await new Promise<IncomingMessage>((resolve, reject) => {
      const length = body.length ? { 'content-length': body.length } : {};
      const sending = (target.protocol === 'https:' ? https : http)
        .request(target, { method, headers: { ...headers, ...length } }, resolve)
        .on('error', reject);
      response.on('close', () => sending.destroy());
      sending.end(body);
    });
    const passed = Object.entries(answer.headers).filter(([name]) => !keptBack.test(name));
    response.writeHead(answer.statusCode!, answer.statusMessage, {
      ...Object.fromEntries(passed),
      // Otherwise the browser buffers the first kilobyte to guess the type.
      'x-content-type-options': 'nosniff',
    });
    response.flushHeaders();
    await pipeline(answer, response);
  } catch (error) {
    if (response.headersSent) return void response.destroy();
    const { code = 'FAILED', message } = error as NodeJS.ErrnoException;
    response.writeHead(502, { 'phone-failure': code }).end(message);
  }
}
