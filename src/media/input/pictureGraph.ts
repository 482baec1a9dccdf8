import { EVEN_SIZE } from '@/platform/videoFilters';
import type { MediaInput } from './describeInput';

/** Input options for all chains that begin with `pictureOfRange`. */
export const steadyInput = ({ picture }: MediaInput): string[] => picture?.inputOptions ?? [];

/**
 * Completes a graph whose only video is the first input. FFmpeg 5 would copy the rotation tag of a
 * graph's only source into the result, which players would then rotate once more, so this adds
 * another source.
 */
export const withoutRotationTag = (graph: string, { picture }: MediaInput): string =>
  picture?.isTurned ? `${graph};[0:V:0]nullsink` : graph;

/**
 * Output options that keep all frames of an irregular video at their times. The clock's ticks divide
 * the frames of all usual rates evenly.
 */
export const keepTimes = ({ picture }: MediaInput): string[] =>
  picture?.isIrregular ? ['-fps_mode', 'vfr', '-enc_time_base:v', '1/90000'] : [];

/** Output options that pass the first input's video through these filters. */
export function filteredPicture(input: MediaInput, filters: string[]): string[] {
  const times = keepTimes(input);
  if (!input.picture?.isTurned) {
    return ['-map', '0:V:0', ...times, ...(filters.length ? ['-vf', filters.join(',')] : [])];
  }
  // Software encoders need even dimensions, but the local phone only crops simple chains.
  const graph = `[0:V:0]${[...filters, EVEN_SIZE].join(',')}[filtered]`;
  return ['-filter_complex', withoutRotationTag(graph, input), '-map', '[filtered]', ...times];
}
