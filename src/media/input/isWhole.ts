import { decimal } from '../decimal';
import { type FFmpegRunOptions, ffmpeg } from '../runner';
import type { MediaInput } from './describeInput';

/** What FFmpeg says where a file breaks off. It also tells so of harmless places, before the end. */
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
  const heard = sounds.slice(0, 1).map((sound) => `0:a:${sound.track}`);
  const maps = [...(picture ? ['0:V:0'] : []), ...heard].map((track) => ['-map', track]);
  let reached = 0;
  const read = (seek: string[], map: string[]) =>
    ffmpeg.run([...seek, '-i', path, ...map, '-c', 'copy', '-f', 'null', '-'], {
      ...options,
      onStatistics: ({ time }) => {
        reached = time;
      },
    });
  let log = '';
  // Either may end before the other.
  for (const map of maps) {
    const run = await read(['-ss', decimal(duration * 0.9 - 0.2)], map);
    if (reached > 0 || !run.succeeded) return true;
    log += run.output;
  }
  // Of a sound that ends too early, FFmpeg says nothing.
  if (!picture) return !heard.length;
  // In an MP4, a seek that leads behind the break meets nothing that FFmpeg would complain of.
  if (!BREAK.test(log)) log = (await read([], maps.flat())).output;
  return !BREAK.test(log);
}
