/*
 * Re-encodes a video at a given bit rate, optionally narrowing it. `produceFrom` supplies the
 * input and output path, from which one FFmpeg command is built.
 */
import { aac, encoderArguments, getVideoEncoderWithBitrate } from '../encoders';
import { type MediaInput, mapSounds } from '../input/describeInput';
import { colorTags } from '../input/normalize';
import { filteredPicture } from '../input/pictureGraph';
import { type FileOptions, produceFrom } from '../input/produceFrom';
import { keepLastFrame, openInput, pictureOfRange } from '../input/range';

export interface CompressOptions extends FileOptions {
  /** Both bit rates are in kbit/s. */
  videoBitrate: number;
  audioBitrate?: number;
  /** Maximum width; smaller videos are not enlarged. */
  width?: number;
  videoEncoder?: string;
}

function compressArguments(options: CompressOptions, input: MediaInput, output: string): string[] {
  const { videoBitrate, audioBitrate = 128, width } = options;
  const { videoEncoder = getVideoEncoderWithBitrate(`${videoBitrate}k`) } = options;
  // With a `width` of 1280, 1920x1080 becomes 1280x720, while a 640 pixel wide video keeps its
  // width. The -2 keeps the proportions with an even height, and the inner quotes stop the comma
  // from ending the filter.
  const chain = [
    ...pictureOfRange(keepLastFrame(input)),
    ...(width ? [...colorTags(input), `scale='min(${width},iw)':-2`] : []),
  ];
  // A `videoBitrate` of 2000 gives a peak of 2400k and a buffer of 4000k.
  return [
    ...[...openInput(input), ...filteredPicture(input, chain), ...mapSounds(input)],
    ...encoderArguments(videoEncoder),
    ...['-maxrate', `${Math.floor(videoBitrate * 1.2)}k`, '-bufsize', `${videoBitrate * 2}k`],
    ...aac(audioBitrate),
    ...['-map_metadata', '-1', '-movflags', '+faststart', '-pix_fmt', 'yuv420p', '-y', output],
  ];
}

export const compressVideo = (options: CompressOptions): Promise<void> =>
  produceFrom(options, (input, output) => compressArguments(options, input, output));
