import { decimal } from '../decimal';
import { type FFmpegRunOptions, ffmpeg } from '../runner';
import type { MediaInput } from './describeInput';

/**
 * FFmpeg's messages about damaged data. They also appear for harmless errors in the middle of a
 * file.
 */
const BREAK = /Packet corrupt|corrupt input packet|ended prematurely|partial file/;

/**
 * Whether a medium reaches as far as it says. A transfer that broke off leaves a file that still tells its
 * whole length, and FFmpeg calls it a success to read what there is.
 */
export async function isWhole(input: MediaInput, options: FFmpegRunOptions = {}): Promise<boolean> {
  const { path, duration, picture, sounds, isSeekable } = input;
  if (input.isIncomplete) return false;
  // The length of a stream is only reckoned, from what there is.
  if (!isSeekable || duration < 1) return true;
  const nearEnd = ['-ss', decimal(duration * 0.9 - 0.2), '-i', path];
  const heard = sounds.slice(0, 1).map((sound) => `0:a:${sound.track}`);
  const tracks = [...(picture ? ['0:V:0'] : []), ...heard];
  // Either may end before the other.
  for (const track of tracks) {
    let [reached, frames] = [0, 0];
    const run = await ffmpeg.run([...nearEnd, '-map', track, '-c', 'copy', '-f', 'null', '-'], {
      ...options,
      onStatistics: (report) => {
        reached = report.time;
        frames = report.frames;
      },
    });
    if (reached > 0 || !run.succeeded) return true;
    // A picture that ended early still gives its last frames. None at all lie behind the end of the file.
    if (frames > 0 && !BREAK.test(run.output)) return true;
  }
  return !tracks.length;
}
