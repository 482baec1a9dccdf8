import { JPEG_COLORS, ON_WHITE } from '@/platform/videoFilters';
import { type ExecuteOptions, execute } from '../execute';
import type { MediaInput } from '../input/describeInput';

export interface StillOptions {
  filters?: string[];
  /** Output options; by default, a JPEG gets the best quality. */
  encoding?: string[];
  /** For formats that can hold all frames of an animation. */
  keepsFrames?: boolean;
}

/**
 * Scales to fit into an area, whose sides may be expressions. FFmpeg's own option for this fails if
 * the shorter side of a very narrow picture rounds to 0 pixels.
 */
export const fitInto = (width: number | string, height: number | string): string =>
  `scale='clip(round(iw*${height}/ih),1,${width})':'clip(round(ih*${width}/iw),1,${height})'`;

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
  // AVIF and HEIC. FFmpeg would keep the frame's colour matrix and range, but JPEG and WebP have fixed
  // ones. Version 9 even remembers the matrix after a conversion to RGB.
  const isVideoFrame = /^(av1|hevc)$/.test(picture?.codec ?? '');
  const chain = [
    ...(isVideoFrame ? ['format=rgb24'] : []),
    ...((!keepsProfile && profile?.toSrgb) || []),
    ...(losesAlpha ? [ON_WHITE] : []),
    ...filters,
    ...(isVideoFrame && isJpeg ? [JPEG_COLORS] : []),
  ];
  // FFmpeg's default WebP encoder writes pictures with transparent borders as an animation, which
  // FFmpeg cannot read.
  const oneFrame = [...(output.endsWith('.webp') ? ['-c:v', 'libwebp'] : []), '-frames:v', '1'];
  return [
    ...[...openStill(input), ...(chain.length ? ['-vf', chain.join(',')] : []), ...encoding],
    ...[...(keepsFrames ? [] : oneFrame), '-y', output],
  ];
}

/** Rejects if a picture cannot be decoded, for example because half of it is missing. */
export const decodeStill = (input: MediaInput, options?: ExecuteOptions): Promise<unknown> =>
  execute([...openStill(input), '-frames:v', '1', '-f', 'null', '-'], options);
