import { describeInput, ffmpeg, getFileName, moveFile } from '@/media';
import { resolveAddress } from '@/services/hls/playlist';
import { saveFailure } from '@/services/storageFull';
import { clearWorkFiles } from '../model/workFolder';
import { fetchStream } from './fetchStream';
import { Remuxer } from './Remuxer';
import { joinTracks, restoreRecordings } from './recording';
import { StreamFetcher, type StreamOptions } from './StreamFetcher';

export interface DownloadM3u8Options extends StreamOptions {
  /** Path in the work folder. */
  outputPath: string;
  /** Called when all segments are downloaded. */
  onFetched(): void;
}

const REMUX_FAILED = 'm3u8 转封装失败';

/** Start of the names of the downloaded files. */
export const segmentsOf = (outputPath: string): string => `${getFileName(outputPath)}_hls_`;

/**
 * Downloads a playlist as one MP4, and resolves with its duration in seconds. FFmpeg would silently
 * skip a broken segment, so it only gets files that were checked. The segments of a broadcast stay,
 * since they cannot be downloaded again: the caller deletes them when the video is saved.
 */
export async function downloadM3u8ToMp4(options: DownloadM3u8Options): Promise<number> {
  const { m3u8Url, outputPath, signal } = options;
  const prefix = segmentsOf(outputPath);
  const copies = `${getFileName(outputPath)}_mux_`;
  const run = async (args: string[]) => {
    const { succeeded, output } = await ffmpeg.run(args, { signal });
    if (!succeeded) throw new Error(saveFailure(output, REMUX_FAILED));
  };
  let isKept = false;
  try {
    const fetcher = new StreamFetcher(options);
    const stream = await fetchStream(fetcher, resolveAddress(m3u8Url, ''), prefix);
    options.onFetched();
    const tracks =
      typeof stream === 'string' ? [[stream]] : await joinTracks(fetcher, stream, copies);
    const video = await new Remuxer(copies, run).remux(tracks);
    const { duration } = await describeInput(video);
    if (!duration) throw new Error(REMUX_FAILED);
    await moveFile(video, outputPath);
    return duration;
  } catch (error) {
    // The next attempt continues with the downloaded segments.
    isKept = (error as Error).message === '网络连接失败';
    throw error;
  } finally {
    await clearWorkFiles(copies);
    if (!isKept && !(await restoreRecordings(prefix)).length) await clearWorkFiles(prefix);
  }
}
