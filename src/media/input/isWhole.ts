import { decimal } from '../decimal';
import { type FFmpegRunOptions, ffmpeg } from '../runner';
import type { MediaInput } from './describeInput';

/**
 * FFmpeg's messages about damaged data. They also appear for harmless errors in the middle of a
 * file.
 */
const BREAK = /Packet corrupt|corrupt input packet|ended prematurely|partial file/;

/** Added to all times, so that even a packet at time 0 counts as progress. */
const SHIFT = 1;

export interface SourceCheck {
  isWhole: boolean;
  /**
   * Seconds until the end of picture and sound, which subtitles or a wrong header may exceed.
   * Undefined if unknown.
   */
  end?: number;
}

/**
 * Checks whether a file can be read up to its end. An interrupted transfer leaves a file that still
 * states the full duration, and FFmpeg reads the available part without an error.
 */
export async function checkSource(
  input: MediaInput,
  options: FFmpegRunOptions = {},
): Promise<SourceCheck> {
  const { path, duration, delay = 0, picture, sounds, isSeekable } = input;
  if (input.isIncomplete) return { isWhole: false };
  const heard = sounds.slice(0, 1).map((sound) => `0:a:${sound.track}`);
  const tracks = [...(picture ? ['0:V:0'] : []), ...heard];
  // The duration of a stream is only estimated from the available data.
  if (!isSeekable || duration < 1 || !tracks.length) return { isWhole: true };

  const nearEnd = (duration - delay) * 0.9 - 0.2;
  // The offset undoes that a seek sets the time to 0.
  const from = ['-itsoffset', decimal(nearEnd + SHIFT), '-ss', decimal(nearEnd), '-i', path];
  let [end, isBroken] = [0, false];
  for (const track of tracks) {
    let reached = 0;
    const run = await ffmpeg.run([...from, '-map', track, '-c', 'copy', '-f', 'null', '-'], {
      ...options,
      onStatistics: ({ time }) => {
        reached = time / 1000;
      },
    });
    if (!run.succeeded) return { isWhole: true };
    if (reached - SHIFT > nearEnd) return { isWhole: true, end: duration };
    end = Math.max(end, reached && delay + reached - SHIFT);
    isBroken ||= BREAK.test(run.output);
  }
  // Tracks that end early still return their last packets. None at all mean that the file is cut
  // off.
  return end > 0 && !isBroken ? { isWhole: true, end } : { isWhole: false };
}

export const isWhole = async (input: MediaInput, options?: FFmpegRunOptions): Promise<boolean> =>
  (await checkSource(input, options)).isWhole;
