import { type FFmpegRunOptions, ffmpeg } from '../runner';
import type { MediaInput } from './describeInput';

/**
 * Returns whether FFmpeg can decode the start of a file's picture and sound. For an unusual codec or
 * a file without content, it reports both all the same.
 */
export async function canDecode(
  { path, picture, sounds }: MediaInput,
  options: FFmpegRunOptions = {},
): Promise<boolean> {
  const heard = sounds.slice(0, 1).map(({ track }) => `0:a:${track}`);
  for (const track of [...(picture ? ['0:V:0'] : []), ...heard]) {
    let hasContent = false;
    const run = await ffmpeg.run(['-i', path, '-map', track, '-t', '1', '-f', 'null', '-'], {
      ...options,
      onStatistics: ({ time, frames }) => {
        hasContent = time > 0 || frames > 0;
      },
    });
    if (!run.cancelled && !(run.succeeded && hasContent)) return false;
  }
  return true;
}
