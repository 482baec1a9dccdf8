// @vitest-environment node
import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { identify } from './identify.ts';

const master = `#EXTM3U
#EXT-X-MEDIA:TYPE=AUDIO,GROUP-ID="a",NAME="a",URI="sound.m3u8"
#EXT-X-STREAM-INF:BANDWIDTH=75900,AUDIO="a"
picture.m3u8`;
const picture = `#EXTM3U\r
#EXT-X-MAP:URI="init.mp4"\r
#EXTINF:2.0,\r
1.m4s\r
#EXTINF:1.5,\r
/2.m4s\r
#EXT-X-ENDLIST`;
const songs = '#EXTM3U\n#EXTINF:200,\nsong.mp3';

/** Content type and body of the responses, by path. */
const answers: Record<string, [type: string, body: string]> = {
  '/a/master.m3u8': ['application/vnd.apple.mpegurl', master],
  '/a/picture.m3u8': ['application/x-mpegURL; charset=utf-8', picture],
  '/songs': ['audio/x-mpegurl', songs],
  '/clip.mp4': ['application/octet-stream', 'bytes'],
  '/watch.mp4': ['text/html; charset=utf-8', '<html>'],
  '/photo': ['image/jpg', 'bytes'],
  '/logo.svg': ['image/svg+xml', '<svg/>'],
};
const server = createServer(({ url = '', method }, response) => {
  const [type, body] = answers[url] ?? ['text/plain', ''];
  response.writeHead(answers[url] ? 200 : 404, {
    'content-type': type,
    'content-length': body.length,
  });
  response.end(method === 'HEAD' ? undefined : body);
});
let address = '';
beforeAll(async () => {
  await once(server.listen(0, '127.0.0.1'), 'listening');
  address = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
});
afterAll(() => void server.close());

const pieces = ['/a/init.mp4', '/a/1.m4s', '/2.m4s'];

it.each([
  [
    '/a/master.m3u8',
    { format: 'm3u8', duration: 3.5 },
    ['/a/sound.m3u8', '/a/picture.m3u8', ...pieces],
  ],
  ['/a/picture.m3u8', { media_type: 'video', duration: 3.5 }, pieces],
  ['/songs', { format: 'm3u8', duration: 200 }, []],
  ['/clip.mp4', { media_type: 'video', format: 'mp4', size: 5 }, []],
  ['/photo', { media_type: 'image', format: 'jpg' }, []],
])('lists %s, but not its segments', async (path, item, named) => {
  const found = await identify(address + path, {
    userAgent: '',
    signal: new AbortController().signal,
  });
  expect(found).toMatchObject({ item, pieces: named.map((piece) => address + piece) });
});

it.each(['/watch.mp4', '/logo.svg', '/gone.mp4'])('does not list %s', async (path) => {
  const asking = { userAgent: '', signal: new AbortController().signal };
  expect(await identify(address + path, asking)).toBeUndefined();
});
