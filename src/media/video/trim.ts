import { decimal, floorToEven } from '../decimal';
import { aac, encoderArguments } from '../encoders';
import { produce } from '../execute';

interface Encoding {
  inputPath: string;
  outputPath: string;
  videoEncoder?: string;
  /** Kilobits per second. */
  audioBitrate?: number;
  onProgress?(milliseconds: number): void;
}

interface Size {
  width: number;
  height: number;
}

export interface CropAndTrimOptions extends Encoding {
  /** Fractions of the picture. */
  cropArea: Size & { x: number; y: number };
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

export function cropAndTrimArguments(options: CropAndTrimOptions, output: string): string[] {
  const { inputPath, trimStartTime, trimEndTime, audioBitrate = 128 } = options;
  const { videoEncoder = '-c:v h264_mediacodec -b:v 5M' } = options;
  const length = trimEndTime - trimStartTime;
  return [
    ...(trimStartTime > 0 ? ['-ss', decimal(trimStartTime / 1000)] : []),
    ...['-i', inputPath],
    ...(length > 0 ? ['-t', decimal(length / 1000)] : []),
    ...['-vf', cropFilter(options)],
    ...[...encoderArguments(videoEncoder), ...aac(audioBitrate)],
    ...['-pix_fmt', 'yuv420p', '-y', output],
  ];
}

export const cropAndTrimVideo = (options: CropAndTrimOptions): Promise<void> =>
  produce(options.outputPath, (output) => cropAndTrimArguments(options, output), options);

export interface TrimOptions extends Encoding {
  /** Seconds. */
  startTime: number;
  duration: number;
}

export const trimVideo = (options: TrimOptions): Promise<void> => {
  const { inputPath, startTime, duration, videoEncoder, audioBitrate = 128 } = options;
  return produce(
    options.outputPath,
    (output) => [
      ...['-ss', decimal(startTime), '-i', inputPath, '-t', decimal(duration)],
      ...[...encoderArguments(videoEncoder), ...aac(audioBitrate)],
      ...['-pix_fmt', 'yuv420p', '-y', output],
    ],
    options,
  );
};
