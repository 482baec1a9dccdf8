// @vitest-environment node
import '../../testing/folder.ts';
import { createCipheriv } from 'node:crypto';
import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { folders } from '../folder.ts';
import { loadModules } from '../modules.ts';
import { withCheckedStream } from './checkedStream.ts';

/** Five packets of a transport stream. */
const segment = Buffer.alloc(5 * 188, 1);
// Each 188-byte packet has to start with the sync byte 0x47; the remaining bytes keep the value 1.
for (let at = 0; at < segment.length; at += 188) segment[at] = 0x47;
const key = Buffer.alloc(16, 7);
/**
 * The playlist gives no IV, so HLS takes the sequence number of the segment, which is 0 for the
 * first one.
 */
const cipher = createCipheriv('aes-128-cbc', key, Buffer.alloc(16, 0));

/**
 * The keys are the paths of the server. `ranged` has three foreign bytes in front and a second
 * segment behind, so only a reader that honours the range 940@3 gets exactly one segment. `half`
 * ends inside its third packet (500 = 2 * 188 + 124), and `live` lacks the end tag.
 */
const site: Record<string, string | Buffer> = {
  master: '#EXTM3U\n#EXT-X-STREAM-INF:BANDWIDTH=1\nlist',
  list: `#EXTM3U
#EXT-X-KEY:METHOD=AES-128,URI="key"
sealed
#EXT-X-KEY:METHOD=NONE
#EXT-X-BYTERANGE:${segment.length}@3
ranged
#EXT-X-ENDLIST`,
  key,
  sealed: Buffer.concat([cipher.update(segment), cipher.final()]),
  ranged: Buffer.concat([Buffer.from('GIF'), segment, segment]),
  broken: '#EXTM3U\nhalf\n#EXT-X-ENDLIST',
  half: segment.subarray(0, 500),
  live: '#EXTM3U\nsealed',
};
/**
 * The two playlists each set one cookie, so the key can only be loaded if both were kept and sent
 * together.
 */
const cookies: Record<string, string> = { master: 'a=1', list: 'b=2' };
const server = createServer(({ url = '', headers }, response) => {
  const name = url.slice(1);
  if (cookies[name]) response.setHeader('set-cookie', cookies[name]);
  // Some servers require the cookies of all playlists for the key.
  if (name === 'key' && headers.cookie !== 'a=1; b=2') response.statusCode = 403;
  response.end(site[name]);
});
beforeAll(async () => {
  await loadModules();
  // Port 0 lets the system choose a free port, which `load` reads from the server afterwards.
  await once(server.listen(0, '127.0.0.1'), 'listening');
});
afterAll(() => server.close());

/** Reads a stream as FFmpeg does: the URLs of each playlist, then the segments. */
async function read(address: string): Promise<Buffer[]> {
  // The status is not checked: a 404 gives an empty body here, so a broken segment goes unnoticed
  // by this reader.
  const body = Buffer.from(await (await fetch(address)).arrayBuffer());
  if (!address.endsWith('.m3u8')) return [body];
  const found: Buffer[] = [];
  for (const line of `${body}`.split('\n').filter((text) => text && !text.startsWith('#'))) {
    // URLs in a playlist are relative to it, and a nested playlist is read in the same way.
    found.push(...(await read(new URL(line, address).href)));
  }
  return found;
}

async function load(name: string): Promise<Buffer[]> {
  let found: Buffer[] = [];
  const url = `http://127.0.0.1:${(server.address() as AddressInfo).port}/${name}`;
  const signal = AbortSignal.timeout(20_000);
  const prefix = join(folders.cacheDir, name);
  await withCheckedStream({ url, headers: {}, signal, prefix }, async (addresses) => {
    // The addresses only work until this callback settles, so everything is read inside it.
    found = (await Promise.all(addresses.map(read))).flat();
  });
  return found;
}

test('serves the segments of a stream decrypted and cut out', async () => {
  expect(await load('master')).toEqual([segment, segment]);
});

test.each([
  ['broken', 'INCOMPLETE'],
  ['live', 'LIVE'],
])('rejects a %s stream, although its reader reports no error', async (name, code) => {
  // For `broken`, the callback itself succeeds and the error comes from the server's side; `live`
  // is rejected before the callback runs.
  await expect(load(name)).rejects.toMatchObject({ code });
});
