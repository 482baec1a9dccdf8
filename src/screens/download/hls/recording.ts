import { writeFile } from '@/media';
import { fileSystem } from '@/platform/fileSystem';
import { type Segment, splitSegments } from '@/services/hls/playlist';
import { STORAGE_FULL } from '@/services/storageFull';
import { sizesOfWorkFiles, workFile } from '../model/workFolder';
import { SegmentFiles } from './SegmentFiles';
import type { StreamFetcher } from './StreamFetcher';

/** Files of a track, one for each section between discontinuities. */
export type Track = string[];

/** The segments of a track. */
interface Listing {
  segments: Segment[];
  /** A broadcast: its server may delete the segments at any time. */
  isOpen: boolean;
  /** The server has deleted some, so the recording cannot continue after a pause. */
  isLive: boolean;
  /**
   * Segments were added while it was downloaded. Otherwise, it may be a stored video whose playlist
   * only lacks the end tag.
   */
  hasGrown?: boolean;
}

/** Downloaded segments of a track. */
export interface Recording extends Listing {
  /** Start of the names of their files. */
  prefix: string;
  /** Restored from an attempt that ended before it had all segments of the playlist. */
  isPart?: boolean;
}

/** Name of a track's listing, after its prefix. */
const LIST = 'list';

/** Part of the file names of a track, after the number of a variant's track. */
export const TRACK = 's_';

/** Stores which segments the files are, before they are downloaded. */
export const storeListing = (prefix: string, listing: Listing): Promise<void> =>
  writeFile(workFile(prefix + LIST), JSON.stringify(listing));

/** Returns what an earlier attempt has listed, and which of these segments it has downloaded. */
export async function restoreTrack(
  prefix: string,
): Promise<{ listed: Segment[]; recording: Recording } | undefined> {
  const text = await fileSystem.readText(workFile(prefix + LIST)).catch(() => '');
  if (!text) return undefined;
  const listing = JSON.parse(text) as Listing;
  const files = await sizesOfWorkFiles(prefix);
  const isThere = ({ sequence }: Segment) => files.has(`${prefix}${sequence}.media`);
  const segments = listing.segments.filter(isThere);
  const isPart = segments.length < listing.segments.length;
  return { listed: listing.segments, recording: { ...listing, prefix, segments, isPart } };
}

/**
 * Returns the recording of a broadcast that an earlier attempt has left, because the app was closed
 * or the video could not be saved. Returns nothing if a track is missing, such as the sound.
 */
export async function restoreRecordings(prefix: string): Promise<Recording[]> {
  const names = [...(await sizesOfWorkFiles(prefix)).keys()];
  const lists = names.filter((name) => name.endsWith(TRACK + LIST)).sort();
  const tracks = await Promise.all(lists.map((name) => restoreTrack(name.slice(0, -LIST.length))));
  const recordings = tracks.flatMap((track) => track?.recording ?? []);
  const isUsable = recordings.every(({ isOpen, segments }) => isOpen && segments.length);
  return isUsable ? recordings : [];
}

function gapsIn({ segments }: Recording) {
  const [first, last] = [segments[0]!.sequence, segments.at(-1)!.sequence];
  const recorded = new Set(segments.map(({ sequence }) => sequence));
  return {
    exist: recorded.size < last - first + 1,
    include: (sequence: number) => sequence > first && sequence < last && !recorded.has(sequence),
  };
}

/** Fails before the storage is full to the last byte, which would stop other downloads too. */
export async function ensureFreeSpace(bytes: number): Promise<void> {
  if ((await fileSystem.freeSpace()) < bytes) throw new Error(STORAGE_FULL);
}

/** Bytes that saving requires: the segments of a broadcast stay until its video is saved. */
async function roomFor(recordings: Recording[]): Promise<number> {
  let needed = 0;
  for (const { prefix, isOpen } of recordings) {
    const sizes = [...(await sizesOfWorkFiles(prefix)).values()];
    needed += sizes.reduce((sum, size) => sum + size, 0) * (isOpen ? 2 : 1);
  }
  return needed;
}

/** Joins the segments of each track into files whose names start with `output`. */
export async function joinTracks(
  fetcher: StreamFetcher,
  recordings: Recording[],
  output: string,
): Promise<Track[]> {
  await ensureFreeSpace(await roomFor(recordings));
  const gaps = recordings.map(gapsIn);
  if (gaps.some(({ exist }) => exist)) fetcher.reportGap();
  const tracks: Track[] = [];
  for (const { prefix, segments, isOpen } of recordings) {
    const files = new SegmentFiles(fetcher, prefix);
    // A gap in one track is cut out of the other too, to keep picture and sound in sync.
    const kept = segments.filter(({ sequence }) => !gaps.some((gap) => gap.include(sequence)));
    const track: Track = [];
    for (const [at, stretch] of splitSegments(kept).entries()) {
      const names = stretch.map(({ sequence }) => `${sequence}`);
      const file = workFile(`${output}track${tracks.length}_${at}.media`);
      await files.join(names, stretch[0]!.init, file);
      track.push(file);
      if (!isOpen) await files.remove(names);
    }
    tracks.push(track);
  }
  return tracks;
}
