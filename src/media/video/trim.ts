import { decimal, floorToEven } from '../decimal';
import { aac, encoderArguments } from '../encoders';
import type { MediaInput } from '../input/describeInput';
import { colorTags } from '../input/openings';
import { type FileOptions, produceFrom } from '../input/produceFrom';

interface Encoding extends FileOptions {
  videoEncoder?: string;
  /** Kilobits per second. */
  audioBitrate?: number;
}

interface Size {
  width: number;
  height: number;
}

export interface CropAndTrimOptions extends Encoding {
  /** Fractions of the picture. */
  cropArea: Size & { x: number; y: number };
  /** The picture's `stored` size. */
  videoSize: Size;
  /** Milliseconds. */
  trimStartTime: number;
  trimEndTime: number;
}

function cropFilter({ cropArea: area, videoSize: size }: CropAndTrimOptions): string {
  const left = Math.round(area.x * size.width);
  const top = Math.round(area.y * size.height);
  const width = floorToEven(Math.round(area.width * size.width));
  const height = floorToEven(Math.round(area.height * size.height));
  return `crop=${width}:${height}:${left}:${top}`;
}

function cropAndTrimArguments(
  options: CropAndTrimOptions,
  input: MediaInput,
  output: string,
): string[] {
  const { trimStartTime, trimEndTime, audioBitrate = 128 } = options;
  const { videoEncoder = '-c:v h264_mediacodec -b:v 5M' } = options;
  const length = trimEndTime - trimStartTime;
  return [
    ...(trimStartTime > 0 ? ['-ss', decimal(trimStartTime / 1000)] : []),
    ...['-i', input.path],
    ...(length > 0 ? ['-t', decimal(length / 1000)] : []),
    ...['-vf', [...colorTags(input), cropFilter(options)].join(',')],
    ...[...encoderArguments(videoEncoder), ...aac(audioBitrate)],
    ...['-pix_fmt', 'yuv420p', '-y', output],
  ];
}

export const cropAndTrimVideo = (options: CropAndTrimOptions): Promise<void> =>
  produceFrom(options, (input, output) => cropAndTrimArguments(options, input, output), {
    seeks: options.trimStartTime > 0,
  });

export interface TrimOptions extends Encoding {
  /** Seconds. */
  startTime: number;
  duration: number;
}

export const trimVideo = (options: TrimOptions): Promise<void> => {
  const { startTime, duration, videoEncoder, audioBitrate = 128 } = options;
  return produceFrom(
    options,
    ({ path }, output) => [
      ...['-ss', decimal(startTime), '-i', path, '-t', decimal(duration)],
      ...[...encoderArguments(videoEncoder), ...aac(audioBitrate)],
      ...['-pix_fmt', 'yuv420p', '-y', output],
    ],
    { seeks: startTime > 0 },
  );
};
