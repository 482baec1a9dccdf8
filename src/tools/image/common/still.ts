import { type ExecuteOptions, type MediaInput, ON_WHITE, produce } from '@/media';
import type { ExportFiles } from '@/tools/common/export/exportJob';

export interface StillOptions {
  filters?: string[];
  /** Options of the output; a JPEG has the best quality without them. */
  encoding?: string[];
  /** For an output that can hold all frames of an animation. */
  keepsFrames?: boolean;
}

/**
 * The command that makes one picture of another. FFmpeg turns a photo upright before the first
 * filter, so they work on the picture as it is shown.
 */
export function stillArguments(input: MediaInput, output: string, options: StillOptions = {}) {
  const isJpeg = /\.jpe?g$/.test(output);
  const { filters = [], encoding = isJpeg ? ['-q:v', '2'] : [], keepsFrames } = options;
  const losesAlpha = input.picture?.hasAlpha && (isJpeg || output.endsWith('.bmp'));
  const chain = [...(losesAlpha ? [ON_WHITE] : []), ...filters];
  // The usual encoder writes a picture with clear borders as an animation, which FFmpeg itself cannot read.
  const oneFrame = [...(output.endsWith('.webp') ? ['-c:v', 'libwebp'] : []), '-frames:v', '1'];
  return [
    ...['-i', input.path, ...(chain.length ? ['-vf', chain.join(',')] : []), ...encoding],
    ...[...(keepsFrames ? [] : oneFrame), '-y', output],
  ];
}

/** Makes a job's file of its one picture. A picture takes no time, so the job tells its progress itself. */
export const produceStill = (
  { input, outputPath, signal }: ExportFiles,
  options: StillOptions,
  onProgress?: ExecuteOptions['onProgress'],
): Promise<void> =>
  produce(outputPath, (output) => stillArguments(input, output, options), { signal, onProgress });
