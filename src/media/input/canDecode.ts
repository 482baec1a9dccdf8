import { type FFmpegRunOptions, ffmpeg } from '../runner';
import type { MediaInput } from './describeInput';

/**
 * Returns whether FFmpeg can decode the first frame of a file, which may come late, and the start of
 * its sound. For an unusual codec or a file without content, it reports both all the same.
 */
export async function canDecode(
  { path, picture, sounds }: MediaInput,
  options: FFmpegRunOptions = {},
): Promise<boolean> {
  const heard = sounds.slice(0, 1).map(({ track }) => [`0:a:${track}`, '-t', '1']);
  for (const start of [...(picture ? [['0:V:0', '-frames:v', '1']] : []), ...heard]) {
    let hasContent = false;
    const run = await ffmpeg.run(['-i', path, '-map', ...start, '-f', 'null', '-'], {
      ...options,
      onStatistics: ({ time, frames }) => {
        hasContent = time > 0 || frames > 0;
      },
    });
    if (!run.cancelled && !(run.succeeded && hasContent)) return false;
  }
  return true;
}
