import { decimal } from '../decimal';
import { type FFmpegRunOptions, ffmpeg } from '../runner';
import type { MediaInput } from './describeInput';

/**
 * FFmpeg's messages about damaged data. They also appear for harmless errors in the middle of a
 * file.
 */
const BREAK = /Packet corrupt|corrupt input packet|ended prematurely|partial file/;

/**
 * Returns whether a file can be read up to its stated duration. An interrupted transfer leaves a
 * file that still states the full duration, and FFmpeg reads the available part without an error.
 */
export async function isWhole(input: MediaInput, options: FFmpegRunOptions = {}): Promise<boolean> {
  const { path, duration, delay = 0, picture, sounds, isSeekable } = input;
  if (input.isIncomplete) return false;
  // The duration of a stream is only estimated from the available data.
  if (!isSeekable || duration < 1) return true;
  const nearEnd = ['-ss', decimal((duration - delay) * 0.9 - 0.2), '-i', path];
  const heard = sounds.slice(0, 1).map((sound) => `0:a:${sound.track}`);
  const tracks = [...(picture ? ['0:V:0'] : []), ...heard];
  // Checks both tracks, because one may end before the other.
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
    // A video track that ended early still returns its last frames. No frames at all mean that the
    // file is cut off.
    if (frames > 0 && !BREAK.test(run.output)) return true;
  }
  return !tracks.length;
}
