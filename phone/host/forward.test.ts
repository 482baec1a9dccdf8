// @vitest-environment node
import { once } from 'node:events';
import { mkdtempSync, rmSync } from 'node:fs';
import { createServer, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { startPhone } from '../testing/phone.ts';

const folder = mkdtempSync(join(tmpdir(), 'forward-'));
/**
 * The handler leaves its responses open, so that the tests decide when each one ends.
 */
const answers: ServerResponse[] = [];
/** Returns the request's body, and lets the test end the response. */
const server = createServer(async (request, response) => {
  answers.push(response);
  response.writeHead(201, 'Made', { 'set-cookie': 'a=1', location: '/else', 'x-own': 'yes' });
  for await (const chunk of request) response.write(chunk);
  response.write(`${request.method} ${request.headers.referer}`);
});
let phone: Awaited<ReturnType<typeof startPhone>>;
let api: string;

/**
 * The first line describes the request and the rest is its body. The body has a line break of its
 * own, to show that only the first one separates.
 */
const send = (url: string, signal?: AbortSignal) =>
  fetch(`${phone.address}/phone/${phone.boot.key}/http`, {
    method: 'POST',
    body: `${JSON.stringify({ url, method: 'PUT', headers: { referer: 'me' } })}\n你\n好 `,
    signal,
  });

beforeAll(async () => {
  await once(server.listen(0, '127.0.0.1'), 'listening');
  api = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  // Makes the test server the app's own server, which may be reached without a custom host.
  phone = await startPhone(folder, { API_URL: api });
});
afterAll(async () => {
  await phone.kill();
  // Responses that were never ended would keep the server from closing.
  server.closeAllConnections();
  server.close();
  rmSync(folder, { recursive: true });
});

it('streams the response, and aborts the request when the page closes', async () => {
  const stop = new AbortController();
  const answer = await send(`${api}/a`, stop.signal);
  expect([answer.status, answer.statusText]).toEqual([201, 'Made']);
  expect(answer.headers.get('x-own')).toBe('yes');
  // The page must not see these two under their own names, although the server sent them.
  expect([answer.headers.get('set-cookie'), answer.headers.get('location')]).toEqual([null, null]);
  const reader = answer.body!.pipeThrough(new TextDecoderStream()).getReader();
  let text = '';
  // The response is still open, so waiting for its end would hang; that the text arrives anyway
  // proves the streaming.
  while (!text.endsWith('PUT me')) text += (await reader.read()).value;
  expect(text).toBe('你\n好 PUT me');
  // Listens before the abort, so that the event cannot be missed.
  const closed = once(answers.at(-1)!, 'close');
  stop.abort();
  await closed;
});

it("only forwards to the app's server and the custom host", async () => {
  // The same server under another name: the comparison goes by host, so it is refused until stored
  // as the custom host.
  const other = api.replace('127.0.0.1', 'localhost');
  // A refusal is reported in a header, which tells it apart from an answer of the remote server.
  expect((await send(other)).headers.get('phone-failure')).toBe('EACCES');
  expect((await send('file:///etc/passwd')).headers.get('phone-failure')).toBe('EACCES');
  await phone.call('KeyValue', 'write', 'custom-api-host', other);
  const answer = await send(other);
  expect(answer.status).toBe(201);
  // Reading the whole text below would not finish without this.
  answers.at(-1)!.end();
  await answer.text();
});
