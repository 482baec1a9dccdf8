/*
 * Writes a time range of a video as a new file, either with the whole picture or with a cropped
 * one. Both ways hand a callback to `produceFrom`, which supplies the input and the output path,
 * and both end in `partArguments`, so encoding settings belong there. They differ in their filters
 * and in their units: cropping takes start and end in milliseconds, plain trimming takes start and
 * duration in seconds.
 */
import { floorToEven } from '../decimal';
import { aac, encoderArguments, NO_CHAPTERS } from '../encoders';
import type { MediaInput } from '../input/describeInput';
import { colorTags, normalizeVideoFilters } from '../input/normalize';
import { filteredPicture } from '../input/pictureGraph';
import { type FileOptions, produceFrom } from '../input/produceFrom';
import { mapDefaultSound, openInput, pictureOfRange } from '../input/range';

interface Encoding extends FileOptions {
  videoEncoder?: string;
  /** In kbit/s. */
  audioBitrate?: number;
}

interface Size {
  width: number;
  height: number;
}

export interface CropAndTrimOptions extends Encoding {
  /** As fractions of the frame. */
  cropArea: Size & { x: number; y: number };
  /** The `stored` size of the input's picture. */
  videoSize: Size;
  /** Milliseconds. */
  trimStartTime: number;
  trimEndTime: number;
}

function cropFilter({ cropArea: area, videoSize: size }: CropAndTrimOptions): string {
  const left = Math.round(area.x * size.width);
  const top = Math.round(area.y * size.height);
  // Rounding comes first, so that a product just below 58 counts as 58 and not as 56. The size
  // must be even because yuv420p stores colour at half the width and height.
  const width = floorToEven(Math.round(area.width * size.width));
  const height = floorToEven(Math.round(area.height * size.height));
  return `crop=${width}:${height}:${left}:${top}`;
}

function cropAndTrimArguments(
  options: CropAndTrimOptions,
  input: MediaInput,
  output: string,
): string[] {
  const { videoEncoder = '-c:v h264_mediacodec -b:v 5M' } = options;
  // The crop is in pixels of `videoSize`, so the filters before it must leave the picture at that
  // size.
  const filters = [...pictureOfRange(input), ...colorTags(input), cropFilter(options)];
  return partArguments(input, filters, { ...options, videoEncoder }, output);
}

export const cropAndTrimVideo = (options: CropAndTrimOptions): Promise<void> => {
  const { trimStartTime, trimEndTime } = options;
  // Times of 1000 and 2000 give a start and a length of 1 s. If the end is not after the start,
  // for example when both are 0, no range is passed and only the crop applies.
  const length = (trimEndTime - trimStartTime) / 1000;
  return produceFrom(
    options,
    (input, output) => cropAndTrimArguments(options, input, output),
    length > 0 ? { start: trimStartTime / 1000, length } : undefined,
  );
};

/** Arguments that write the range of an input as a new video. */
export const partArguments = (
  input: MediaInput,
  filters: string[],
  { videoEncoder, audioBitrate = 128 }: Pick<Encoding, 'videoEncoder' | 'audioBitrate'>,
  output: string,
): string[] => [
  ...[...openInput(input), ...filteredPicture(input, filters), ...mapDefaultSound(input)],
  ...[...encoderArguments(videoEncoder), ...aac(audioBitrate)],
  ...[...NO_CHAPTERS, '-pix_fmt', 'yuv420p', '-y', output],
];

export interface TrimOptions extends Encoding {
  /** Seconds. */
  startTime: number;
  duration: number;
}

export const trimVideo = (options: TrimOptions): Promise<void> =>
  produceFrom(
    options,
    (input, output) =>
      partArguments(input, normalizeVideoFilters(input, { keepHdr: true }), options, output),
    { start: options.startTime, length: options.duration },
  );
