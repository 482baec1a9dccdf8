import { ffmpeg } from '@/media';
import { fileSystem } from '@/platform/fileSystem';
import type { MediaPlaylist, Segment } from '@/services/hls/playlist';
import { sizesOfWorkFiles } from '../model/workFolder';
import { type Recording, restoreTrack } from './recording';
import type { SegmentFiles } from './SegmentFiles';

const identify = ({ sequence, range, seconds }: Segment): string =>
  JSON.stringify([sequence, range, seconds]);

/**
 * Returns hashes of the frames with their times; the padding between them may differ in each
 * response. Returns nothing if there are none, or if FFmpeg cannot read them.
 */
async function hashFrames(files: SegmentFiles, { init }: Segment, name: string): Promise<string> {
  const [whole, frames] = [files.pathOf('whole'), files.pathOf('frames')];
  if (init) await files.fetchInit(init);
  await files.join([name], init, whole);
  const reading = ['-copyts', '-i', whole, '-map', '0:v?', '-map', '0:a?', '-c', 'copy'];
  const { succeeded } = await ffmpeg.run([...reading, '-f', 'framemd5', '-y', frames]);
  const hashes = succeeded ? await fileSystem.readText(frames) : '';
  await files.remove(['whole', 'frames']);
  return /^\d/m.test(hashes) ? hashes : '';
}

/**
 * Whether a playlist still has the downloaded segments. Only their content tells if their URLs have
 * changed: that may be a new signature, or another quality.
 */
async function hasSegments(
  files: SegmentFiles,
  { segments }: MediaPlaylist,
  downloaded: Segment[],
): Promise<boolean> {
  const listed = new Map(segments.map((segment) => [identify(segment), segment]));
  const sizes = await sizesOfWorkFiles(files.prefix);
  const sizeOf = ({ sequence }: Segment) => sizes.get(`${files.prefix}${sequence}.media`) ?? 0;
  // Small ones may have no frames to compare.
  const [known] = [...downloaded].sort((one, other) => sizeOf(other) - sizeOf(one));
  if (!known || !downloaded.every((segment) => listed.has(identify(segment)))) return false;
  const again = listed.get(identify(known))!;
  if (again.url === known.url) return true;
  const name = `again${Date.now()}`;
  await files.fetcher.downloads.retry(() => files.fetch(again, name));
  const before = await hashFrames(files, known, `${known.sequence}`);
  const isSame = !!before && before === (await hashFrames(files, again, name));
  await files.remove([name]);
  return isSame;
}

/**
 * Returns a track without segments, whose files may be there from an earlier attempt. They are
 * deleted if the playlist has changed; if they are of a broadcast, which cannot be downloaded again,
 * this fails instead.
 */
export async function beginTrack(files: SegmentFiles, playlist: MediaPlaylist): Promise<Recording> {
  const { prefix } = files;
  const kind = playlist.isEnded ? 'complete' : 'open';
  const track: Recording = { prefix, kind, listed: playlist.segments, segments: [] };
  const before = await restoreTrack(prefix);
  const isSame =
    JSON.stringify(playlist.segments) === JSON.stringify(before?.listed) ||
    (await hasSegments(files, playlist, before?.segments ?? []));
  if (before && isSame) {
    const known = before.kind === 'complete' ? kind : before.kind;
    return { ...track, kind: known, listed: before.listed, afterGap: before.afterGap };
  }
  const isBroadcast = before?.kind === 'growing' || before?.kind === 'live';
  if (isBroadcast && before.segments.length) throw new Error('直播已结束');
  await files.clear();
  return track;
}
