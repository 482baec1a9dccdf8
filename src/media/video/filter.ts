import { encoderArguments } from '../encoders';
import { produceWithFallback, startingNow } from '../execute';
import { describeInput, type MediaInput, mapSounds, openToCopy } from '../input/describeInput';
import { matrixOf, type NormalizeOptions, normalizeVideoFilters } from '../input/normalize';
import type { FileOptions } from '../input/produceFrom';
import { untilEnd } from '../input/range';
import { playsIn } from '../playableCodecs';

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
  options?: NormalizeOptions,
): { filters: string[]; options: string[] } {
  const matrix = matrixOf(input, options);
  const space = matrix === 'bt709' ? matrix : input.picture?.colorSpace;
  if (!matrix || !space) return { filters: [], options: [] };
  return {
    filters: [`scale=out_color_matrix=${matrix}`],
    options: ['-colorspace', space],
  };
}

/** Sounds as they are where players take them, else as AAC. */
const soundCodec = ({ sounds }: MediaInput, path: string): string =>
  sounds.every(({ codec }) => playsIn(path, codec)) ? 'copy' : 'aac';

/**
 * All tracks for another file: copied where players of that file take them, else written anew. Last
 * comes what does without any copy, for streams that the muxer refuses.
 */
export function convertingCommands(
  input: MediaInput,
  path: string,
  encoding: string[],
): string[][] {
  const { codec = '', rotation = 0 } = input.picture ?? {};
  // FFmpeg writes no rotation into MKV.
  const copies = playsIn(path, codec) && !(rotation && /\.mkv$/i.test(path));
  const attempts = [
    ...(copies ? [['-c:v', 'copy', '-c:a', soundCodec(input, path)]] : []),
    [...encoding, '-c:a', 'aac'],
  ];
  return attempts.map((attempt) => ['-map', '0:V:0', ...mapSounds(input), ...attempt]);
}

/** Runs the picture through a filter chain; without one, whatever players take is copied. */
export async function applyVideoFilter(options: VideoFilterOptions): Promise<void> {
  const { inputPath, outputPath, filterCommand } = options;
  const run = startingNow(options);
  const input = await describeInput(inputPath);
  const colors = ownColors(input);
  const chain = [
    ...normalizeVideoFilters(untilEnd(input)),
    filterCommand || 'null',
    ...colors.filters,
  ];
  const picture = [
    ...['-vf', chain.join(','), ...colors.options, ...encoderArguments(options.videoEncoder)],
    ...['-pix_fmt', 'yuv420p'],
  ];
  const filtered = ['copy', 'aac']
    .slice(soundCodec(input, outputPath) === 'copy' ? 0 : 1)
    .map((codec) => ['-map', '0:V:0', ...mapSounds(input), ...picture, '-c:a', codec]);
  const attempts = filterCommand ? filtered : convertingCommands(input, outputPath, picture);
  await produceWithFallback(
    outputPath,
    (output) => attempts.map((attempt) => ['-y', ...openToCopy(input), ...attempt, output]),
    run,
  );
}
