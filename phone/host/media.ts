/*
 * Answers a request for one piece of media, chosen by the `uri` query parameter. An http(s)
 * address is fetched with the headers named in the query and its answer is streamed on; anything
 * else is resolved to a path and read from disk. Byte ranges of files are worked out here, whereas
 * those of remote media are left to the remote server.
 */
import { createReadStream } from 'node:fs';
import { stat } from 'node:fs/promises';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { extname } from 'node:path';
import { Readable } from 'node:stream';
import { pipeline } from 'node:stream/promises';
import { confine } from './folder.ts';
import { mimeTypes } from './mimeTypes.ts';

/** Files of the phone and, with the headers that its source demands, remote media; both in byte ranges. */
export async function serveMedia(
  request: IncomingMessage,
  response: ServerResponse,
  query: URLSearchParams,
): Promise<void> {
  const uri = query.get('uri') ?? '';
  if (/^https?:/.test(uri)) {
    await serveRemote(request, response, uri, JSON.parse(query.get('headers') ?? '{}'));
  } else {
    await serveFile(request, response, await find(uri.replace(/^file:\/\//, '')));
  }
}

/** Apps write 'file://' + path, seldom escaped: '#', '?' and '%' belong to the name. An escaped one is tried second. */
async function find(written: string): Promise<string> {
  const path = await confine(written);
  // The literal name wins, so a file really called "a%20b.mp4" is found before "a b.mp4".
  // Malformed escapes, as in "100%.mp4", make the decoding throw, which leads back to the literal
  // path.
  if (await stat(path).catch(() => null)) return path;
  try {
    return await confine(decodeURIComponent(written));
  } catch {
    return path;
  }
}

export async function serveFile(
  request: IncomingMessage,
  response: ServerResponse,
  path: string,
): Promise<void> {
  const { size, mtimeMs } = await stat(path);
  const etag = `"${size.toString(36)}-${Math.round(mtimeMs).toString(36)}"`;
  const headers: Record<string, string | number> = {
    'content-type': mimeTypes[extname(path).toLowerCase()] ?? 'application/octet-stream',
    'accept-ranges': 'bytes',
    etag,
    'cache-control': 'no-cache',
    'x-content-type-options': 'nosniff',
    'content-security-policy': 'sandbox',
  };
  if (request.headers['if-none-match'] === etag) {
    response.writeHead(304, headers).end();
    return;
  }
  const range = wantedRange(request, size, etag);
  // A start past the end arrives here: "bytes=500-" on a 500-byte file gives from 500 and to 499.
  if (range && range.from > range.to) {
    response.writeHead(416, { 'content-range': `bytes */${size}` }).end();
    return;
  }
  const { from, to } = range ?? { from: 0, to: size - 1 };
  if (range) headers['content-range'] = `bytes ${from}-${to}/${size}`;
  response.writeHead(range ? 206 : 200, { ...headers, 'content-length': to - from + 1 });
  // An empty file has `to` at -1, which gives a content length of 0 but is no valid end for a read
  // stream.
  if (request.method === 'HEAD' || !size) response.end();
  else
    await pipeline(
      createReadStream(path, { start: from, end: to, highWaterMark: 1 << 18 }),
      response,
    );
}

function wantedRange({ headers }: IncomingMessage, size: number, etag: string) {
  const [, first, last] = /^bytes=(\d*)-(\d*)$/.exec(headers.range ?? '') ?? [];
  if (!first && !last) return null;
  // The client's part belongs to an earlier state of the file, so it gets the whole file instead
  // of a piece that would not fit.
  if (headers['if-range'] && headers['if-range'] !== etag) return null;
  // A suffix range counts from the end: "bytes=-200" of 1000 bytes becomes 800 to 999.
  if (!first) return { from: Math.max(0, size - Number(last)), to: size - 1 };
  return { from: Number(first), to: last ? Math.min(Number(last), size - 1) : size - 1 };
}

const passedOn = [
  'content-type',
  'content-length',
  'content-range',
  'accept-ranges',
  'etag',
  'last-modified',
  'cache-control',
];

async function serveRemote(
  request: IncomingMessage,
  response: ServerResponse,
  uri: string,
  headers: Record<string, string>,
): Promise<void> {
  const stop = new AbortController();
  response.on('close', () => stop.abort());
  const range = request.headers.range;
  // Without compression, the length and range headers passed on below match the bytes that are
  // streamed.
  const answer = await fetch(uri, {
    signal: stop.signal,
    headers: { 'accept-encoding': 'identity', ...headers, ...(range && { range }) },
  });
  const known = passedOn.flatMap((name) => {
    const value = answer.headers.get(name);
    return value ? [[name, value]] : [];
  });
  response.writeHead(answer.status, Object.fromEntries(known));
  if (answer.body) await pipeline(Readable.fromWeb(answer.body as never), response);
  else response.end();
}
