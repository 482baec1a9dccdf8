import { getMD5, unlink } from '@/media';
import { clamp } from '@/services/clamp';
import type { MediaPlaylist, Segment } from '@/services/hls/playlist';
import { isStorageFull } from '@/services/storageFull';
import { BUSY_DELAY_MS, isBusy, OfflineError } from '../engines/DownloadEngine';
import { clearWorkFiles } from '../model/workFolder';
import { type Recording, restoreTrack, storeListing } from './recording';
import { SegmentFiles } from './SegmentFiles';
import type { StreamFetcher } from './StreamFetcher';

const SEGMENTS_AT_ONCE = 4;
/** A live playlist that is unchanged for the duration of three segments counts as finished. */
const MAX_IDLE_RELOADS = 3;
const MAX_BUSY_RETRIES = 2;

interface Source {
  playlist: MediaPlaylist;
  reload(): Promise<MediaPlaylist>;
}

/** Servers delete the segments of a live stream soon, and its playlist when the broadcast is over. */
const isGone = (error: unknown): boolean => /HTTP (404|410)\b/.test((error as Error).message);

/** Signed URLs of a playlist expire, often before a long broadcast is over. */
const isRefused = (error: unknown): boolean => /HTTP (401|403)\b/.test((error as Error).message);

const lastOf = (segments: Segment[]): number => segments.at(-1)?.sequence ?? -1;

const inOrder = (segments: Segment[]): Segment[] =>
  segments.sort((one, other) => one.sequence - other.sequence);

/** Downloads the segments of a playlist, including those that are added meanwhile. */
export async function fetchTrack(
  fetcher: StreamFetcher,
  { playlist, reload }: Source,
  prefix: string,
): Promise<Recording> {
  const { downloads } = fetcher;
  const files = new SegmentFiles(fetcher, prefix);
  const before = await dropOtherSegments(files, playlist, prefix);
  const track: Recording = {
    prefix,
    segments: [],
    isOpen: !playlist.isEnded,
    isLive: false,
    hasGrown: before?.recording.hasGrown,
  };
  const lastListed = lastOf(before?.listed ?? playlist.segments);
  const { segments } = track;
  const failures = new Map<number, unknown>();
  if (track.isOpen) fetcher.reportBroadcast();
  for (let [listed, idle, busy, pauses] = [playlist, 0, 0, downloads.pauses]; ; ) {
    const last = lastOf(segments);
    const added = listed.segments.filter(
      ({ sequence }) => sequence > last || failures.has(sequence),
    );
    track.hasGrown ||= lastOf(added) > lastListed;
    if (added.length) {
      await storeListing(prefix, { ...track, segments: inOrder([...segments, ...added]) });
    }
    const fetched = await fetchSegments(fetcher, files, added, track, failures);
    for (const segment of fetched) segments.push(segment);
    inOrder(segments);
    idle = fetched.length ? 0 : idle + 1;
    if (listed.isEnded) break;
    if (idle >= MAX_IDLE_RELOADS) {
      // The sender has started to count anew, so what it adds looks like old segments.
      if (listed.segments.length && lastOf(listed.segments) < last) fetcher.reportGap();
      break;
    }
    await fetcher.watchStorage();
    await downloads.wait(clamp(listed.targetDuration, 1, 15) * 1000);
    if (downloads.isStopped) break;
    try {
      listed = await reload();
      busy = 0;
    } catch (error) {
      downloads.throwIfCancelled();
      if (downloads.isStopped) break;
      if (isBusy(error) && ++busy <= MAX_BUSY_RETRIES) {
        // An unchanged playlist does not mean that it is finished.
        idle = -1;
        continue;
      }
      const isRecording = track.isLive || (track.hasGrown && isRefused(error));
      if (!isRecording && !isGone(error)) throw error;
      if (!isGone(error)) fetcher.reportGap();
      track.isLive = true;
      break;
    }
    // A live playlist drops its oldest segments. As they cannot be downloaded again, a later failure
    // must not discard the recording.
    track.isLive ||= (listed.segments[0]?.sequence ?? 0) > (segments[0]?.sequence ?? Infinity);
    downloads.endsOnPause ||= track.isLive;
    if (downloads.pauses > pauses) {
      // A live stream cannot continue where it was paused, so a pause ends the recording.
      if (track.isLive) break;
      // The pause cut the wait short, so an unchanged playlist does not mean that it is finished.
      [idle, pauses] = [0, downloads.pauses];
    }
  }
  if (failures.size) {
    // They are still listed, so the next attempt may get them.
    if (!track.isLive && !downloads.isStopped) throw failures.values().next().value;
    fetcher.reportGap();
  }
  if (!segments.length) throw new Error('播放列表中没有视频分片');
  await files.removeShared();
  return track;
}

