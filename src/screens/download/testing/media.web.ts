import { randomBytes } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { makeClip } from '@/media/testing/clips';

/** A valid video, enlarged by random data that players ignore. */
export async function largeClip(bytes = 3_000_000): Promise<Buffer> {
  const head = Buffer.alloc(8);
  head.writeUInt32BE(bytes + 8);
  head.write('free', 4);
  return Buffer.concat([readFileSync(await makeClip('clip.mp4')), head, randomBytes(bytes)]);
}

export const referer = { Referer: 'https://videos.example/' };

/** Serves a folder over HTTP to requests with the right `Referer`, and returns the server's URL. */
export async function serveFolder(folder: string) {
  const cookies: Record<string, string | undefined> = {};
  const server = createServer(({ url = '', headers }, response) => {
    cookies[url] = headers.cookie;
    if (headers.referer !== referer.Referer) return void response.writeHead(403).end();
    const content = readFileSync(join(folder, decodeURIComponent(url)));
    response.writeHead(200, { 'content-length': content.length }).end(content);
  });
  await new Promise<void>((ready) => server.listen(0, '127.0.0.1', ready));
  const address = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  return { address, cookies, close: () => server.close() };
}
