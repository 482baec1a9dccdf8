import { ffmpeg, stat } from '@/media';
import { fileSystem } from '@/platform/fileSystem';
import { clamp } from '@/services/clamp';
import { clearWorkFiles, workFile } from '../model/workFolder';
import { chooseVariant, isPlaylist, parseMediaPlaylist, type Segment } from './playlist';
import { SegmentFiles } from './SegmentFiles';
import type { StreamFetcher } from './StreamFetcher';

/** Files of a track, one for each section between discontinuities. */
export type Track = string[];

const SEGMENTS_AT_ONCE = 4;
const MAX_PLAYLIST_BYTES = 20_000_000;
const MAX_NESTING = 3;
/** A live playlist that is unchanged for the duration of three segments counts as finished. */
const MAX_IDLE_RELOADS = 3;

async function load(fetcher: StreamFetcher, address: string, prefix: string) {
  const { path, url } = await fetcher.fetch(address, `${prefix}playlist`);
  const text = (await stat(path)) < MAX_PLAYLIST_BYTES ? await fileSystem.readText(path) : '';
  return { path, url, text };
}

async function isVideo(path: string): Promise<boolean> {
  const found = await ffmpeg.mediaInformation(path).catch(() => null);
  return /mp4|mpegts|flv|matroska/.test(found?.format.format_name ?? '');
}

/** Downloads the stream of a URL. Returns one track, or two if the sound is separate. */
export async function fetchTracks(
  fetcher: StreamFetcher,
  address: string,
  prefix: string,
  depth = 0,
): Promise<Track[]> {
  const { path, url, text } = await load(fetcher, address, prefix);
  // Some URLs look like those of a playlist, but return the video itself.
  if (!isPlaylist(text) && !depth && (await isVideo(path))) return [[path]];
  if (!isPlaylist(text) || depth > MAX_NESTING) throw new Error('播放列表无效');
  const variant = chooseVariant(text, url);
  if (!variant) return [await fetchTrack(fetcher, url, text, prefix)];
  const addresses = variant.sound ? [variant.main, variant.sound] : [variant.main];
  const tracks = addresses.map((one, at) =>
    fetchTracks(fetcher, one, `${prefix}${at}_`, depth + 1),
  );
  return (await fetcher.downloads.all(tracks)).flat();
}

async function fetchTrack(fetcher: StreamFetcher, url: string, text: string, prefix: string) {
  let playlist = parseMediaPlaylist(text, url);
  await dropOtherSegments(playlist.segments, `${prefix}s_`);
  const files = new SegmentFiles(fetcher, `${prefix}s_`);
  const segments: Segment[] = [];
  for (let idle = 0; ; ) {
    const last = segments.at(-1)?.sequence;
    const added = playlist.segments.filter(({ sequence }) => sequence > (last ?? -1));
    if (last !== undefined && added[0] && added[0].sequence > last + 1) {
      throw new Error('部分直播分片已过期');
    }
    await fetchSegments(fetcher, files, added);
    for (const segment of added) segments.push(segment);
    idle = added.length ? 0 : idle + 1;
    if (playlist.isEnded || idle >= MAX_IDLE_RELOADS) break;
    await fetcher.downloads.wait(clamp(playlist.targetDuration, 1, 15) * 1000);
    const reloaded = await load(fetcher, url, prefix);
    if (!isPlaylist(reloaded.text)) throw new Error('播放列表无效');
    playlist = parseMediaPlaylist(reloaded.text, reloaded.url);
  }
  if (!segments.length) throw new Error('播放列表中没有视频分片');
  return joinStretches(files, segments);
}

/** Deletes the segments of an earlier attempt if the playlist has changed. */
async function dropOtherSegments(segments: Segment[], prefix: string): Promise<void> {
  const [file, listed] = [workFile(`${prefix}list`), JSON.stringify(segments)];
  if (listed === (await fileSystem.readText(file).catch(() => ''))) return;
  await clearWorkFiles(prefix);
  await fileSystem.writeText(file, listed);
}

async function fetchSegments(fetcher: StreamFetcher, files: SegmentFiles, segments: Segment[]) {
  fetcher.expect(segments.map(({ url }) => url));
  let next = 0;
  const work = async () => {
    for (let segment = segments[next++]; segment; segment = segments[next++]) {
      await files.fetch(segment, `${segment.sequence}`);
    }
  };
  await fetcher.downloads.all(Array.from({ length: SEGMENTS_AT_ONCE }, work));
}

/** Ignores the query, because it may contain a new signature in each response. */
const headerOf = ({ init }: Segment): string =>
  JSON.stringify([init?.url.replace(/\?.*/, ''), init?.range]);

async function joinStretches(files: SegmentFiles, segments: Segment[]): Promise<Track> {
  const stretches: Segment[][] = [];
  for (const segment of segments) {
    const last = stretches.at(-1);
    if (last && !segment.isDiscontinuous && headerOf(last[0]!) === headerOf(segment)) {
      last.push(segment);
    } else stretches.push([segment]);
  }
  const track: Track = [];
  for (const [at, stretch] of stretches.entries()) {
    const { init } = stretch[0]!;
    if (init) await files.fetch(init, `init${at}`);
    const names = stretch.map(({ sequence }) => `${sequence}`);
    track.push(await files.join(init ? [`init${at}`, ...names] : names, `joined${at}`));
  }
  await files.removeShared();
  return track;
}
