import { describeInput, ffmpeg, getFileName, moveFile } from '@/media';
import { resolveAddress } from '@/services/hls/playlist';
import { isStorageFull, saveFailure } from '@/services/storageFull';
import { clearWorkFiles } from '../model/workFolder';
import { fetchTracks } from './fetchTracks';
import { Remuxer } from './Remuxer';
import { restoreRecordings } from './recording';
import { StreamFetcher, type StreamOptions } from './StreamFetcher';

export interface DownloadM3u8Options extends StreamOptions {
  /** Path in the work folder. */
  outputPath: string;
  signal: AbortSignal;
  /** Called when all segments are downloaded. */
  onFetched(): void;
}

const REMUX_FAILED = 'm3u8 转封装失败';

/**
 * Downloads a playlist as one MP4, and resolves with its duration in seconds. FFmpeg would silently
 * skip a broken segment, so it only gets files that were checked.
 */
export async function downloadM3u8ToMp4(options: DownloadM3u8Options): Promise<number> {
  const { m3u8Url, outputPath, downloads, signal } = options;
  const prefix = `${getFileName(outputPath)}_hls_`;
  const run = async (args: string[]) => {
    downloads.throwIfCancelled();
    const { succeeded, output } = await ffmpeg.run(args, { signal });
    if (!succeeded) throw new Error(saveFailure(output, REMUX_FAILED));
  };
  try {
    const url = resolveAddress(m3u8Url, '');
    const tracks = await fetchTracks(new StreamFetcher(options), url, prefix);
    options.onFetched();
    const video = await new Remuxer(`${prefix}out`, run).remux(tracks);
    const { duration } = await describeInput(video);
    if (!duration) throw new Error(REMUX_FAILED);
    await moveFile(video, outputPath);
    await clearWorkFiles(prefix);
    return duration;
  } catch (error) {
    // After a network error, the next attempt continues with the downloaded segments. A live stream
    // cannot be recorded again, so its recording waits until there is storage for the video.
    const isKept = isStorageFull(error)
      ? (await restoreRecordings(prefix)).length > 0
      : (error as Error).message === '网络连接失败';
    if (!isKept) await clearWorkFiles(prefix);
    throw error;
  }
}
