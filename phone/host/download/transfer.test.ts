// @vitest-environment node
import '../../testing/folder.ts';
import { execFileSync } from 'node:child_process';
import { randomBytes } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, symlinkSync } from 'node:fs';
import type { ServerResponse } from 'node:http';
import { dirname, join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { expect, test, vi } from 'vitest';
import { type ServerFaults, serveWithFaults } from '../../testing/files.ts';
import { folders } from '../folder.ts';
import { PartialFile } from './partialFile.ts';
import { transfer } from './transfer.ts';

// The waits between tries run in real time here: a server that stays busy already costs 400 + 800
// + 1600 ms before the transfer gives up.
vi.setConfig({ testTimeout: 20_000 });

/**
 * 3,000,008 bytes. The start is fixed, so checks that look at the first bytes see the same on
 * every run; the random rest makes lost, repeated or shifted bytes show up in a comparison.
 */
const content = Buffer.concat([Buffer.alloc(8), randomBytes(3_000_000)]);
let files = 0;
/**
 * Each call takes a new file name, and with it a new partial file and retry key. A test that
 * continues or repeats a download has to reuse the returned order instead of calling this again.
 */
const order = (url: string) => ({
  url,
  file: join(folders.cacheDir, `down/${++files}.mp4`),
  signal: new AbortController().signal,
});
/**
 * A strong tag, so a resumed request sends it as If-Range. Without a tag or date, the transfer
 * asks for up to 4096 known bytes again and compares them.
 */
const etag = { etag: '"one"' };

/**
 * Here the bytes from before the cut have to be kept. Repeating up to 4096 bytes on a resume costs
 * about 0.14% of the content, which fits into the 2% that the test allows.
 */
const resumed: Record<string, ServerFaults> = {
  'cut once': { cutAfter: 1_000_000, cuts: 1, headers: etag },
  'cut again and again': { cutAfter: 300_000, headers: etag },
  'cut, with nothing to know the file by': { cutAfter: 1_000_000 },
  'cut, without a length': { cutAfter: 1_000_000, hidesLength: true, headers: etag },
  'given in parts of their size': { cutAfter: 1_500_000, cuts: 1, ranges: 'of 1 MB' },
};
const shifted: ServerFaults = { ...resumed['cut once'], ranges: 'from elsewhere' };
/**
 * Here the first 1,000,000 bytes are lost and the whole file is sent again: 4,000,008 / 3,000,008
 * is about 1.33, hence the limit of 1.4.
 */
const begunAnew: Record<string, ServerFaults> = {
  'ranges ignored': { cutAfter: 1_000_000, cuts: 1, ranges: 'ignored' },
  'ranges refused': { cutAfter: 1_000_000, cuts: 1, ranges: 'refused', headers: etag },
  'ranges not implemented': { cutAfter: 1_000_000, cuts: 1, ranges: 'not implemented' },
  'ranges not satisfiable': { cutAfter: 1_000_000, cuts: 1, ranges: 'not satisfiable' },
};
test.each([
  ...Object.entries(resumed).map(([name, faults]) => [name, faults, 1.02] as const),
  ...Object.entries(begunAnew).map(([name, faults]) => [name, faults, 1.4] as const),
  // The server starts sending the wrong part before it can be rejected.
  ['ranges that begin elsewhere', shifted, 2.1] as const,
])('%s: the file comes whole', async (_, faults, maxSent) => {
  const server = await serveWithFaults(content, { ...faults });
  const { file, ...rest } = order(server.url);
  expect(await transfer({ file, ...rest })).toBe(content.length);
  expect(readFileSync(file).equals(content)).toBe(true);
  expect(server.sent / content.length).toBeLessThan(maxSent);
  // The partial path is derived from the file and the URL alone, so a second instance finds the
  // one that the transfer used.
  expect(existsSync(new PartialFile(file, server.url).path)).toBe(false);
  server.close();
});

// Both versions have the same length, so the total gives no hint. With neither tag nor date, only
// the repeated last bytes differ. With another URL the tag matches, but the hash in the name leads
// to a different partial file.
test.each<[string, ServerFaults, ServerFaults, string?]>([
  ['by its tag', { headers: etag }, { headers: { etag: '"two"' } }],
  ['by its date', { headers: { 'last-modified': 'Mon' } }, { headers: { 'last-modified': 'Tue' } }],
  ['by its bytes only', {}, {}],
  ['by its URL only', { headers: etag }, { headers: etag }, '?id=2'],
])('starts again if the file has changed, detected %s', async (_, one, other, query = '') => {
  const server = await serveWithFaults(content, { ...one, cutAfter: 1_000_000 });
  const stop = new AbortController();
  const first = { ...order(server.url), signal: stop.signal };
  // Stopping beyond the first cut means that the partial file has already been resumed once. An
  // abort leaves it in place, so the second transfer really finds old bytes to reject.
  const onProgress = (received: number) => received > 1_500_000 && stop.abort();
  await expect(transfer({ ...first, onProgress })).rejects.toThrow();
  const changed = Buffer.from(content).reverse();
  // The reversed copy gets the same eight zeros at its start, so the beginning does not give the
  // change away either.
  changed.fill(0, 0, 8);
  // The running server is changed instead of a new one being started, because its URL is part of
  // the partial file's name.
  Object.assign(server, { content: changed, faults: other });
  const url = server.url + query;
  await transfer({ ...first, url, signal: new AbortController().signal });
  expect(readFileSync(first.file).equals(changed)).toBe(true);
  server.close();
});

test('follows redirects without sending cookies to another host', async () => {
  const target = await serveWithFaults(content);
  // The same machine under another host name: enough to make the redirect lead to a foreign host,
  // which may get the Referer but not the cookie.
  const to = (place: string): ServerFaults['before'] => [
    (_, response) => response.writeHead(302, { location: place }).end(),
  ];
  const server = await serveWithFaults(content, {
    before: to(target.url.replace('127.0.0.1', 'localhost')),
  });
  const headers = { Cookie: 'id=1', Referer: 'https://a.b/' };
  await transfer({ ...order(server.url), headers });
  expect(server.requests[0]!.headers).toMatchObject({ cookie: 'id=1', referer: 'https://a.b/' });
  expect(target.requests[0]!.headers).toMatchObject({ referer: 'https://a.b/' });
  expect(target.requests[0]!.headers.cookie).toBeUndefined();
  for (const { close } of [server, target]) close();
});

test('sends the cookie that a redirect has set', async () => {
  const server = await serveWithFaults(content);
  // The second answer accepts just this header: the redirect's cookie without its Path attribute,
  // placed before the caller's own.
  server.faults.before = [
    (_, response) =>
      response.writeHead(302, { location: '/b.mp4', 'set-cookie': 'pass=1; Path=/' }).end(),
    ({ headers }, response) =>
      response.writeHead(headers.cookie === 'pass=1; id=1' ? 200 : 403).end(content),
  ];
  await transfer({ ...order(server.url), headers: { Cookie: 'id=1' } });
  server.close();
});

// A 404 or 503 is thrown before the partial file is begun. The error pages come with status 200,
// so the file exists by the time their content is refused, and has to be removed again.
test.each<[string, number, string, string, string?]>([
  ['a missing file', 404, 'text/html', 'HTTP_404'],
  ['a server that stays busy', 503, 'text/html', 'HTTP_503'],
  ['an error page that says it is fine', 200, 'text/html', 'ERROR_PAGE'],
  ['an error page that says it is media', 200, 'video/mp4', 'ERROR_PAGE'],
  [
    'a few plain words',
    200,
    'application/octet-stream',
    'ERROR_PAGE',
    'Access denied: this link has expired',
  ],
  ['an empty answer', 200, 'video/mp4', 'ERROR_PAGE', ''],
])('%s leaves no partial file', async (_, status, type, code, body = '<html>Sorry</html>') => {
  const answer: NonNullable<ServerFaults['before']>[number] = (_request, response) =>
    response.writeHead(status, { 'content-type': type }).end(body);
  // More answers than needed: without a received byte, the fourth failure ends the retries.
  const server = await serveWithFaults(content, { before: Array(9).fill(answer) });
  const wanted = order(server.url);
  await expect(transfer(wanted)).rejects.toMatchObject({ code });
  // `files` still holds the number of the latest order. The dot keeps 1 from matching 12, and the
  // prefix covers the finished file, the partial file and its notes.
  expect(
    readdirSync(join(folders.cacheDir, 'down')).filter((n) => n.startsWith(`${files}.`)),
  ).toEqual([]);
  server.close();
});

test('retries while the server is busy', async () => {
  // Two failures stay below the limit of three retries that applies before any byte has arrived.
  const busy = (_: unknown, response: { writeHead(status: number): { end(): void } }) =>
    response.writeHead(503).end();
  const server = await serveWithFaults(content, { before: [busy, busy] });
  expect(await transfer(order(server.url))).toBe(content.length);
  server.close();
});

const video = Buffer.from(content);
video.write('\0\0\0\x08ftyp\0\0\0\0mdat', 'latin1');
// An 8-byte "ftyp" box and an "mdat" box of 3,000,000 bytes fill the file exactly, so half of it
// ends inside a box.
video.writeUInt32BE(video.length - 8, 8);

/**
 * Needs ffmpeg, and runs while the test tables are built, before any test starts. Some formats are
 * sampled twice, so `-y` has to overwrite the earlier file.
 */
function sampleOf(format: string): Buffer {
  const file = join(folders.cacheDir, `sample.${format}`);
  const source = format === 'mp3' ? 'sine=d=1' : 'testsrc2=s=320x240:d=0.04';
  execFileSync('ffmpeg', ['-v', 'error', '-f', 'lavfi', '-i', source, '-y', file]);
  return readFileSync(file);
}

test.each<[string, Buffer]>([
  ['mp4', video],
  ...['png', 'jpg', 'gif', 'webp', 'webm', 'mp3'].map((name): [string, Buffer] => [
    name,
    sampleOf(name),
  ]),
])('retries a truncated %s if only the closed connection marks its end', async (type, whole) => {
  const half = whole.subarray(0, whole.length / 2);
  // Written to the socket directly, so that Node adds neither a length nor chunked encoding,
  // either of which would reveal the cut.
  const cut = Buffer.concat([Buffer.from('HTTP/1.0 200 OK\r\n\r\n'), half]);
  const server = await serveWithFaults(whole, { before: [({ socket }) => socket.end(cut)] });
  const { file, ...rest } = order(server.url);
  const named = `${file}.${type}`;
  await transfer({ file: named, ...rest });
  expect(readFileSync(named).equals(whole)).toBe(true);
  server.close();
});

// The first end proves nothing and counts as a cut. The second response starts from 0 again and
// stops at the same offset, which `lastEnd` confirms: two requests, although more answers are
// ready.
test('without any length, a sound is complete if the next response ends at the same place', async () => {
  const whole = sampleOf('mp3');
  const sent = Buffer.concat([Buffer.from('HTTP/1.0 200 OK\r\n\r\n'), whole]);
  const answer: NonNullable<ServerFaults['before']>[number] = ({ socket }) => socket.end(sent);
  const server = await serveWithFaults(whole, { before: Array(9).fill(answer) });
  const { file, ...rest } = order(server.url);
  await transfer({ file: `${file}.mp3`, ...rest });
  expect(server.requests).toHaveLength(2);
  server.close();
});

// The server announces the length of the half, so every byte it promised arrives. Only the check
// of the format can tell, and it has to run before the file is moved to its final path.
test.each([
  ['mp4', video],
  ['gif', sampleOf('gif')],
  ['jpg', sampleOf('jpg')],
])('rejects half of %s even if it matches the content length', async (type, whole) => {
  const server = await serveWithFaults(whole.subarray(0, whole.length / 2));
  const { file, ...rest } = order(server.url);
  const named = `${file}.${type}`;
  await expect(transfer({ file: named, ...rest })).rejects.toMatchObject({ code: 'INCOMPLETE' });
  expect(existsSync(named)).toBe(false);
  server.close();
});

test('without any length, a server that stops sending does not end the file', async () => {
  let isStuck = true;
  const stopEarly = (_: unknown, response: ServerResponse) => {
    // Without chunked encoding or a length, only closing the connection ends the body.
    response.useChunkedEncodingByDefault = false;
    response.write(content.subarray(0, 1_000_000));
    if (!isStuck) response.end(content.subarray(1_000_000));
  };
  const server = await serveWithFaults(content, { before: Array(9).fill(stopEarly) });
  // A stall is noticed after 10 seconds, so the responses begun at about 0 and 10 seconds both
  // stop at 1,000,000 bytes. That equal end must not pass for the end of the file; the stall is
  // thrown before `lastEnd` is set.
  setTimeout(() => {
    isStuck = false;
  }, 15_000);
  const { file, ...rest } = order(server.url);
  expect(await transfer({ ...rest, file: file.replace('.mp4', '.ts') })).toBe(content.length);
  server.close();
}, 60_000);

test('does not take a range without a total length for the end of the file', async () => {
  const server = await serveWithFaults(content, { cutAfter: 1_000_000, cuts: 1, headers: etag });
  // After the first response, one request gets 100 bytes with an unknown total. The total is then
  // taken from the notes of the first response, so these 100 bytes count as a cut and not as the
  // end.
  const onBegin = () => {
    if (server.requests.length > 1) return;
    server.faults.before = [
      ({ headers }, response) => {
        const from = Number(/\d+/.exec(headers.range!));
        response.writeHead(206, { 'content-range': `bytes ${from}-${from + 99}/*` });
        response.end(content.subarray(from, from + 100));
      },
    ];
  };
  expect(await transfer({ ...order(server.url), onBegin })).toBe(content.length);
  server.close();
});

test('keeps the bytes that arrive right before the connection breaks', async () => {
  const small = content.subarray(0, 100_000);
  // Each answer promises all the remaining bytes but closes after 12,000 at most. Eight of them
  // give 96,000 bytes and the ninth the last 4,000, so any lost bytes would raise the count of
  // nine requests.
  const burst: NonNullable<ServerFaults['before']>[number] = ({ headers, socket }) => {
    const from = Number(/\d+/.exec(headers.range ?? '0'));
    const head = `HTTP/1.1 206 OK\r\netag: "a"\r\ncontent-length: ${small.length - from}\r\ncontent-range: bytes ${from}-99999/100000\r\n\r\n`;
    socket.end(Buffer.concat([Buffer.from(head), small.subarray(from, from + 12_000)]));
  };
  const server = await serveWithFaults(small, { before: Array(20).fill(burst) });
  const wanted = order(server.url);
  await transfer(wanted);
  expect(readFileSync(wanted.file).equals(small)).toBe(true);
  expect(server.requests).toHaveLength(9);
  server.close();
});

test('waits for Retry-After, and then resumes', async () => {
  const server = await serveWithFaults(content, { cutAfter: 1_000_000, cuts: 1, headers: etag });
  const begun: number[] = [];
  // Called only for accepted responses, so the 429 adds no entry: the two times are those of the
  // first response and of the one after the wait.
  const onBegin = () => {
    if (begun.push(Date.now()) > 1) return;
    server.faults.before = [(_, response) => response.writeHead(429, { 'retry-after': '1' }).end()];
  };
  await transfer({ ...order(server.url), onBegin });
  expect(begun[1]! - begun[0]!).toBeGreaterThanOrEqual(1000);
  expect(server.sent / content.length).toBeLessThan(1.02);
  server.close();
});

test('after a failed download, the next engine tries only once', async () => {
  const server = await serveWithFaults(content, {
    before: Array(9).fill((_: unknown, response: ServerResponse) => response.destroy()),
  });
  const wanted = order(server.url);
  // The first transfer gives up at its fourth failure. The second uses the same order within the
  // second that the failure is remembered, so its first failure is final: five requests in all.
  for (const requests of [4, 5]) {
    await expect(transfer(wanted)).rejects.toThrow();
    expect(server.requests).toHaveLength(requests);
  }
  server.close();
});

// Random bytes hardly shrink, so the cut still falls inside the compressed file. Offsets and
// lengths count compressed bytes, and decompression waits until they are all there.
test('decompresses a gzip response that was not requested, even after a resumed download', async () => {
  const headers = { ...etag, 'content-encoding': 'gzip' };
  const server = await serveWithFaults(gzipSync(content), { cutAfter: 1_000_000, headers });
  const wanted = order(server.url);
  await transfer(wanted);
  expect(readFileSync(wanted.file).equals(content)).toBe(true);
  server.close();
});

test.runIf(existsSync('/dev/full'))('a full disk ends the download and is given back', async () => {
  const server = await serveWithFaults(content);
  const wanted = order(server.url);
  const { path } = new PartialFile(wanted.file, server.url);
  mkdirSync(dirname(path), { recursive: true });
  // Writes to this device fail as on a full disk. Removing the partial file deletes the link, not
  // the device; `existsSync` follows links, so one left behind would be noticed.
  symlinkSync('/dev/full', path);
  await expect(transfer(wanted)).rejects.toMatchObject({ code: 'ENOSPC' });
  expect(existsSync(path)).toBe(false);
  server.close();
});
