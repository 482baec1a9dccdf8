import { exists, ffmpeg, stat, writeFile } from '@/media';
import { fileSystem } from '@/platform/fileSystem';
import { chooseVariant, isPlaylist, parseMediaPlaylist } from '@/services/hls/playlist';
import { isStorageFull } from '@/services/storageFull';
import { isExpired, isGone } from '../engines/DownloadEngine';
import { workFile } from '../model/workFolder';
import { type Recording, restoreRecordings, SOUND, TRACK } from './recording';
import { SegmentFiles } from './SegmentFiles';
import { ONE_TRACK, type StreamFetcher } from './StreamFetcher';
import { TrackDownload } from './TrackDownload';

const MAX_PLAYLIST_BYTES = 20_000_000;
const MAX_NESTING = 3;

/** Finds the URL of a playlist; the files for that get this prefix. */
type Locate = (prefix: string) => Promise<string>;

async function load(fetcher: StreamFetcher, address: string, prefix: string) {
  const { path, url } = await fetcher.fetch(address, `${prefix}playlist`);
  const text = (await stat(path)) < MAX_PLAYLIST_BYTES ? await fileSystem.readText(path) : '';
  return { path, url, text };
}

async function isVideo(path: string): Promise<boolean> {
  const found = await ffmpeg.mediaInformation(path).catch(() => null);
  return /mp4|mpegts|flv|matroska/.test(found?.format.format_name ?? '');
}

/**
 * Downloads a playlist; returns one recording, or two if the sound is separate. `locate` is for when
 * its URL has expired.
 */
async function fetchPlaylist(
  fetcher: StreamFetcher,
  { url, text }: { url: string; text: string },
  locate: Locate,
  prefix: string,
  depth = 0,
): Promise<Recording[]> {
  if (!isPlaylist(text) || depth > MAX_NESTING) throw new Error('播放列表无效');
  const variant = chooseVariant(text, url);
  if (!variant) {
    const playlist = parseMediaPlaylist(text, url);
    let latest = url;
    const loadFrom = async (address: string) => {
      const loaded = await load(fetcher, address, prefix);
      if (!isPlaylist(loaded.text)) throw new Error('播放列表无效');
      latest = loaded.url;
      return parseMediaPlaylist(loaded.text, latest);
    };
    const reload = () => loadFrom(latest);
    // The latest URL stays until another one works: it may outlive the one that it came from.
    const renew = async () => loadFrom(await locate(prefix));
    const files = new SegmentFiles(fetcher, prefix + TRACK);
    return [await new TrackDownload(files, reload, renew).run(playlist)];
  }
  const names = variant.sound ? (['main', 'sound'] as const) : (['main'] as const);
  fetcher.trackCount += names.length - 1;
  if (variant.sound) await writeFile(workFile(prefix + SOUND), '');
  const recordings = names.map(async (name, index) => {
    const own = `${prefix}${index}_`;
    const locateVariant = async (temporary: string) => {
      const master = await load(fetcher, await locate(temporary), temporary);
      const address = chooseVariant(master.text, master.url)?.[name];
      if (!address) throw new Error('播放列表无效');
      return address;
    };
    const loaded = await fetcher.downloads.retry(() =>
      load(fetcher, variant[name]!, own).catch(async (error) => {
        // The URL may have expired during a pause.
        if (!isExpired(error)) throw error;
        return load(fetcher, await locateVariant(own), own);
      }),
    );
    return fetchPlaylist(fetcher, loaded, locateVariant, own, depth + 1);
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
  const lacksTrack = async (recordings: Recording[]) =>
    recordings.length === 1 && (await exists(workFile(prefix + SOUND)));
  const takeRestored = async () => {
    // This attempt may have added some segments.
    const recordings = await restoreRecordings(prefix);
    if (await lacksTrack(recordings)) fetcher.options.onWarning(ONE_TRACK);
    return recordings;
  };
  if (restored.some(({ kind }) => kind === 'live')) return takeRestored();
  try {
    const loaded = await fetcher.downloads.retry(() => load(fetcher, address, prefix));
    // Some URLs look like those of a playlist, but return the video itself.
    if (!isPlaylist(loaded.text) && (await isVideo(loaded.path))) return loaded.path;
    return await fetchPlaylist(fetcher, loaded, async () => address, prefix);
  } catch (error) {
    const { aborted } = fetcher.options.signal;
    if (!restored.length || aborted || isStorageFull(error)) throw error;
    // Part of what may be a stored video: the next attempt may get the rest. Only a broadcast drops
    // its first segments.
    const isBroadcast = restored.some(
      ({ kind, listed }) => kind !== 'open' || (isGone(error) && listed[0]!.sequence > 1),
    );
    const isWhole = restored.every(({ listed, segments }) => segments.length === listed.length);
    if (!isBroadcast && (!isWhole || (await lacksTrack(restored)))) throw error;
    fetcher.reportGap();
    return takeRestored();
  }
}
