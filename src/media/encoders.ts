import { clamp } from '@/services/clamp';

const rates = ['8M', '6M', '4M', '3M', '2M', '1.5M', '1M', '800k', '600k', '500k'];

/**
 * Encoder options for a quality from 1 (best) to 10 (smallest). The phone's encoder only knows bit
 * rates.
 */
export function getVideoEncoderWithQuality(quality = 5): string {
  const step = clamp(quality, 1, 10);
  return getVideoEncoderWithBitrate(rates[step - 1] ?? '2M');
}

export const getVideoEncoderWithBitrate = (bitrate: string): string =>
  `-c:v h264_mediacodec -b:v ${bitrate}`;

/** Splits a string of encoder options into arguments. */
export const encoderArguments = (videoEncoder = getVideoEncoderWithQuality()): string[] =>
  videoEncoder.split(' ').filter(Boolean);

/**
 * By default, FFmpeg copies the first chapters that it finds, with their old times. Players take the
 * last one's end for that of the video.
 */
export const NO_CHAPTERS = ['-map_chapters', '-1'];

/** Encoding options for a video that is joined from several. */
export function joinedEncoding(videoBitrate: string, audioBitrate: number): string[] {
  const [, rate = '4', unit = 'M'] = /^([\d.]+)(\w*)$/.exec(videoBitrate) ?? [];
  return [
    ...encoderArguments(getVideoEncoderWithBitrate(videoBitrate)),
    ...['-maxrate', `${Number(rate) * 1.25}${unit}`, '-bufsize', '8M'],
    ...aac(audioBitrate),
    ...NO_CHAPTERS,
  ];
}

/** AAC encoder options; the bit rate is in kbit/s. */
export const aac = (bitrate: number): string[] => ['-c:a', 'aac', '-b:a', `${bitrate}k`];
