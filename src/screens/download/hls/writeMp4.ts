import { describeInput, ffmpeg, getFileName, moveFile } from '@/media';
import { saveFailure } from '@/services/storageFull';
import { clearWorkFiles } from '../model/workFolder';
import { Remuxer } from './Remuxer';
import type { Track } from './recording';

const REMUX_FAILED = 'm3u8 转封装失败';

/**
 * Writes the tracks of a stream to one MP4, and resolves with its duration in seconds. `prepare`
 * gets the start of the names of temporary files.
 */
export async function writeMp4(
  outputPath: string,
  prepare: (temporary: string) => Promise<Track[]>,
  signal: AbortSignal,
): Promise<number> {
  const temporary = `${getFileName(outputPath)}_mux_`;
  const run = async (args: string[]) => {
    const { succeeded, output } = await ffmpeg.run(args, { signal });
    if (!succeeded) throw new Error(saveFailure(output, REMUX_FAILED));
  };
  try {
    const video = await new Remuxer(temporary, run).remux(await prepare(temporary));
    const { duration } = await describeInput(video);
    if (!duration) throw new Error(REMUX_FAILED);
    await moveFile(video, outputPath);
    return duration;
  } finally {
    await clearWorkFiles(temporary);
  }
}
