import { fileSystem } from '@/platform/fileSystem';
import { clamp } from '@/services/clamp';
import { clearWorkFiles, workFile } from '../model/workFolder';
import { type MediaPlaylist, type Segment, splitSegments } from './playlist';
import { SegmentFiles } from './SegmentFiles';
import type { StreamFetcher } from './StreamFetcher';

/** Files of a track, one for each section between discontinuities. */
export type Track = string[];

const SEGMENTS_AT_ONCE = 4;
/** A live playlist that is unchanged for the duration of three segments counts as finished. */
const MAX_IDLE_RELOADS = 3;

interface Source {
  playlist: MediaPlaylist;
  reload(): Promise<MediaPlaylist>;
}

/** Downloads the segments of a playlist, including those that are added meanwhile. */
export async function fetchTrack(
  fetcher: StreamFetcher,
  { playlist, reload }: Source,
  prefix: string,
): Promise<Track> {
  const { downloads } = fetcher;
  await dropOtherSegments(playlist.segments, prefix);
  const files = new SegmentFiles(fetcher, prefix);
  const segments: Segment[] = [];
  let [isLive, pauses] = [false, 0];
  for (let [listed, idle] = [playlist, 0]; ; ) {
    const last = segments.at(-1)?.sequence ?? -1;
    const added = listed.segments.filter(({ sequence }) => sequence > last);
    // A live playlist drops its oldest segments. As they cannot be downloaded again, a later failure
    // must not discard the recording.
    if (!isLive) pauses = downloads.pauses;
    isLive ||= (listed.segments[0]?.sequence ?? 0) > (segments[0]?.sequence ?? Infinity);
    const fetched = await fetchSegments(fetcher, files, added, isLive);
    for (const segment of fetched) segments.push(segment);
    if (isLive) await fileSystem.writeText(recordOf(prefix), JSON.stringify(segments));
    idle = fetched.length ? 0 : idle + 1;
    if (listed.isEnded || idle >= MAX_IDLE_RELOADS) break;
    await downloads.wait(clamp(listed.targetDuration, 1, 15) * 1000);
    // A live stream cannot continue where it was paused, so a pause ends the recording.
    if (isLive && downloads.pauses > pauses) break;
    try {
      listed = await reload();
    } catch (error) {
      downloads.throwIfCancelled();
      // Many servers delete the playlist when the broadcast is over.
      const isOver = /^HTTP (404|410)$/.test((error as Error).message);
      if (!isLive && !isOver) throw error;
      if (!isOver) fetcher.reportGap();
      break;
    }
  }
  if (!segments.length) throw new Error('播放列表中没有视频分片');
  return joinStretches(fetcher, files, segments);
}

/** List of the recorded segments of a live stream. */
const recordOf = (prefix: string): string => workFile(`${prefix}recorded`);

/**
 * Returns what was recorded of a live stream before the app was closed, or null. Like after a pause,
 * the recording cannot continue.
 */
export async function restoreTrack(fetcher: StreamFetcher, prefix: string): Promise<Track | null> {
  const recorded = await fileSystem.readText(recordOf(prefix)).catch(() => '');
  if (!recorded) return null;
  return joinStretches(fetcher, new SegmentFiles(fetcher, prefix), JSON.parse(recorded));
}

/** Deletes the segments of an earlier attempt if the playlist has changed. */
async function dropOtherSegments(segments: Segment[], prefix: string): Promise<void> {
  const [file, listed] = [workFile(`${prefix}list`), JSON.stringify(segments)];
  if (listed === (await fileSystem.readText(file).catch(() => ''))) return;
  await clearWorkFiles(prefix);
  await fileSystem.writeText(file, listed);
}

/** Returns the downloaded segments. Only those of a live stream may be missing. */
async function fetchSegments(
  fetcher: StreamFetcher,
  files: SegmentFiles,
  segments: Segment[],
  isLive: boolean,
): Promise<Segment[]> {
  const missing = new Set<Segment>();
  const fetchOne = async (segment: Segment) => {
    try {
      // Fetched first, because it may be gone when the stream has ended.
      if (segment.init) await files.fetchInit(segment.init);
      await files.fetch(segment, `${segment.sequence}`);
    } catch (error) {
      fetcher.downloads.throwIfCancelled();
      if (!isLive) throw error;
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
  await fetcher.downloads.all(Array.from({ length: SEGMENTS_AT_ONCE }, work));
  return segments.filter((segment) => !missing.has(segment));
}

async function joinStretches(
  fetcher: StreamFetcher,
  files: SegmentFiles,
  segments: Segment[],
): Promise<Track> {
  const count = segments.at(-1)!.sequence - segments[0]!.sequence + 1;
  if (segments.length < count) fetcher.reportGap();
  const track: Track = [];
  for (const [at, stretch] of splitSegments(segments).entries()) {
    const names = stretch.map(({ sequence }) => `${sequence}`);
    track.push(await files.join(names, stretch[0]!.init, `joined${at}`));
  }
  await files.removeShared();
  return track;
}
