// The picture of a recorded call, or of a browser window that was resized, changes its size in the
// middle. By default, FFmpeg then begins a new filter graph, which loses the frames that the old one
// still held.
import type { MediaInput } from './describeInput';

/** Codecs with other formats have one size, and `pad` would convert them. */
const mayChangeSize = ({ picture }: MediaInput): boolean =>
  /^(yuv[aj]?4|gray|gbr)/.test(picture?.pixelFormat ?? '');

/**
 * Input options for one filter graph until the end. Its chain must contain `steadySize`. FFmpeg
 * rotates frames with filters of its own, which do not survive a change.
 */
export const oneGraph = (input: MediaInput): string[] =>
  mayChangeSize(input) && !input.picture?.rotation ? ['-reinit_filter:v', '0'] : [];

/**
 * Filters that fit all frames into the size of the first, as a player does. They pass on frames of
 * that size unchanged. No filter before them may look at the pixels.
 */
export function steadySize(input: MediaInput): string[] {
  if (!input.picture || !mayChangeSize(input)) return [];
  const { width, height } = input.picture.stored;
  const isOdd = width % 2 || height % 2;
  return [
    `scale=${width}:${height}:force_original_aspect_ratio=decrease:eval=frame`,
    `pad=${width + (width % 2)}:${height + (height % 2)}:-1:-1:eval=frame`,
    ...(isOdd ? [`crop=${width}:${height}:0:0:exact=1`] : []),
    // `pad` drops the last column of an odd width.
    ...(width % 2 ? ['fillborders=right=2'] : []),
  ];
}
