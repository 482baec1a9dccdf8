// The picture of a recorded call, or of a browser window that was resized, changes its size in the
// middle. By default, FFmpeg then begins a new filter graph, which loses the frames that the old one
// still held.
import type { MediaInput } from './describeInput';

/** Codecs with other formats have one size, and `pad` would convert them. */
const mayChangeSize = ({ picture }: MediaInput): boolean =>
  /^(yuv[aj]?4|gray|gbr)/.test(picture?.pixelFormat ?? '');

const rotations: Record<number, string> = {
  90: 'transpose=cclock',
  180: 'hflip,vflip',
  270: 'transpose=clock',
};

/**
 * FFmpeg rotates frames with filters of its own, which do not survive a change. For this input,
 * `steadySize` does it instead. Only for graphs with several videos: from a single one, FFmpeg 5
 * copies the rotation tag into the result, which players would then rotate once more.
 */
export const rotatedByChain = (input: MediaInput): MediaInput => {
  const { rotation = 0, isMirrored } = input.picture ?? {};
  return {
    ...input,
    isRotatedByChain: mayChangeSize(input) && !isMirrored && rotation in rotations,
  };
};

/** Like `rotatedByChain`, for all videos of one graph. */
export const rotatedByChains = (inputs: MediaInput[]): MediaInput[] =>
  inputs.length > 1 ? inputs.map(rotatedByChain) : inputs;

/** Input options for one filter graph until the end. Its chain must contain `steadySize`. */
export function oneGraph(input: MediaInput): string[] {
  if (!mayChangeSize(input) || (input.picture?.rotation && !input.isRotatedByChain)) return [];
  return [...(input.isRotatedByChain ? ['-noautorotate'] : []), '-reinit_filter:v', '0'];
}

/**
 * Filters that fit all frames into the size of the first, as a player does. They pass on frames of
 * that size unchanged. No filter before them may look at the pixels.
 */
export function steadySize(input: MediaInput): string[] {
  if (!input.picture || !mayChangeSize(input)) return [];
  const { stored, rotation } = input.picture;
  const isSideways = input.isRotatedByChain && rotation % 180 === 90;
  const [width, height] = isSideways
    ? [stored.height, stored.width]
    : [stored.width, stored.height];
  const isOdd = width % 2 || height % 2;
  return [
    `scale=${width}:${height}:force_original_aspect_ratio=decrease:eval=frame`,
    `pad=${width + (width % 2)}:${height + (height % 2)}:-1:-1:eval=frame`,
    ...(isOdd ? [`crop=${width}:${height}:0:0:exact=1`] : []),
    // `pad` drops the last column of an odd width.
    ...(width % 2 ? ['fillborders=right=2'] : []),
    // New versions of FFmpeg would otherwise copy the tag from the frames.
    ...(input.isRotatedByChain
      ? [rotations[rotation]!, 'sidedata=mode=delete:type=DISPLAYMATRIX']
      : []),
  ];
}
