import { statfs } from 'node:fs/promises';
import type { IncomingMessage } from 'node:http';
import { setTimeout as wait } from 'node:timers/promises';
import type { DownloadSource } from '../../../src/platform/contracts/FileSystem.ts';
import { fail } from '../fail.ts';
import { phoneDir } from '../folder.ts';
import { serializeByKey } from '../serializeByKey.ts';
import { isCutOff } from './cutOff.ts';
import { compressionOf } from './encoding.ts';
import { isMediaName } from './errorPage.ts';
import { isRetryable, partsRefused, responseError } from './errors.ts';
import { isSameOrigin, type Origin, PartialFile } from './partialFile.ts';
import { receive } from './receive.ts';
import { request } from './request.ts';
import { RetryPolicy } from './retryPolicy.ts';

export interface Transfer {
  url: string;
  /** Path of the finished file; an existing one is replaced. */
  file: string;
  headers?: Record<string, string>;
  signal: AbortSignal;
  /** `length` is 0 in both callbacks while the server has not sent one. */
  onBegin?(length: number, source: DownloadSource): void;
  onProgress?(received: number, length: number): void;
}

/**
 * Downloads a file, resuming an earlier try; resolves with its size once it is at its final path.
 */
export async function transfer(order: Transfer): Promise<number> {
  const partial = new PartialFile(order.file, order.url);
  // An aborted transfer of the same file may still be writing: wait for it.
  return serializeByKey(partial.path, () => downloadWithRetries(order, partial));
}

/** Deletes the partial file of a download, whose transfer must have been aborted first. */
export async function forget({ file, url }: Pick<Transfer, 'file' | 'url'>): Promise<void> {
  const partial = new PartialFile(file, url);
  await serializeByKey(partial.path, () => partial.remove());
}

async function downloadWithRetries(order: Transfer, partial: PartialFile): Promise<number> {
  const retries = new RetryPolicy(partial.path, await partial.size());
  const onProgress = (received: number, length: number) => {
    retries.noteProgress(received);
    order.onProgress?.(received, length);
  };
  let inParts = true;
  for (;;) {
    order.signal.throwIfAborted();
    try {
      await downloadOnce({ ...order, onProgress }, partial, inParts, retries.timeoutMs);
      // A cache that stored a truncated response sends the length of what it has.
      if (await isCutOff(partial)) throw fail('INCOMPLETE', '服务器上的文件不完整');
      return await partial.finish();
    } catch (error) {
      order.signal.throwIfAborted();
      inParts = error !== partsRefused;
      if (!inParts) continue;
      if (!isRetryable(error)) {
        // The partial file is useless now, and on a full disk others need the space.
        await partial.remove();
        throw error;
      }
      await wait(retries.delayAfter(error as Error), null, { signal: order.signal });
    }
  }
}

async function downloadOnce(
  order: Transfer,
  partial: PartialFile,
  inParts: boolean,
  timeoutMs?: number,
) {
  const had = inParts ? await partial.size() : 0;
  const { etag, lastModified, total } = partial.origin;
  if (had && had === total) return;
  const mark = etag ?? lastModified;
  // Without an ETag or a date, request the last bytes again to see whether the file has changed.
  const known = had && !mark ? await partial.tail(Math.min(had, 4096)) : undefined;
  const from = had - (known?.length ?? 0);
  const headers = { ...order.headers, 'accept-encoding': 'identity' };
  const range = { range: `bytes=${from}-`, ...(mark && { 'if-range': mark }) };
  const answer = await request(order.url, {
    headers: had ? { ...headers, ...range } : headers,
    signal: order.signal,
    timeoutMs,
  });
  try {
    const { statusCode: status = 0 } = answer;
    const refusal = responseError(status, answer.headers['retry-after']);
    if (isRetryable(refusal)) throw refusal;
    const { start, origin } = describe(answer);
    if (had && status === 416 && origin.total === had) return;
    const isSame = isSameOrigin(partial.origin, origin);
    const goesOn = had > 0 && status === 206 && start === from && isSame;
    // A later response may omit the length of the same file.
    if (goesOn || (mark && isSame)) origin.total ??= total;
    const length = origin.total;
    if (!goesOn) {
      const isWhole = status === 200 || (status === 206 && start === 0);
      if (!isWhole) throw had ? partsRefused : refusal;
      await ensureFreeSpace(length ?? 0);
      await partial.begin(origin);
    }
    order.onBegin?.(length ?? 0, { url: answer.url, cookies: answer.cookies });
    const onBytes = (received: number) => order.onProgress?.(received, length ?? 0);
    const part = goesOn ? { from, known } : { from: 0 };
    const end = await receive(answer, partial, { ...part, length, onBytes });
    if (length === undefined && !(await isSurelyWhole(partial, end, answer))) {
      throw fail('CUT', 'More may follow');
    }
  } finally {
    answer.destroy();
  }
}

/**
 * Without a length, a lost connection looks like the end of the file. It is the end if the format
 * says so, or if the next response ends at the same place.
 */
async function isSurelyWhole(
  partial: PartialFile,
  end: number,
  { headers, statusCode }: IncomingMessage,
): Promise<boolean> {
  const { lastEnd } = partial;
  partial.lastEnd = end;
  if (end === lastEnd) return true;
  if (statusCode === 206) return false;
  const isCut = isMediaName(partial.file) ? await isCutOff(partial) : false;
  // Chunked responses mark their end.
  return isCut === undefined ? !!headers['transfer-encoding'] : !isCut;
}

/** Which part of which version of the file a response holds. */
function describe({ headers, statusCode }: IncomingMessage): { start: number; origin: Origin } {
  const [, start, total] =
    /^bytes (?:(\d+)-\d+|\*)\/(\d+|\*)/.exec(headers['content-range'] ?? '') ?? [];
  const length = statusCode === 200 ? headers['content-length'] : total;
  return {
    start: Number(start ?? 0),
    origin: {
      // Weak ETags promise equivalent content, not equal bytes.
      etag: headers.etag?.startsWith('W/') ? undefined : headers.etag,
      lastModified: headers['last-modified'],
      total: length === undefined || length === '*' ? undefined : Number(length),
      compression: compressionOf(headers['content-encoding']),
    },
  };
}

async function ensureFreeSpace(needed: number): Promise<void> {
  const { bavail, bsize } = await statfs(phoneDir);
  if (bavail * bsize < needed) throw fail('ENOSPC', 'The storage is full');
}
