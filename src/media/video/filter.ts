import { encoderArguments } from '../encoders';
import { produceWithFallback } from '../execute';
import { describeInput, type MediaInput, mapSounds, openToCopy } from '../input/describeInput';
import { matrixOf, type NormalizeOptions, normalizeVideoFilters } from '../input/normalize';
import { filteredPicture, steadyInput } from '../input/pictureGraph';
import type { FileOptions } from '../input/produceFrom';
import { keepLastFrame, keepSilentLength } from '../input/range';
import { copyPicture, picturePlaysIn, playsIn } from '../playableCodecs';

export interface VideoFilterOptions extends FileOptions {
  /** FFmpeg filters; sizes in them refer to the displayed video. */
  filterCommand?: string | null;
  videoEncoder?: string;
}

/** Names for the colour matrix of SD video. */
const SD_SPACES = new Set(['smpte170m', 'bt470bg']);

/**
 * After a filter that works in RGB, FFmpeg converts back with the colour matrix of SD video, which
 * changes the colours. Add these filters to the end of the chain, and the options after it.
 */
export function ownColors(
  input: MediaInput,
  options?: NormalizeOptions,
): { filters: string[]; options: string[] } {
  const matrix = matrixOf(input, options);
  const space = matrix === 'bt709' ? matrix : input.picture?.colorSpace;
  // Some phones record HD with the matrix of SD, which players only use if it is declared.
  if (space && SD_SPACES.has(space)) return { filters: [], options: ['-colorspace', space] };
  if (!matrix || !space) return { filters: [], options: [] };
  return {
    filters: [`scale=out_color_matrix=${matrix}`],
    options: ['-colorspace', space],
  };
}

/** Copies the sound if players support it in this file type, otherwise encodes it as AAC. */
const soundCodec = ({ sounds }: MediaInput, path: string): string =>
  sounds.every(({ codec }) => playsIn(path, codec)) ? 'copy' : 'aac';

/**
 * Options for converting to another file type, to be tried in turn. The first copies all streams
 * that players support there; the last one copies none, for streams that the file type cannot hold.
 */
export function convertingCommands(
  input: MediaInput,
  path: string,
  encoding: string[],
): string[][] {
  // An MKV can neither rotate a video nor hide frames, so such a video has to be encoded.
  const needsMp4 = !!input.picture?.isTurned || !!input.picture?.hidesFrames;
  const copies = picturePlaysIn(path, input) && !(needsMp4 && /\.mkv$/i.test(path));
  const attempts = [
    ...(copies
      ? [
          [
            ...[...copyPicture(path, input), ...keepSilentLength(input, path)],
            ...['-c:a', soundCodec(input, path)],
          ],
        ]
      : []),
    [...encoding, '-c:a', 'aac'],
  ];
  return attempts.map((attempt) => [...attempt, ...mapSounds(input)]);
}

/** Applies filters to a video. Without any, streams are copied if players support them. */
export async function applyVideoFilter(options: VideoFilterOptions): Promise<void> {
  const { inputPath, outputPath, filterCommand } = options;
  const input = await describeInput(inputPath);
  const colors = ownColors(input);
  const filters = [
    ...normalizeVideoFilters(keepLastFrame(input)),
    ...(filterCommand ? [filterCommand] : []),
    ...colors.filters,
  ];
  const picture = [
    ...[...filteredPicture(input, filters), ...colors.options],
    ...[...encoderArguments(options.videoEncoder), '-pix_fmt', 'yuv420p'],
  ];
  const filtered = ['copy', 'aac']
    .slice(soundCodec(input, outputPath) === 'copy' ? 0 : 1)
    .map((codec) => [...picture, ...mapSounds(input), '-c:a', codec]);
  const attempts = filterCommand ? filtered : convertingCommands(input, outputPath, picture);
  await produceWithFallback(
    outputPath,
    (output) =>
      attempts.map((attempt) => [
        ...['-y', ...steadyInput(input), ...openToCopy(input)],
        ...[...attempt, output],
      ]),
    options,
  );
}
