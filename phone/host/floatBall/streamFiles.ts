/*
 * Loads the files of an HLS stream and turns them into segments that can be played. `fetcherOf`
 * gives a function that downloads to numbered temporary files and remembers them; `segmentsOf`
 * uses it to follow the playlists down to their segments, and `mediaOf` to get and check a single
 * one. Sharing one fetcher matters, because it also carries the cookies from the playlists to
 * later requests.
 */
import { readFile } from 'node:fs/promises';
import {
  chooseVariant,
  isPlaylist,
  parseMediaPlaylist,
  type Resource,
  type Segment,
} from '../../../src/services/hls/playlist.ts';
import { StreamHeaders } from '../../../src/services/hls/StreamHeaders.ts';
import { transfer } from '../download/transfer.ts';
import { fail } from '../fail.ts';
import { callModule } from '../modules.ts';

export interface Stream {
  url: string;
  headers: Record<string, string>;
  signal: AbortSignal;
  /** Start of the names of temporary files, which the caller deletes. */
  prefix: string;
}

const ATTEMPTS = 3;

/** Downloads the files of a stream, each one once per attempt. */
export function fetcherOf({ url: streamUrl, headers, signal, prefix }: Stream) {
  // Holds promises, not results, so that parallel requests for the same key or byte-range file
  // share one download.
  const files = new Map<string, Promise<{ path: string; url: string }>>();
  const sent = new StreamHeaders(streamUrl, headers);

  async function fetchFile(url: string, path: string) {
    let source = url;
    await transfer({
      url,
      file: path,
      signal,
      headers: sent.for(url),
      onBegin(_, begun) {
        // After a redirect, the relative URLs of a playlist count from the final address.
        source = begun.url;
        sent.keepCookies(begun);
      },
    });
    return { path, url: source };
  }
  return (url: string, attempt = 0) => {
    // A higher attempt makes a new key and thereby a new download instead of the remembered file.
    const key = `${attempt} ${url}`;
    // The size grows with each entry, and no await lies between reading it and adding the entry,
    // so no two files get the same name.
    const file = files.get(key) ?? fetchFile(url, `${prefix}.${files.size}`);
    files.set(key, file);
    return file;
  };
}
type Fetch = ReturnType<typeof fetcherOf>;

/** Returns the segments of the picture, and those of a separate sound. */
export async function segmentsOf(fetch: Fetch, address: string, depth = 0): Promise<Segment[][]> {
  const { path, url } = await fetch(address);
  const text = await readFile(path, 'utf8');
  // The depth ends a chain of playlists that refer to each other; the fifth level is refused.
  if (!isPlaylist(text) || depth > 3) throw fail('INVALID', `No playlist: ${url}`);
  const variant = chooseVariant(text, url);
  if (variant) {
    const tracks = variant.sound ? [variant.main, variant.sound] : [variant.main];
    // The order is kept: first the picture, then the sound.
    return (await Promise.all(tracks.map((one) => segmentsOf(fetch, one, depth + 1)))).flat();
  }
  const { segments, isEnded } = parseMediaPlaylist(text, url);
  if (!isEnded) throw fail('LIVE', `A live stream: ${url}`);
  return [segments];
}

/**
 * Returns the first 16 bytes as hex, from a base64 data URI or a download. The attempt is passed
 * on, so that a retry loads the key anew too.
 */
async function keyOf(fetch: Fetch, uri: string, attempt: number): Promise<string> {
  const bytes = uri.startsWith('data:')
    ? Buffer.from(uri.replace(/^[^,]*,/, ''), 'base64')
    : await readFile((await fetch(uri, attempt)).path);
  return bytes.toString('hex', 0, 16);
}

/** Returns the checked and decrypted media of a segment. */
export async function mediaOf(
  fetch: Fetch,
  { url, range, key, seconds }: Resource,
): Promise<Buffer> {
  // Only a failed check starts another attempt; an error of the transfer itself leaves the loop.
  for (let attempt = 0; attempt < ATTEMPTS; attempt++) {
    const { path: from } = await fetch(url, attempt);
    const cipher = key && { iv: key.iv, key: await keyOf(fetch, key.uri, attempt) };
    // Ranges of one URL share the downloaded file, so the offset keeps their results apart.
    const to = `${from}.${range?.offset ?? ''}.media`;
    if (await callModule('Segments', 'unpack', [{ from, to, range, cipher, seconds }])) {
      // The tag of an audio segment holds its timestamp, and `unpack` has removed it.
      const isTagged = !range && (await readFile(from)).toString('latin1', 0, 3) === 'ID3';
      return readFile(isTagged ? from : to);
    }
  }
  throw fail('INCOMPLETE', `A broken segment: ${url}`);
}
