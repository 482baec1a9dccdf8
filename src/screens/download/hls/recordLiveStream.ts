import { ffmpeg } from '@/media';
import { fileSystem } from '@/platform/fileSystem';
import { isStorageFull } from '@/services/storageFull';
import { wait } from '@/services/waiting';
import { OfflineError } from '../engines/DownloadEngine';
import { clearWorkFiles, sizesOfWorkFiles, workFile } from '../model/workFolder';
import { type DownloadM3u8Options, segmentsOf } from './downloadM3u8ToMp4';
import { ensureRoomFor } from './recording';
import { GAP, STORAGE_ENDED, stopBeforeStorageIsFull } from './StreamFetcher';
import { writeMp4 } from './writeMp4';

interface LiveStreamOptions extends Omit<DownloadM3u8Options, 'm3u8Url'> {
  url: string;
}

/**
 * Many servers start a live stream at its latest keyframe, so several requests may begin alike. No
 * stream has them more than some ten seconds apart.
 */
const START_CHECKS_MS = [500, 500, ...Array<number>(10).fill(1500)];
const SILENCE_MICROSECONDS = 15_000_000;
const STORAGE_CHECK_MS = 5000;
const RECONNECT_DELAY_MS = 1000;
/** Servers send the latest seconds of a live stream at once, and the rest as it is broadcast. */
const MAX_AHEAD_SECONDS = 30;

// Both can be played even if the app was killed while they were written. Some old codecs only fit
// into an FLV.
const MATROSKA = ['-f', 'matroska', '-cluster_time_limit', '1000'];
const FLV = ['-f', 'flv'];

/** Thrown for a stored file, which can be downloaded as usual. */
export const notLive = new Error('不是直播');

const inputOf = (url: string, headers: Record<string, string> = {}): string[] => {
  const lines = Object.entries(headers).map(([name, value]) => `${name}: ${value}`);
  const sent = lines.map((line) => `${line.replace(/[\r\n]+/g, ' ')}\r\n`).join('');
  const options = ['-rw_timeout', `${SILENCE_MICROSECONDS}`, ...(sent ? ['-headers', sent] : [])];
  return [...options, '-i', url];
};

/** Most stored files state their duration. */
async function lacksDuration(
  url: string,
  headers: Record<string, string> | undefined,
  signal: AbortSignal,
): Promise<boolean> {
  // The duration stands at the start; by default, FFmpeg reads five seconds more.
  const reading = ['-analyzeduration', '100000', ...inputOf(url, headers), '-t', '0'];
  const { output } = await ffmpeg.run([...reading, '-c', 'copy', '-f', 'null', '-'], { signal });
  return /^ *Duration: (N\/A|00:00:00\.00)/m.test(output);
}

/**
 * Whether a download of unknown size is a live stream, like FLV or internet radio. A stored file
 * begins with the same bytes for each request, however slowly it arrives.
 */
export async function isLiveStream(
  url: string,
  headers: Record<string, string> = {},
  signal: AbortSignal,
): Promise<boolean> {
  const startTime = Date.now();
  if (!(await lacksDuration(url, headers, signal))) return false;
  const latency = Date.now() - startTime;
  let patience = 0;
  let known: Uint8Array = new Uint8Array();
  for (const milliseconds of START_CHECKS_MS) {
    if (signal.aborted) return false;
    const passed = wait(milliseconds);
    const start = await fileSystem
      .readRemoteStart(url, headers, patience + milliseconds)
      .catch(() => new Uint8Array());
    // Some servers take seconds to send the first byte.
    if (!start.length) patience = latency;
    const common = Math.min(known.length, start.length);
    if (start.subarray(0, common).some((byte, at) => byte !== known[at])) return true;
    if (start.length > known.length) known = start;
    await passed;
  }
  return false;
}

/** Deletes recorded files that are too short to be played. */
async function playableParts(prefix: string): Promise<string[]> {
  const names = [...(await sizesOfWorkFiles(prefix)).keys()].sort();
  const playable: string[] = [];
  for (const name of names) {
    const found = await ffmpeg.mediaInformation(workFile(name)).catch(() => null);
    if (found?.streams.length) playable.push(workFile(name));
    else await clearWorkFiles(name);
  }
  return playable;
}

