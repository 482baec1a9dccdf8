import { ON_WHITE } from '@/platform/mediaStreams';
import type { MediaInput } from '../input/describeInput';

export interface StillOptions {
  filters?: string[];
  /** Output options; by default, a JPEG gets the best quality. */
  encoding?: string[];
  /** For formats that can hold all frames of an animation. */
  keepsFrames?: boolean;
}

/**
 * Makes a truncated JPEG fail; by default, FFmpeg fills the missing part with green and reports
 * success.
 */
export const openStill = ({ path, picture }: MediaInput): string[] => [
  ...(picture?.codec === 'mjpeg' ? ['-err_detect', 'explode'] : []),
  ...['-i', path],
];

/**
 * Arguments for converting one picture to another. FFmpeg rotates photos upright before the first
 * filter, so filters see the picture as displayed.
 */
export function stillArguments(input: MediaInput, output: string, options: StillOptions = {}) {
  const isJpeg = /\.jpe?g$/.test(output);
  const { filters = [], encoding = isJpeg ? ['-q:v', '2'] : [], keepsFrames } = options;
  const { picture, profile } = input;
  const keepsProfile = profile?.fitsRgb && (isJpeg || output.endsWith('.png'));
  const losesAlpha = picture?.hasAlpha && (isJpeg || output.endsWith('.bmp'));
  const chain = [
    ...((!keepsProfile && profile?.toSrgb) || []),
    ...(losesAlpha ? [ON_WHITE] : []),
    ...filters,
  ];
  // FFmpeg's default WebP encoder writes pictures with transparent borders as an animation, which
  // FFmpeg cannot read.
  const oneFrame = [...(output.endsWith('.webp') ? ['-c:v', 'libwebp'] : []), '-frames:v', '1'];
  return [
    ...[...openStill(input), ...(chain.length ? ['-vf', chain.join(',')] : []), ...encoding],
    ...[...(keepsFrames ? [] : oneFrame), '-y', output],
  ];
}
