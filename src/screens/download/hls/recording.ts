import { exists } from '@/media';
import { fileSystem } from '@/platform/fileSystem';
import { type Segment, splitSegments } from '@/services/hls/playlist';
import { workFile } from '../model/workFolder';
import { SegmentFiles } from './SegmentFiles';
import type { StreamFetcher } from './StreamFetcher';

/** Files of a track, one for each section between discontinuities. */
export type Track = string[];

/** Downloaded segments of a track. */
export interface Recording {
  /** Start of the names of their files. */
  prefix: string;
  segments: Segment[];
  /** Segments of a live stream cannot be downloaded again. */
  isLive: boolean;
}

/** Part of the file names of a track, after the number of a variant's track. */
export const TRACK = 's_';

/** List of the recorded segments of a live stream. */
export const recordOf = (prefix: string): string => workFile(`${prefix}recorded`);

/** List of the segments that the playlist had at the start. */
export const listOf = (prefix: string): string => workFile(`${prefix}list`);

/**
 * Returns the recording of a live stream that an earlier attempt has left, because the app was closed
 * or the storage was full. Like after a pause, it cannot continue. Returns nothing if a track is
 * missing, such as the sound.
 */
export async function restoreRecordings(prefix: string): Promise<Recording[]> {
  const recordings: Recording[] = [];
  for (const at of ['', '0_', '1_']) {
    const own = `${prefix}${at}${TRACK}`;
    if (!(await exists(listOf(own)))) continue;
    const recorded = await fileSystem.readText(recordOf(own)).catch(() => '');
    if (!recorded) return [];
    recordings.push({ prefix: own, segments: JSON.parse(recorded), isLive: true });
  }
  return recordings;
}

function gapsIn({ segments }: Recording) {
  const [first, last] = [segments[0]!.sequence, segments.at(-1)!.sequence];
  const recorded = new Set(segments.map(({ sequence }) => sequence));
  return {
    exist: recorded.size < last - first + 1,
    include: (sequence: number) => sequence > first && sequence < last && !recorded.has(sequence),
  };
}

/** Joins the segments of each track. */
export async function joinTracks(
  fetcher: StreamFetcher,
  recordings: Recording[],
): Promise<Track[]> {
  const gaps = recordings.map(gapsIn);
  if (gaps.some(({ exist }) => exist)) fetcher.reportGap();
  const tracks: Track[] = [];
  for (const { prefix, segments, isLive } of recordings) {
    const files = new SegmentFiles(fetcher, prefix);
    // A gap in one track is cut out of the other too, to keep picture and sound in sync.
    const kept = segments.filter(({ sequence }) => !gaps.some((gap) => gap.include(sequence)));
    const track: Track = [];
    for (const [at, stretch] of splitSegments(kept).entries()) {
      const names = stretch.map(({ sequence }) => `${sequence}`);
      track.push(await files.join(names, stretch[0]!.init, `joined${at}`));
      // Otherwise kept until the video is complete, because the app may be closed before.
      if (!isLive) await files.remove(names);
    }
    tracks.push(track);
  }
  return tracks;
}
