import {
  evenFrames,
  filteredPicture,
  floorToEven,
  keepLastFrame,
  type MediaInput,
  NO_CHAPTERS,
  normalizeVideoFilters,
  openInput,
  produceFrom,
  rateOf,
  spreadFrames,
  wholeRate,
} from '@/media';
import { type ExportJob, ExportNotice } from '@/tools/common/export/exportJob';
import { VIDEO } from '@/tools/common/visit/inputKinds';
import { defaultEncoding } from './encoding';

/** A normalised video, as the input of a filter chain. */
export interface Clip {
  /** In seconds. */
  duration: number;
  width: number;
  height: number;
  fps: number;
  /** The rate of its frames, which may be higher than `fps` or not a whole number. */
  ownRate: number;
}

export function clipOf(input: MediaInput): Clip {
  const { duration, picture } = input;
  if (!duration || !picture) throw new ExportNotice(VIDEO.texts.unreadable);
  const [width, height] = [floorToEven(picture.width), floorToEven(picture.height)];
  return { duration, width, height, fps: wholeRate(input), ownRate: rateOf(input) };
}

/**
 * Converts to a constant frame rate. The last frame repeats endlessly, so `-t` or `trim` must
 * follow.
 */
export const constantFrameRate = ({ fps, ownRate }: Clip): string =>
  `${spreadFrames(ownRate)},${evenFrames(fps, ownRate)}`;

/**
 * The time base may be a whole frame, which is too coarse for changing the speed. This one divides
 * the frames of all usual rates evenly: with microseconds, the steps between them would differ.
 */
export const changeSpeed = (speed: number): string => `settb=1/90000,setpts=PTS/${speed}`;

/** Maps the audible track, if there is one. */
export const soundMap = ({ sounds: [sound] }: MediaInput): string[] =>
  sound ? ['-map', `0:a:${sound.track}`] : [];

interface ChainOptions {
  /** Length of the output in seconds if it differs from the input's. */
  length?(clip: Clip): number;
  /** False for a filter chain that adds SDR colours or drops the HDR metadata. */
  keepHdr?: boolean;
}

/**
 * An export that runs one video through a filter chain. `command` returns the chain, followed by
 * additional output options.
 */
export const chainJob = (
  name: string,
  command: (clip: Clip, input: MediaInput, output: string) => [chain: string, ...options: string[]],
  { length, keepHdr = true }: ChainOptions = {},
): ExportJob => ({
  name,
  length: length && (([input]) => length(clipOf(input!)) * 1000),
  keepsLength: !length,
  make: (files) =>
    produceFrom(files, (input, output) => {
      const [chain, ...options] = command(clipOf(input), input, output);
      const filters = [...normalizeVideoFilters(keepLastFrame(input), { keepHdr }), chain];
      return [
        ...[...openInput(input), ...filteredPicture(input, filters), ...soundMap(input)],
        ...[...defaultEncoding(), ...(length ? NO_CHAPTERS : []), ...options, '-y', output],
      ];
    }),
});
