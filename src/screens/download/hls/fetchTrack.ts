import { clamp } from '@/services/clamp';
import type { MediaPlaylist, Segment } from '@/services/hls/playlist';
import { isStorageFull } from '@/services/storageFull';
import { OfflineError } from '../engines/DownloadEngine';
import { clearWorkFiles } from '../model/workFolder';
import { type Recording, restoreTrack, storeListing } from './recording';
import { SegmentFiles } from './SegmentFiles';
import type { StreamFetcher } from './StreamFetcher';

const SEGMENTS_AT_ONCE = 4;
/** A live playlist that is unchanged for the duration of three segments counts as finished. */
const MAX_IDLE_RELOADS = 3;

interface Source {
  playlist: MediaPlaylist;
  reload(): Promise<MediaPlaylist>;
}

/** Servers delete the segments of a live stream soon, and its playlist when the broadcast is over. */
const isGone = (error: unknown): boolean => /HTTP (404|410)\b/.test((error as Error).message);

/** Downloads the segments of a playlist, including those that are added meanwhile. */
export async function fetchTrack(
  fetcher: StreamFetcher,
  { playlist, reload }: Source,
  prefix: string,
): Promise<Recording> {
  const { downloads } = fetcher;
  await dropOtherSegments(playlist, prefix);
  const files = new SegmentFiles(fetcher, prefix);
  const track: Recording = { prefix, segments: [], isOpen: !playlist.isEnded, isLive: false };
  const { segments } = track;
  const failures = new Map<number, unknown>();
  if (track.isOpen) fetcher.reportBroadcast();
  for (let [listed, idle, pauses] = [playlist, 0, downloads.pauses]; ; ) {
    const last = segments.at(-1)?.sequence ?? -1;
    const added = listed.segments.filter(({ sequence }) => sequence > last);
    if (added.length) await storeListing(prefix, { ...track, segments: [...segments, ...added] });
    const fetched = await fetchSegments(fetcher, files, added, track, failures);
    for (const segment of fetched) segments.push(segment);
    idle = fetched.length ? 0 : idle + 1;
    if (listed.isEnded || idle >= MAX_IDLE_RELOADS) break;
    await fetcher.watchStorage();
    await downloads.wait(clamp(listed.targetDuration, 1, 15) * 1000);
    if (downloads.isStopped) break;
    try {
      listed = await reload();
    } catch (error) {
      downloads.throwIfCancelled();
      if (downloads.isStopped) break;
      if (!track.isLive && !isGone(error)) throw error;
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

/** What a segment is, without the query, in which many servers put a new signature each time. */
const identify = ({ sequence, url, range, seconds }: Segment): string =>
  JSON.stringify([sequence, url.replace(/\?.*/s, ''), range, seconds]);

/**
 * Deletes the segments of an earlier attempt if the playlist has changed. Fails if they are of a
 * broadcast, which cannot be downloaded again.
 */
async function dropOtherSegments({ segments }: MediaPlaylist, prefix: string): Promise<void> {
  const before = await restoreTrack(prefix);
  if (before?.recording.isOpen && before.recording.segments.length) {
    const listed = new Set(segments.map(identify));
    if (before.recording.segments.every((segment) => listed.has(identify(segment)))) return;
    throw new Error('直播已结束');
  }
  if (JSON.stringify(segments) !== JSON.stringify(before?.listed)) await clearWorkFiles(prefix);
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
  const fetchOne = async (segment: Segment) => {
    try {
      // Fetched first, because it may be gone when the stream has ended.
      if (segment.init) await files.fetchInit(segment.init);
      await files.fetch(segment, `${segment.sequence}`);
      failures.delete(segment.sequence);
    } catch (error) {
      downloads.throwIfCancelled();
      if (isOpen && isStorageFull(error)) downloads.stop();
      if (!downloads.isStopped) {
        // Without a network, all the others would fail too, each after a long wait.
        if (!isLive && (!isOpen || error instanceof OfflineError)) throw error;
        failures.set(segment.sequence, error);
      }
      missing.add(segment);
    }
  };
  fetcher.expect(segments.map(({ url }) => url));
  let next = 0;
  const work = async () => {
    for (let segment = segments[next++]; segment; segment = segments[next++]) {
      await fetchOne(segment);
    }
  };
  await downloads.all(Array.from({ length: SEGMENTS_AT_ONCE }, work));
  const fetched = segments.filter((segment) => !missing.has(segment));
  if (!downloads.isStopped) return fetched;
  // Ends before the segment that was arriving, instead of leaving a gap there.
  const end = segments.findIndex((segment) => missing.has(segment));
  return end < 0 ? fetched : segments.slice(0, end);
}
