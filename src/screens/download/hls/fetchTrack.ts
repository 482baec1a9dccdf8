import { writeFile } from '@/media';
import { fileSystem } from '@/platform/fileSystem';
import { clamp } from '@/services/clamp';
import type { MediaPlaylist, Segment } from '@/services/hls/playlist';
import { clearWorkFiles } from '../model/workFolder';
import { listOf, type Recording, recordOf } from './recording';
import { SegmentFiles } from './SegmentFiles';
import type { StreamFetcher } from './StreamFetcher';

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
): Promise<Recording> {
  const { downloads } = fetcher;
  await dropOtherSegments(playlist.segments, prefix);
  const files = new SegmentFiles(fetcher, prefix);
  const segments: Segment[] = [];
  let isLive = false;
  for (let [listed, idle, pauses] = [playlist, 0, downloads.pauses]; ; ) {
    const last = segments.at(-1)?.sequence ?? -1;
    const added = listed.segments.filter(({ sequence }) => sequence > last);
    const fetched = await fetchSegments(fetcher, files, added, isLive);
    for (const segment of fetched) segments.push(segment);
    if (isLive) await writeFile(recordOf(prefix), JSON.stringify(segments));
    idle = fetched.length ? 0 : idle + 1;
    if (listed.isEnded || idle >= MAX_IDLE_RELOADS) break;
    await downloads.wait(clamp(listed.targetDuration, 1, 15) * 1000);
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
    // A live playlist drops its oldest segments. As they cannot be downloaded again, a later failure
    // must not discard the recording.
    isLive ||= (listed.segments[0]?.sequence ?? 0) > (segments[0]?.sequence ?? Infinity);
    if (downloads.pauses > pauses) {
      // A live stream cannot continue where it was paused, so a pause ends the recording.
      if (isLive) break;
      // The pause cut the wait short, so an unchanged playlist does not mean that it is finished.
      [idle, pauses] = [0, downloads.pauses];
    }
  }
  if (!segments.length) throw new Error('播放列表中没有视频分片');
  await files.removeShared();
  return { prefix, segments, isLive };
}

/** Deletes the segments of an earlier attempt if the playlist has changed. */
async function dropOtherSegments(segments: Segment[], prefix: string): Promise<void> {
  const [file, listed] = [listOf(prefix), JSON.stringify(segments)];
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
      fetcher.reportGap();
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
