import { USABLE_SOUND } from '@/platform/mediaStreams';
import { aac, encoderArguments, getVideoEncoderWithBitrate } from '../encoders';
import { produce } from '../execute';
import type { FileOptions } from '../input/produceFrom';

export interface CompressOptions extends FileOptions {
  /** Kilobits per second, as is the sound's. */
  videoBitrate: number;
  audioBitrate?: number;
  /** The picture is never made wider than it is. */
  width?: number;
  videoEncoder?: string;
}

function compressArguments(options: CompressOptions, output: string): string[] {
  const { inputPath, videoBitrate, audioBitrate = 128, width } = options;
  const { videoEncoder = getVideoEncoderWithBitrate(`${videoBitrate}k`) } = options;
  return [
    ...['-i', inputPath],
    ...(width ? ['-vf', `scale='min(${width},iw)':-2`] : []),
    ...encoderArguments(videoEncoder),
    ...['-maxrate', `${Math.floor(videoBitrate * 1.2)}k`, '-bufsize', `${videoBitrate * 2}k`],
    ...aac(audioBitrate),
    // "V" leaves out a cover picture in the file, which the encoder would take for a second video.
    ...['-map', '0:V', ...USABLE_SOUND, '-map_metadata', '-1', '-movflags', '+faststart'],
    ...['-pix_fmt', 'yuv420p', '-y', output],
  ];
}

export const compressVideo = (options: CompressOptions): Promise<void> =>
  produce(options.outputPath, (output) => compressArguments(options, output), options);