const identify = ({ sequence, range, seconds }: Segment): string =>
  JSON.stringify([sequence, range, seconds]);

/** Without the query, in which many servers put a new signature each time. */
const pathOf = ({ url }: Segment): string => url.replace(/\?.*/s, '');

/**
 * Whether a playlist still has the downloaded segments. Some servers put a new signature into their
 * paths each time, so that only the content tells.
 */
async function hasSegments(
  files: SegmentFiles,
  { segments }: MediaPlaylist,
  downloaded: Segment[],
): Promise<boolean> {
  const listed = new Map(segments.map((segment) => [identify(segment), segment]));
  if (!downloaded.every((segment) => listed.has(identify(segment)))) return false;
  const known = downloaded.at(-1)!;
  const again = listed.get(identify(known))!;
  if (pathOf(again) === pathOf(known)) return true;
  const name = `again${Date.now()}`;
  await files.fetch(again, name);
  const [one, other] = [files.pathOf(`${known.sequence}`), files.pathOf(name)];
  const isSame = (await getMD5(one)) === (await getMD5(other));
  await unlink(other);
  return isSame;
}

/**
 * Deletes the segments of an earlier attempt if the playlist has changed; otherwise returns them.
 * Fails if they are of a broadcast, which cannot be downloaded again.
 */
async function dropOtherSegments(files: SegmentFiles, playlist: MediaPlaylist, prefix: string) {
  const before = await restoreTrack(prefix);
  if (JSON.stringify(playlist.segments) === JSON.stringify(before?.listed)) return before;
  const { segments, hasGrown } = before?.recording ?? { segments: [] };
  if (segments.length && (await hasSegments(files, playlist, segments))) return before;
  if (segments.length && hasGrown) throw new Error('直播已结束');
  await clearWorkFiles(prefix);
  return undefined;
}

/**
 * Returns the downloaded segments. Only those of a broadcast may be missing, so that it is recorded
 * further; `failures` has the reasons, by their number.
 */
async function fetchSegments(
  fetcher: StreamFetcher,
  files: SegmentFiles,
  segments: Segment[],
  { isOpen, isLive }: Recording,
  failures: Map<number, unknown>,
): Promise<Segment[]> {
  const { downloads } = fetcher;
  const missing = new Set<Segment>();
  const fetchWithInit = async (segment: Segment, retries = 0): Promise<void> => {
    try {
      // Fetched first, because it may be gone when the stream has ended.
      if (segment.init) await files.fetchInit(segment.init);
      await files.fetch(segment, `${segment.sequence}`);
    } catch (error) {
      // A broadcast goes on meanwhile. What it still lists later is fetched then.
      if (isOpen || !isBusy(error) || retries === MAX_BUSY_RETRIES) throw error;
      await downloads.wait(BUSY_DELAY_MS);
      await fetchWithInit(segment, retries + 1);
    }
  };
  let next = 0;
  /** A server that limits the requests would refuse all the others too. */
  const leaveForReload = (error: unknown) => {
    for (const segment of segments.slice(next)) {
      missing.add(segment);
      failures.set(segment.sequence, error);
    }
    next = segments.length;
  };
  const fetchOne = async (segment: Segment) => {
    try {
      await fetchWithInit(segment);
      failures.delete(segment.sequence);
    } catch (error) {
      downloads.throwIfCancelled();
      if (isOpen && isStorageFull(error)) downloads.stop();
      if (!downloads.isStopped) {
        // Without a network, all the others would fail too, each after a long wait.
        if (!isLive && (!isOpen || error instanceof OfflineError)) throw error;
        failures.set(segment.sequence, error);
        if (!isLive && isBusy(error)) leaveForReload(error);
      }
      missing.add(segment);
    }
  };
  fetcher.expect(segments.map(({ url }) => url));
  const work = async () => {
    for (let segment = segments[next++]; segment; segment = segments[next++]) {
      await fetchOne(segment);
    }
  };
  await downloads.all(Array.from({ length: SEGMENTS_AT_ONCE }, work));
  // When stopped, ends before the segment that was arriving, instead of leaving a gap there.
  const wasArriving = (segment: Segment) => missing.has(segment) && !failures.has(segment.sequence);
  const end = segments.findIndex(wasArriving);
  const complete = end < 0 ? segments : segments.slice(0, end);
  return complete.filter((segment) => !missing.has(segment));
}
