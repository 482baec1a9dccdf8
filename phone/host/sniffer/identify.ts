import { extname } from 'node:path';
import type { SniffMediaItem } from '../../../src/platform/contracts/RNWebViewSniffer.ts';
import { mimeTypes } from '../../../src/platform/mimeTypes.ts';
import { fetchOutside, readAtMost } from '../outside.ts';

interface Asking {
  userAgent: string;
  signal: AbortSignal;
}

const PATIENCE_MS = 20_000;

/** Non-standard MIME types, mapped to their extension. */
const aliases: Record<string, string> = {
  'application/x-mpegurl': '.m3u8',
  'audio/mpegurl': '.m3u8',
  'audio/x-mpegurl': '.m3u8',
  'audio/mp3': '.mp3',
  'audio/x-m4a': '.m4a',
  'audio/x-wav': '.wav',
  'image/jpg': '.jpg',
};

/**
 * Uses the response's content type; the URL's extension only if that type is vague or agrees with
 * it.
 */
export function formatOf(url: string, contentType: string) {
  const type = contentType.split(';')[0]!.trim().toLowerCase();
  const written = extname(new URL(url).pathname).toLowerCase();
  const isVague = /^(|text\/plain|.*\/octet-stream)$/.test(type);
  const extension =
    isVague || mimeTypes[written] === type
      ? written
      : (aliases[type] ?? Object.keys(mimeTypes).find((known) => mimeTypes[known] === type) ?? '');
  const kind = extension === '.m3u8' ? 'video' : mimeTypes[extension]?.split('/')[0];
  // The album does not support SVG.
  if (!kind || !/^(video|audio|image)$/.test(kind) || extension === '.svg') return undefined;
  return { media_type: kind, format: extension.slice(1) };
}

const ask = (url: string, { userAgent, signal }: Asking, method = 'GET', headers = {}) =>
  fetchOutside(url, {
    method,
    headers: { 'user-agent': userAgent, 'accept-encoding': 'identity', ...headers },
    signal,
  });

const sizeOf = ({ status, headers }: Response): number =>
  Number(
    status === 206 ? headers.get('content-range')?.split('/')[1] : headers.get('content-length'),
  ) || 0;

/** Many servers reject HEAD, or omit the length in its response. */
async function headOf(url: string, asking: Asking): Promise<Response> {
  const head = await ask(url, asking, 'HEAD').catch(() => undefined);
  const isSettled =
    head?.ok && (sizeOf(head) || !formatOf(url, head.headers.get('content-type') ?? ''));
  if (isSettled) return head;
  const answer = await ask(url, asking, 'GET', { range: 'bytes=0-1' });
  await answer.body?.cancel();
  return answer;
}

export interface Playlist {
  /** Seconds; for a master playlist, those of its first variant. */
  duration: number;
  /** URLs that only a player can use, so they are not listed as media. */
  pieces: string[];
}

/**
 * Returns the URLs that are useless alone: init segments and separate audio tracks. A playlist with
 * either also has its segments (pieces of an MP4) or variants (silent videos) returned.
 */
function piecesOf(playlist: string, address: string): string[] {
  const apart = playlist.match(/^#EXT-X-(MAP|MEDIA:(?=.*TYPE=AUDIO)).*URI=.*/gm) ?? [];
  const named = apart.flatMap((line) => /\bURI="([^"]+)"/.exec(line)?.[1] ?? []);
  const listed = named.length ? (playlist.match(/^[^#\s].*/gm) ?? []) : [];
  return [...named, ...listed.map((line) => line.trim())]
    .filter((uri) => URL.canParse(uri, address))
    .map((uri) => new URL(uri, address).href);
}

async function readPlaylist(url: string, asking: Asking, isVariant = false): Promise<Playlist> {
  const answer = await ask(url, asking);
  const text = (await readAtMost(answer, 4 << 20)).toString();
  const pieces = piecesOf(text, answer.url);
  const variant = text.includes('#EXT-X-STREAM-INF') && /^[^#\s]\S*/m.exec(text)?.[0];
  if (variant && !isVariant) {
    const first = await readPlaylist(new URL(variant, answer.url).href, asking, true);
    return { ...first, pieces: [...pieces, ...first.pieces] };
  }
  const lengths = [...text.matchAll(/^#EXTINF:([\d.]+)/gm)].map(([, each]) => Number(each));
  return { duration: lengths.reduce((sum, each) => sum + each, 0), pieces };
}

export interface Found {
  item: SniffMediaItem;
  pieces: string[];
}

/** Sends no cookies or referrer, just like a download, so that everything listed can be saved. */
export async function identify(url: string, asking: Asking): Promise<Found | undefined> {
  const signal = AbortSignal.any([asking.signal, AbortSignal.timeout(PATIENCE_MS)]);
  const answer = await headOf(url, { ...asking, signal });
  const found = answer.ok && formatOf(url, answer.headers.get('content-type') ?? '');
  if (!found) return undefined;
  const item = { source_url: url, ...found, size: sizeOf(answer) };
  if (found.format !== 'm3u8') return { item, pieces: [] };
  const { duration, pieces } = await readPlaylist(url, { ...asking, signal }).catch(
    (): Playlist => ({ duration: 0, pieces: [] }),
  );
  return { item: { ...item, duration }, pieces };
}
