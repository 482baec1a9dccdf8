import { ffmpeg, stat } from '@/media';
import { fileSystem } from '@/platform/fileSystem';
import { fetchTrack, restoreTrack, type Track } from './fetchTrack';
import { chooseVariant, isPlaylist, parseMediaPlaylist } from './playlist';
import type { StreamFetcher } from './StreamFetcher';

const MAX_PLAYLIST_BYTES = 20_000_000;
const MAX_NESTING = 3;
/** Part of the file names of a track, after the number of a variant's track. */
const TRACK = 's_';

async function load(fetcher: StreamFetcher, address: string, prefix: string) {
  const { path, url } = await fetcher.fetch(address, `${prefix}playlist`);
  const text = (await stat(path)) < MAX_PLAYLIST_BYTES ? await fileSystem.readText(path) : '';
  return { path, url, text };
}

async function reloadPlaylist(fetcher: StreamFetcher, address: string, prefix: string) {
  const { text, url } = await load(fetcher, address, prefix);
  if (!isPlaylist(text)) throw new Error('播放列表无效');
  return parseMediaPlaylist(text, url);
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
  if (!variant) {
    const playlist = parseMediaPlaylist(text, url);
    const reload = () => reloadPlaylist(fetcher, url, prefix);
    return [await fetchTrack(fetcher, { playlist, reload }, `${prefix}${TRACK}`)];
  }
  const addresses = variant.sound ? [variant.main, variant.sound] : [variant.main];
  const tracks = addresses.map((one, at) =>
    fetchTracks(fetcher, one, `${prefix}${at}_`, depth + 1),
  );
  return (await fetcher.downloads.all(tracks)).flat();
}

/** Returns the tracks of a live stream whose recording was interrupted when the app was closed. */
export async function restoreTracks(fetcher: StreamFetcher, prefix: string): Promise<Track[]> {
  const tracks: Track[] = [];
  for (const number of ['', '0_', '1_']) {
    const track = await restoreTrack(fetcher, `${prefix}${number}${TRACK}`);
    if (track) tracks.push(track);
  }
  return tracks;
}