/** Records until the connection ends or the group of downloads is stopped. */
async function recordInto(
  container: string[],
  options: LiveStreamOptions,
  file: string,
  before: number,
) {
  const { url, headers, downloads, signal, onStatistics, onBroadcast } = options;
  const [ending, started] = [new AbortController(), Date.now()];
  let [size, isOver, isLive] = [0, false, true];
  const tracks = ['-map', '0:v:0?', '-map', '0:a:0?', '-c', 'copy'];
  // By default, FFmpeg first writes after 256 kB, which is half a minute of radio.
  const writing = [...tracks, ...container, '-flush_packets', '1', '-y', file];
  // MPEG streams lack some times, without which FFmpeg would stop.
  const reading = ['-fflags', '+genpts', ...inputOf(url, headers)];
  const begin = () => {
    onBroadcast();
    // A live stream cannot continue where it was paused.
    downloads.endsOnPause = true;
    if (downloads.isPaused) downloads.stop();
  };
  const recorded = ffmpeg.run([...reading, ...writing], {
    signal: ending.signal,
    onStatistics(report) {
      if (!size && report.size > 0) begin();
      size = report.size;
      const elapsed = Date.now() - started;
      const bytesPerSecond = (size * 1000) / elapsed;
      isLive &&= before > 0 || report.time < elapsed + MAX_AHEAD_SECONDS * 1000;
      if (!isLive) ending.abort();
      onStatistics({ progress: 0, size: before + size, bytesPerSecond });
    },
  });
  const over = recorded.then(() => {
    isOver = true;
  });
  while (!isOver && !downloads.isStopped && !signal.aborted) {
    await Promise.race([over, downloads.wait(STORAGE_CHECK_MS)]);
    await stopBeforeStorageIsFull(options, before + size);
  }
  ending.abort();
  const { output } = await recorded;
  if (!isLive) {
    downloads.endsOnPause = false;
    throw notLive;
  }
  return { size, output };
}

async function recordPart(options: LiveStreamOptions, file: string, before: number) {
  const part = await recordInto(MATROSKA, options, file, before);
  const isRefused = part.output.includes('Could not write header');
  return isRefused ? recordInto(FLV, options, file, before) : part;
}

/** Records until the broadcast is over or paused, and connects again after a failure. */
async function record(options: LiveStreamOptions, prefix: string): Promise<void> {
  const { downloads, onFailure, onWarning } = options;
  let wasAway = false;
  for (let [count, total, last] = [0, 0, 0]; ; count++) {
    await downloads.untilResumed();
    const name = `${prefix}${`${count}`.padStart(4, '0')}`;
    const { size, output } = await recordPart(options, workFile(name), total);
    downloads.throwIfCancelled();
    if (isStorageFull(output)) return onWarning(STORAGE_ENDED);
    if (downloads.isStopped) return;
    if (!size) {
      // After the start, an expired URL or a busy server does not mean that it is over.
      const end = total
        ? /Server returned 404|HTTP error 410/
        : /Server returned 40|HTTP error 410/;
      const isGone = end.test(output);
      const failure = isGone ? new Error('直播已结束') : new OfflineError();
      if (downloads.mayRecover(failure)) {
        onFailure(failure);
        wasAway = true;
        await downloads.wait(RECONNECT_DELAY_MS);
        continue;
      }
      if (!total) throw failure;
      return isGone && !wasAway ? undefined : onWarning(GAP);
    }
    // It is a short file, which begins anew with each connection.
    if (size === last) return clearWorkFiles(name);
    if (total) onWarning(GAP);
    [total, last] = [total + size, size];
    downloads.lastArrival = Date.now();
    await downloads.wait(RECONNECT_DELAY_MS);
  }
}

/**
 * Records a live stream that has no playlist as one MP4, and resolves with its duration in seconds.
 * If an earlier attempt has left a recording, that is used. The caller deletes it when the video is
 * saved.
 */
export async function recordLiveStream(options: LiveStreamOptions): Promise<number> {
  const { outputPath, signal, onBroadcast, onFetched } = options;
  const prefix = `${segmentsOf(outputPath)}live_`;
  let parts = await playableParts(prefix);
  if (parts.length) onBroadcast();
  else {
    await record(options, prefix).catch(async (error) => {
      if (error === notLive) await clearWorkFiles(prefix);
      throw error;
    });
    parts = await playableParts(prefix);
  }
  onFetched();
  if (!parts.length) throw new Error('录制时间过短');
  await ensureRoomFor([{ prefix, kind: 'live' }]);
  return writeMp4(outputPath, async () => [parts], signal);
}
