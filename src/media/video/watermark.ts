import { encoderArguments } from '../encoders';
import { produce } from '../execute';

interface WatermarkOptions {
  inputPath: string;
  outputPath: string;
  /** From one of the builders of watermark filters. */
  watermarkFilter: string;
  videoEncoder?: string;
  onProgress?(milliseconds: number): void;
}

export interface TextWatermarkOptions extends WatermarkOptions {
  /** The filter is a graph. */
  useComplexFilter?: boolean;
}

export async function addTextWatermark(options: TextWatermarkOptions): Promise<void> {
  const { inputPath, watermarkFilter, useComplexFilter } = options;
  if (!watermarkFilter) throw new Error('No watermark filter provided');
  await produce(
    options.outputPath,
    (output) => [
      ...['-i', inputPath, useComplexFilter ? '-filter_complex' : '-vf', watermarkFilter],
      ...[...encoderArguments(options.videoEncoder), '-c:a', 'aac', '-y', output],
    ],
    options,
  );
}

export interface ImageWatermarkOptions extends WatermarkOptions {
  imagePath: string;
}

/**
 * A single picture lasts as long as the video, since an overlay repeats its last frame, unless it is
 * told to end with the shorter one.
 */
export async function addImageWatermark(options: ImageWatermarkOptions): Promise<void> {
  const { inputPath, imagePath, watermarkFilter, videoEncoder } = options;
  if (!watermarkFilter) throw new Error('No watermark filter provided');
  const graph = watermarkFilter.replace(/:shortest=1\b/g, '');
  await produce(
    options.outputPath,
    (output) => [
      ...['-i', inputPath, '-i', imagePath, '-filter_complex', graph],
      ...[...encoderArguments(videoEncoder), '-c:a', 'aac', '-y', output],
    ],
    options,
  );
}
