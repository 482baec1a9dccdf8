import { decimal, type ExecuteOptions, execute, type MediaInput, withSeekable } from '@/media';
import { fileSystem } from '@/platform/fileSystem';

/** Seconds of either end that may be cut off. */
export const longestCut = (duration: number): number => Math.min(30, duration / 2);

/** A change this near to an end is the first or the last frame's own. */
const MARGIN = 0.5;
/** So that a cut falls before the first frame of the new scene, however its time was rounded. */
const EARLIER = 0.002;

/** The seconds of intro and outro: up to the first change of scene, and from the last one on. */
export function findCuts(input: MediaInput, listPath: string, run: ExecuteOptions) {
  const { duration } = input;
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
        .map((milliseconds) => start + Number(milliseconds) / 1000 - EARLIER)
        .filter((time) => time > MARGIN && time < duration - MARGIN);
    }
    const [first = 0] = await changesFrom(0);
    const last = (await changesFrom(duration - length)).at(-1) ?? duration;
    return { intro: first, outro: duration - last };
  });
}
