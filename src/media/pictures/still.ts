import { ON_WHITE } from '@/platform/mediaStreams';
import type { MediaInput } from '../input/describeInput';

export interface StillOptions {
  filters?: string[];
  /** Options of the output; a JPEG has the best quality without them. */
  encoding?: string[];
  /** For an output that can hold all frames of an animation. */
  keepsFrames?: boolean;
}

/** Else FFmpeg fills with green what is missing of a JPEG that was cut off, and calls that a success. */
export const openStill = ({ path, picture }: MediaInput): string[] => [
  ...(picture?.codec === 'mjpeg' ? ['-err_detect', 'explode'] : []),
  ...['-i', path],
];

/**
 * The command that makes one picture of another. FFmpeg turns a photo upright before the first
 * filter, so they work on the picture as it is shown.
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
  // The usual encoder writes a picture with clear borders as an animation, which FFmpeg itself cannot read.
  const oneFrame = [...(output.endsWith('.webp') ? ['-c:v', 'libwebp'] : []), '-frames:v', '1'];
  return [
    ...[...openStill(input), ...(chain.length ? ['-vf', chain.join(',')] : []), ...encoding],
    ...[...(keepsFrames ? [] : oneFrame), '-y', output],
  ];
}
