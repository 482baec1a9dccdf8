import { writeFile } from '@/media';
import { fileSystem } from '@/platform/fileSystem';
import { type Segment, splitSegments } from '@/services/hls/playlist';
import { STORAGE_FULL } from '@/services/storageFull';
import { sizesOfWorkFiles, workFile } from '../model/workFolder';
import { SegmentFiles } from './SegmentFiles';
import type { StreamFetcher } from './StreamFetcher';

/** Files of a track, one for each section between discontinuities. */
export type Track = string[];

/**
 * - `complete`: no segments will be added.
 * - `open`: they may be, or it is a stored video whose playlist only lacks the end tag.
 * - `growing`: a broadcast whose server keeps its segments until the end.
 * - `live`: the server deletes old segments, so the recording cannot continue after a pause.
 */
type PlaylistKind = 'complete' | 'open' | 'growing' | 'live';

export interface Recording {
  /** Start of the names of its files. */
  prefix: string;
  kind: PlaylistKind;
  /** The downloaded segments, and those that the latest playlist has besides. */
  listed: Segment[];
  /** The downloaded segments. */
  segments: Segment[];
  /** The segment before which a part is missing, because the sender has begun to count anew. */
  afterGap?: number;
}

/** The stored form of a track. Earlier versions had flags in place of `kind`. */
interface Listing extends Partial<Record<'isOpen' | 'isLive' | 'hasGrown', boolean>> {
  segments: Segment[];
  kind?: PlaylistKind;
  afterGap?: number;
}

/** Name of a track's listing, after its prefix. */
const LIST = 'list';

/** Name of an empty file that tells of a separate sound, which may never arrive. */
export const SOUND = 'sound';

/** Part of the file names of a track, after the number of a variant's track. */
export const TRACK = 's_';

function kindOf({ kind, isOpen, isLive, hasGrown }: Listing): PlaylistKind {
  if (kind) return kind;
  if (!isOpen) return 'complete';
  if (isLive) return 'live';
  return hasGrown ? 'growing' : 'open';
}

/** Called before the segments are downloaded. */
export const storeListing = ({ prefix, kind, listed, afterGap }: Recording): Promise<void> =>
  writeFile(
    workFile(prefix + LIST),
    JSON.stringify({ kind, segments: listed, afterGap } satisfies Listing),
  );

/** Returns what an earlier attempt has listed, and which of these segments it has downloaded. */
export async function restoreTrack(prefix: string): Promise<Recording | undefined> {
  const text = await fileSystem.readText(workFile(prefix + LIST)).catch(() => '');
  if (!text) return undefined;
  const listing: Listing = JSON.parse(text);
  const files = await sizesOfWorkFiles(prefix);
  const isThere = ({ sequence }: Segment) => files.has(`${prefix}${sequence}.media`);
  const { segments: listed, afterGap } = listing;
  return { prefix, kind: kindOf(listing), listed, segments: listed.filter(isThere), afterGap };
}

/**
 * Returns the recording of a broadcast that an earlier attempt has left, because the app was closed
 * or the video could not be saved.
 */
export async function restoreRecordings(prefix: string): Promise<Recording[]> {
  const names = [...(await sizesOfWorkFiles(prefix)).keys()];
  const lists = names.filter((name) => name.endsWith(TRACK + LIST)).sort();
  const tracks = await Promise.all(lists.map((name) => restoreTrack(name.slice(0, -LIST.length))));
  const recordings = tracks.filter((track) => track !== undefined);
  const isBroadcast = recordings.every(({ kind }) => kind !== 'complete');
  return isBroadcast ? recordings.filter(({ segments }) => segments.length) : [];
}

function gapsIn({ segments, afterGap }: Recording) {
  const [first, last] = [segments[0]!.sequence, segments.at(-1)!.sequence];
  const recorded = new Set(segments.map(({ sequence }) => sequence));
  return {
    exist: afterGap !== undefined || recorded.size < last - first + 1,
    include: (sequence: number) => sequence > first && sequence < last && !recorded.has(sequence),
  };
}

/**
 * Fails if saving would fill the storage to the last byte, which would stop other downloads too. What
 * was broadcast stays until its video is saved, and so takes twice the room.
 */
export async function ensureRoomFor(
  recordings: Pick<Recording, 'prefix' | 'kind'>[],
): Promise<void> {
  let needed = 0;
  for (const { prefix, kind } of recordings) {
    const sizes = [...(await sizesOfWorkFiles(prefix)).values()];
    needed += sizes.reduce((sum, size) => sum + size, 0) * (kind === 'complete' ? 1 : 2);
  }
  if ((await fileSystem.freeSpace()) < needed) throw new Error(STORAGE_FULL);
}

/** Joins the segments of each track into files whose names start with `output`. */
export async function joinTracks(
  fetcher: StreamFetcher,
  recordings: Recording[],
  output: string,
): Promise<Track[]> {
  await ensureRoomFor(recordings);
  const gaps = recordings.map(gapsIn);
  if (gaps.some(({ exist }) => exist)) fetcher.reportGap();
  const tracks: Track[] = [];
  for (const { prefix, segments, kind } of recordings) {
    const files = new SegmentFiles(fetcher, prefix);
    // A gap in one track is cut out of the other too, to keep picture and sound in sync.
    const kept = segments.filter(({ sequence }) => !gaps.some((gap) => gap.include(sequence)));
    const track: Track = [];
    for (const [at, stretch] of splitSegments(kept).entries()) {
      const names = stretch.map(({ sequence }) => `${sequence}`);
      const file = workFile(`${output}track${tracks.length}_${at}.media`);
      await files.join(names, stretch[0]!.init, file);
      track.push(file);
      if (kind === 'complete') await files.remove(names);
    }
    tracks.push(track);
  }
  return tracks;
}
