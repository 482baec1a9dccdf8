import { decimal, type ExecuteOptions, execute, type MediaInput, withSeekable } from '@/media';
import { fileSystem } from '@/platform/fileSystem';

/** Returns the maximum number of seconds to cut off at either end. */
export const longestCut = (duration: number): number => Math.min(30, duration / 2);

/** A scene change this close to an end belongs to the first or the last frame. */
const MARGIN = 0.5;
/** Moves a cut in front of the new scene's first frame, regardless of rounding. */
const EARLIER = 0.002;

/**
 * Returns the duration of the intro and the outro in seconds: up to the first scene change, and
 * from the last one on.
 */
export function findCuts(input: MediaInput, listPath: string, run: ExecuteOptions) {
  const { duration, delay = 0 } = input;
  const length = longestCut(duration);
  return withSeekable(input, run, async ({ path }) => {
    async function changesFrom(start: number): Promise<number[]> {
      await execute(
        [
          ...['-ss', decimal(start), '-t', decimal(length), '-i', path, '-map', '0:V:0'],
          ...['-vf', "scale=160:160,select='gt(scene,0.3)'", '-fps_mode', 'passthrough'],
          ...['-enc_time_base', '1:1000', '-f', 'mkvtimestamp_v2', '-y', listPath],
        ],
        run,
      );
      const times = (await fileSystem.readText(listPath)).match(/^\d+/gm) ?? [];
      return times
        .map((milliseconds) => start + delay + Number(milliseconds) / 1000 - EARLIER)
        .filter((time) => time > MARGIN && time < duration - MARGIN);
    }
    const [first = 0] = await changesFrom(0);
    const last = (await changesFrom(duration - length)).at(-1) ?? duration;
    return { intro: first, outro: duration - last };
  });
}
