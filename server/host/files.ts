/*
 * Serves a file over HTTP, whole or as a single byte range, so that a player can seek. The range
 * is resolved against the file's size and then decides the status, the headers and the bytes that
 * are read, which pass through any brakes into the response.
 */
import { createReadStream } from 'node:fs';
import { stat } from 'node:fs/promises';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { extname } from 'node:path';
import type { Transform } from 'node:stream';
import { pipeline } from 'node:stream/promises';

const types: Record<string, string> = {
  '.mp4': 'video/mp4',
  '.webm': 'video/webm',
  '.m3u8': 'application/vnd.apple.mpegurl',
  '.ts': 'video/mp2t',
  '.m4a': 'audio/mp4',
  '.mp3': 'audio/mpeg',
  '.wav': 'audio/wav',
  '.jpg': 'image/jpeg',
  '.jpeg': 'image/jpeg',
  '.png': 'image/png',
  '.gif': 'image/gif',
  '.webp': 'image/webp',
};

/** Returns the requested bytes (both ends inclusive), or null for the whole file. */
function wantedRange(range: string | undefined, size: number): [number, number] | null {
  // Several ranges or another unit do not match, so the whole file is sent.
  const [, first, last] = /^bytes=(\d*)-(\d*)$/.exec(range ?? '') ?? [];
  if (!first && !last) return null;
  // Without a start, the number counts from the end: of 1000 bytes, "bytes=-200" gives 800 to 999.
  if (!first) return [Math.max(0, size - Number(last)), size - 1];
  return [Number(first), last ? Math.min(Number(last), size - 1) : size - 1];
}

/** Sends a file or the requested range. `brake` can slow it down. */
export async function sendFile(
  request: IncomingMessage,
  response: ServerResponse,
  path: string,
  brake: Transform[] = [],
): Promise<void> {
  const { size } = await stat(path);
  const range = wantedRange(request.headers.range, size);
  const [from, to] = range ?? [0, size - 1];
  // "bytes=1000-" for 1000 bytes gives 1000 to 999, which is empty. An empty file without a range
  // also has from > to, but is a valid response.
  if (range && from > to) {
    response.writeHead(416, { 'content-range': `bytes */${size}` }).end();
    return;
  }
  response.writeHead(range ? 206 : 200, {
    'content-type': types[extname(path).toLowerCase()] ?? 'application/octet-stream',
    'content-length': to - from + 1,
    'accept-ranges': 'bytes',
    ...(range && { 'content-range': `bytes ${from}-${to}/${size}` }),
  });
  // For an empty file `to` is -1, which a read stream does not accept.
  if (request.method === 'HEAD' || !size) response.end();
  else await pipeline([createReadStream(path, { start: from, end: to }), ...brake, response]);
}
