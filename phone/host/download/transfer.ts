import { statfs } from 'node:fs/promises';
import type { IncomingMessage } from 'node:http';
import { setTimeout as wait } from 'node:timers/promises';
import { fail } from '../fail.ts';
import { phoneDir } from '../folder.ts';
import { inOrder } from '../inOrder.ts';
import { isSameOrigin, type Origin, Partial } from './partial.ts';
import { receive } from './receive.ts';
import { request } from './request.ts';
import { isPassing, partsRefused, refused } from './trouble.ts';

export interface Transfer {
  url: string;
  /** Where the whole file is put; an earlier one is replaced. */
  file: string;
  headers?: Record<string, string>;
  signal: AbortSignal;
  /** Both lengths are 0 while the server tells none. */
  onBegin?(length: number): void;
  onProgress?(received: number, length: number): void;
}

/** Brings a file here, going on where an earlier try was cut off; resolves with its size when it is in place. */
export async function transfer(order: Transfer): Promise<number> {
  const partial = new Partial(order.file, order.url);
  // Whoever was told to stop may still be writing.
  return inOrder(partial.path, () => insist(order, partial));
}

/** Forgets what has arrived of a file; its transfer must have been told to stop. */
export async function forget({ file, url }: Pick<Transfer, 'file' | 'url'>): Promise<void> {
  const partial = new Partial(file, url);
  await inOrder(partial.path, () => partial.remove());
}

async function insist(order: Transfer, partial: Partial): Promise<number> {
  let furthest = 0;
  let failures = 0;
  let inParts = true;
  for (;;) {
    order.signal.throwIfAborted();
    try {
      await attempt(order, partial, inParts);
      const size = await partial.size();
      await partial.finish();
      return size;
    } catch (error) {
      order.signal.throwIfAborted();
      inParts = error !== partsRefused;
      if (!inParts) continue;
      if (!isPassing(error)) {
        // Nothing to go on with; on a full disk others need the space.
        await partial.remove();
        throw error;
      }
      const size = await partial.size();
      failures = size > furthest ? 0 : failures + 1;
      furthest = Math.max(furthest, size);
      // A server that was never reached is given up sooner than one that is away for a while.
      if (failures > (furthest ? 8 : 3)) throw error;
      const asked = (error as { retryAfter?: number }).retryAfter ?? 0;
      const pause = failures ? Math.max(Math.min(200 * 2 ** failures, 5000), asked * 1000) : 0;
      await wait(Math.min(pause, 10_000), null, { signal: order.signal });
    }
  }
}

async function attempt(order: Transfer, partial: Partial, inParts: boolean): Promise<void> {
  const had = inParts ? await partial.size() : 0;
  const { etag, lastModified, total } = partial.origin;
  if (had && had === total) return;
  const mark = etag ?? lastModified;
  // Where nothing tells a changed file from the old one, the last bytes must come again.
  const known = had && !mark ? await partial.tail(Math.min(had, 4096)) : undefined;
  const from = had - (known?.length ?? 0);
  const headers = { ...order.headers, 'accept-encoding': 'identity' };
  const range = { range: `bytes=${from}-`, ...(mark && { 'if-range': mark }) };
  const answer = await request(order.url, {
    headers: had ? { ...headers, ...range } : headers,
    signal: order.signal,
  });
  try {
    const { start, origin } = describe(answer);
    const { statusCode: status = 0 } = answer;
    const length = origin.total;
    if (had && status === 416 && length === had) return;
    const goesOn =
      had > 0 && status === 206 && start === from && isSameOrigin(partial.origin, origin);
    if (!goesOn) {
      const isWhole = status === 200 || (status === 206 && start === 0);
      if (!isWhole && had && status < 500) throw partsRefused;
      if (!isWhole) throw refused(status, Number(answer.headers['retry-after']) || 0);
      await makeSureOfSpace(length ?? 0);
      await partial.begin(origin);
    }
    order.onBegin?.(length ?? 0);
    const onBytes = (received: number) => order.onProgress?.(received, length ?? 0);
    await receive(
      answer,
      partial,
      goesOn ? { from, length, known, onBytes } : { from: 0, length, onBytes },
    );
  } finally {
    answer.destroy();
  }
}

/** Which part of which file an answer holds. */
function describe({ headers, statusCode }: IncomingMessage): { start: number; origin: Origin } {
  const [, start, total] =
    /^bytes (?:(\d+)-\d+|\*)\/(\d+|\*)/.exec(headers['content-range'] ?? '') ?? [];
  const length = statusCode === 200 ? headers['content-length'] : total;
  return {
    start: Number(start ?? 0),
    origin: {
      // A weak tag promises the same meaning, not the same bytes.
      etag: headers.etag?.startsWith('W/') ? undefined : headers.etag,
      lastModified: headers['last-modified'],
      total: length === undefined || length === '*' ? undefined : Number(length),
    },
  };
}

async function makeSureOfSpace(needed: number): Promise<void> {
  const { bavail, bsize } = await statfs(phoneDir);
  if (bavail * bsize < needed) throw fail('ENOSPC', 'The storage is full');
}
