import { encoderArguments } from '../encoders';
import { pictureOpening, withPictureOpenings } from '../input/openings';
import { type FileOptions, produceFrom } from '../input/produceFrom';

interface WatermarkOptions extends FileOptions {
  /** From one of the builders of watermark filters, for the size as shown. */
  watermarkFilter: string;
  videoEncoder?: string;
}

const oneVideo = { keepHdr: true };

export interface TextWatermarkOptions extends WatermarkOptions {
  /** The filter is a graph. */
  useComplexFilter?: boolean;
}

export async function addTextWatermark(options: TextWatermarkOptions): Promise<void> {
  const { watermarkFilter, useComplexFilter } = options;
  if (!watermarkFilter) throw new Error('No watermark filter provided');
  await produceFrom(options, (input, output) => [
    ...['-i', input.path],
    ...(useComplexFilter
      ? ['-filter_complex', withPictureOpenings(watermarkFilter, [input], oneVideo)]
      : ['-vf', [...pictureOpening(input, oneVideo), watermarkFilter].join(',')]),
    ...[...encoderArguments(options.videoEncoder), '-c:a', 'aac', '-y', output],
  ]);
}

export interface ImageWatermarkOptions extends WatermarkOptions {
  imagePath: string;
  /** A GIF, which is to play over and over. */
  isAnimated?: boolean;
}

/**
 * A single picture lasts as long as the video, since an overlay repeats its last frame, unless it is
 * told to end with the shorter one. An endless animation must be told so.
 */
export async function addImageWatermark(options: ImageWatermarkOptions): Promise<void> {
  const { imagePath, watermarkFilter, videoEncoder, isAnimated } = options;
  if (!watermarkFilter) throw new Error('No watermark filter provided');
  const graph = watermarkFilter.replace(/:shortest=1\b/g, '') + (isAnimated ? ':shortest=1' : '');
  await produceFrom(options, (input, output) => [
    ...['-i', input.path, ...(isAnimated ? ['-stream_loop', '-1'] : []), '-i', imagePath],
    ...['-filter_complex', withPictureOpenings(graph, [input], oneVideo)],
    ...[...encoderArguments(videoEncoder), '-c:a', 'aac', '-y', output],
  ]);
}
