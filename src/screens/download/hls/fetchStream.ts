import { ffmpeg, stat } from '@/media';
import { fileSystem } from '@/platform/fileSystem';
import { chooseVariant, isPlaylist, parseMediaPlaylist } from '@/services/hls/playlist';
import { isStorageFull } from '@/services/storageFull';
import { beginTrack } from './beginTrack';
import { type Recording, restoreRecordings, TRACK } from './recording';
import { SegmentFiles } from './SegmentFiles';
import type { StreamFetcher } from './StreamFetcher';
import { TrackDownload } from './TrackDownload';

const MAX_PLAYLIST_BYTES = 20_000_000;
const MAX_NESTING = 3;

async function load(fetcher: StreamFetcher, address: string, prefix: string) {
  const { path, url } = await fetcher.fetch(address, `${prefix}playlist`);
  const text = (await stat(path)) < MAX_PLAYLIST_BYTES ? await fileSystem.readText(path) : '';
  return { path, url, text };
}

async function isVideo(path: string): Promise<boolean> {
  const found = await ffmpeg.mediaInformation(path).catch(() => null);
  return /mp4|mpegts|flv|matroska/.test(found?.format.format_name ?? '');
}

/** Downloads a playlist; returns one recording, or two if the sound is separate. */
async function fetchPlaylist(
  fetcher: StreamFetcher,
  { url, text }: { url: string; text: string },
  prefix: string,
  depth = 0,
): Promise<Recording[]> {
  if (!isPlaylist(text) || depth > MAX_NESTING) throw new Error('播放列表无效');
  const variant = chooseVariant(text, url);
  if (!variant) {
    const playlist = parseMediaPlaylist(text, url);
    const reload = async () => {
      const loaded = await load(fetcher, url, prefix);
      if (!isPlaylist(loaded.text)) throw new Error('播放列表无效');
      return parseMediaPlaylist(loaded.text, loaded.url);
    };
    const files = new SegmentFiles(fetcher, prefix + TRACK);
    const track = await beginTrack(files, playlist);
    return [await new TrackDownload(files, track, reload).run(playlist)];
  }
  const addresses = variant.sound ? [variant.main, variant.sound] : [variant.main];
  const recordings = addresses.map(async (address, index) => {
    const own = `${prefix}${index}_`;
    return fetchPlaylist(fetcher, await load(fetcher, address, own), own, depth + 1);
  });
  return (await fetcher.downloads.all(recordings)).flat();
}

/**
 * Downloads the stream of a URL, or takes what an earlier attempt has recorded if the broadcast is
 * over. Returns one recording, or two if the sound is separate; a file if the URL is that of a video.
 */
export async function fetchStream(
  fetcher: StreamFetcher,
  address: string,
  prefix: string,
): Promise<Recording[] | string> {
  const restored = await restoreRecordings(prefix);
  if (restored.some(({ kind }) => kind === 'live')) return restored;
  try {
    const loaded = await load(fetcher, address, prefix);
    // Some URLs look like those of a playlist, but return the video itself.
    if (!isPlaylist(loaded.text) && (await isVideo(loaded.path))) return loaded.path;
    return await fetchPlaylist(fetcher, loaded, prefix);
  } catch (error) {
    // Part of what may be a stored video: the next attempt may get the rest.
    const isPart = restored.some(
      ({ kind, listed, segments }) => kind === 'open' && segments.length < listed.length,
    );
    const { aborted } = fetcher.options.signal;
    if (!restored.length || isPart || aborted || isStorageFull(error)) throw error;
    fetcher.reportGap();
    // This attempt may have added some segments.
    return restoreRecordings(prefix);
  }
}
