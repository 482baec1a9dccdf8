import { getFileName } from '@/media';
import { resolveAddress } from '@/services/hls/playlist';
import { isTemporary } from '../engines/DownloadEngine';
import { clearWorkFiles } from '../model/workFolder';
import { fetchStream } from './fetchStream';
import { joinTracks, restoreRecordings } from './recording';
import { StreamFetcher, type StreamOptions } from './StreamFetcher';
import { writeMp4 } from './writeMp4';

export interface DownloadM3u8Options extends StreamOptions {
  /** Path in the work folder. */
  outputPath: string;
  /** Called when all segments are downloaded. */
  onFetched(): void;
}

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
  let isKept = false;
  try {
    const fetcher = new StreamFetcher(options);
    const stream = await fetchStream(fetcher, resolveAddress(m3u8Url, ''), prefix);
    options.onFetched();
    const joined = async (copies: string) =>
      typeof stream === 'string' ? [[stream]] : joinTracks(fetcher, stream, copies);
    return await writeMp4(outputPath, joined, signal);
  } catch (error) {
    // The next attempt continues with the downloaded segments.
    isKept = isTemporary(error);
    throw error;
  } finally {
    if (!isKept && !(await restoreRecordings(prefix)).length) await clearWorkFiles(prefix);
  }
}
