import { encoderArguments } from '../encoders';
import { produceWithFallback, startingNow } from '../execute';
import { describeInput, type MediaInput } from '../input/describeInput';
import { matrixOf, type OpeningOptions, pictureOpening } from '../input/openings';
import type { FileOptions } from '../input/produceFrom';

export interface VideoFilterOptions extends FileOptions {
  /** Sizes in it are those of the picture as shown. */
  filterCommand?: string | null;
  videoEncoder?: string;
}

/**
 * Behind a filter that works in RGB, FFmpeg goes back by the matrix of SD video: all colours shift.
 * These end a chain and follow it, so that they stay.
 */
export function ownColors(
  input: MediaInput,
  opening: OpeningOptions = { keepHdr: true },
): { filters: string[]; options: string[] } {
  const matrix = matrixOf(input, opening);
  const space = matrix === 'bt709' ? matrix : input.picture?.colorSpace;
  if (!matrix || !space) return { filters: [], options: [] };
  return {
    filters: [`scale=out_color_matrix=${matrix}`],
    options: ['-colorspace', space],
  };
}

/** Runs the picture through a filter chain; without one, whatever MP4 can hold is copied. */
export async function applyVideoFilter(options: VideoFilterOptions): Promise<void> {
  const { inputPath, outputPath, filterCommand } = options;
  const run = startingNow(options);
  const start = ['-y', '-i', inputPath];
  const input = await describeInput(inputPath);
  const opening = pictureOpening(input, { keepHdr: true });
  const colors = ownColors(input);
  const picture = [
    ...[
      '-vf',
      [...opening, filterCommand || 'null', ...colors.filters].join(','),
      ...colors.options,
    ],
    ...encoderArguments(options.videoEncoder),
  ];
  const encoded = (soundCodec: string) => [...picture, '-c:a', soundCodec, '-pix_fmt', 'yuv420p'];
  // MP4 has no place for some streams, like VP8 or the PCM of cameras.
  const attempts = [filterCommand ? encoded('copy') : ['-c', 'copy'], encoded('aac')];
  await produceWithFallback(
    outputPath,
    (output) => attempts.map((attempt) => [...start, ...attempt, output]),
    run,
  );
}
