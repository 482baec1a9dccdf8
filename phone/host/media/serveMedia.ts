import { randomUUID } from 'node:crypto';
import { createReadStream } from 'node:fs';
import { rm, stat, writeFile } from 'node:fs/promises';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { extname, join } from 'node:path';
import { Readable } from 'node:stream';
import { buffer } from 'node:stream/consumers';
import { pipeline } from 'node:stream/promises';
import { mimeTypes } from '../../../src/platform/mimeTypes.ts';
import { locate } from '../addresses.ts';
import { kindOf } from '../album/describe.ts';
import { convertPicture } from '../convertPicture.ts';
import { isHeic, isUnknownToBrowsers, startOf } from '../ffmpeg/picture.ts';
import { folders } from '../folder.ts';
import { fetchOutside } from '../outside.ts';
import { derivedFiles } from './derivedFiles.ts';
import { playableOf } from './playable.ts';
import { peekAtBody, withPiecesHere } from './playlist.ts';
import { thumbnailOf } from './thumbnails.ts';

const pngOf = derivedFiles({
  name: 'pictures',
  extension: '.png',
  atOnce: 2,
  options: () => ['-frames:v', '1', '-compression_level', '1'],
});
/** For photos: as a PNG, that of a phone has 15 MB or more, which takes a canvas a minute. */
const jpegOf = derivedFiles({
  name: 'pictures',
  extension: '.jpg',
  atOnce: 2,
  options: () => ['-frames:v', '1', '-q:v', '2'],
});

/** Returns how to convert a picture for the browser; undefined if it can show it, whatever its name. */
async function browserFormatOf(path: string) {
  if (kindOf(path) === 'video') return undefined;
  const start = await startOf(path, 12);
  if (isHeic(start)) return jpegOf;
  return isUnknownToBrowsers(start) ? pngOf : undefined;
}

/**
 * Serves local files, and remote media with the request headers that their site demands. Both
 * support byte ranges.
 */
export async function serveMedia(
  request: IncomingMessage,
  response: ServerResponse,
  query: URLSearchParams,
): Promise<void> {
  const uri = query.get('uri') ?? '';
  if (/^https?:/.test(uri)) {
    await serveRemote(request, response, uri, JSON.parse(query.get('headers') ?? '{}'));
  } else {
    const path = await locate(uri);
    // Phones show a video's first frame where a picture is wanted, and a thumbnail does not need
    // the full photo.
    const isStill = request.headers['sec-fetch-dest'] === 'image' && kindOf(path) === 'video';
    const isSmall = isStill || (query.has('small') && kindOf(path) === 'photo');
    const gone = new AbortController();
    response.on('close', () => gone.abort());
    const derive = isSmall
      ? thumbnailOf
      : ((await browserFormatOf(path)) ?? (query.has('playable') ? playableOf : undefined));
    await serveFile(request, response, derive ? await derive(path, gone.signal) : path);
  }
}

/** Foreign content must not run as a page of the app. */
const inert = { 'content-security-policy': 'sandbox' };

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
    ...inert,
  };
  if (request.headers['if-none-match'] === etag) {
    response.writeHead(304, headers).end();
    return;
  }
  const range = wantedRange(request, size, etag);
  if (range && range.from > range.to) {
    response.writeHead(416, { 'content-range': `bytes */${size}` }).end();
    return;
  }
  const { from, to } = range ?? { from: 0, to: size - 1 };
  if (range) headers['content-range'] = `bytes ${from}-${to}/${size}`;
  response.writeHead(range ? 206 : 200, { ...headers, 'content-length': to - from + 1 });
  if (request.method === 'HEAD' || !size) response.end();
  else
    await pipeline(
      createReadStream(path, { start: from, end: to, highWaterMark: 1 << 18 }),
      response,
    );
}

const piece = 2 << 20;

/**
 * A video requests everything up to the end and then reads as slowly as it plays. As the browser
 * allows six connections to the phone, each response is limited to a piece.
 */
const rangeOf = ({ headers }: IncomingMessage): string | undefined =>
  headers.range?.replace(/^bytes=(\d+)-$/, (open, from) => `${open}${Number(from) + piece - 1}`);

function wantedRange(request: IncomingMessage, size: number, etag: string) {
  const [, first, last] = /^bytes=(\d*)-(\d*)$/.exec(rangeOf(request) ?? '') ?? [];
  if (!first && !last) return null;
  const known = request.headers['if-range'];
  if (known && known !== etag) return null;
  if (!first) return { from: Math.max(0, size - Number(last)), to: size - 1 };
  return { from: Number(first), to: last ? Math.min(Number(last), size - 1) : size - 1 };
}

const forwardedResponseHeaders = [
  'content-type',
  'content-length',
  'content-range',
  'accept-ranges',
  'etag',
  'last-modified',
  'cache-control',
];

/** Converts a picture that phones can show and browsers cannot. */
async function forBrowser(photo: Buffer): Promise<Buffer> {
  const copy = join(folders.tempDir, randomUUID());
  try {
    await writeFile(copy, photo);
    return await convertPicture(['-i', copy, '-q:v', '2'], '.jpg');
  } finally {
    await rm(copy, { force: true });
  }
}

/**
 * The URL of an uploaded file is "https://bucket.endpoint/key"; the local server serves it from a
 * folder instead.
 */
const whereItLies = (uri: string): string =>
  uri.replace(/^https:\/\/([\w-]+)\.(localhost:\d+)\//, 'http://$2/oss/$1/');

/** Whether a site forbids others to show its page in a frame. */
function refusesFrames(headers: Headers): boolean {
  const policy = headers.get('content-security-policy') ?? '';
  const [, ancestors] = /frame-ancestors([^;,]*)/i.exec(policy) ?? [];
  if (ancestors !== undefined) return !ancestors.split(/\s/).includes('*');
  return /^(deny|sameorigin)$/i.test(headers.get('x-frame-options') ?? '');
}

async function serveRemote(
  request: IncomingMessage,
  response: ServerResponse,
  uri: string,
  headers: Record<string, string>,
): Promise<void> {
  const stop = new AbortController();
  response.on('close', () => stop.abort());
  const range = rangeOf(request);
  const answer = await fetchOutside(whereItLies(uri), {
    signal: stop.signal,
    headers: { 'accept-encoding': 'identity', ...headers, ...(range && { range }) },
  });
  const { head, isList } = await peekAtBody(answer);
  const rest = answer.body ? Readable.fromWeb(answer.body as never) : Readable.from([]);
  if (isList && answer.ok) {
    const text = Buffer.concat([head, await buffer(rest)]).toString();
    const playlist = withPiecesHere(text.trimStart(), answer.url, headers);
    response.writeHead(200, { 'content-type': 'application/vnd.apple.mpegurl', ...inert });
    response.end(playlist);
    return;
  }
  if (isUnknownToBrowsers(head) && answer.status === 200) {
    const picture = await forBrowser(Buffer.concat([head, await buffer(rest)]));
    response.writeHead(200, { 'content-type': 'image/jpeg', ...inert }).end(picture);
    return;
  }
  const known = forwardedResponseHeaders.flatMap((name) => {
    const value = answer.headers.get(name);
    return value ? [[name, value]] : [];
  });
  response.writeHead(answer.status, {
    ...Object.fromEntries(known),
    ...(refusesFrames(answer.headers) && { 'phone-framing': 'refused' }),
    ...inert,
  });
  response.write(head);
  await pipeline(rest, response);
}
