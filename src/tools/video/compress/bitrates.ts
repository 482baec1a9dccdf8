import { clamp } from '@/services/clamp';
import type { CompressionQuality } from './qualities';

/** A thousand bits. */
const BYTES_PER_KILOBIT = 125;
/** Less than this no picture can bear. */
const LOWEST_VIDEO_BITRATE = 250;

/** Kilobits per second; 0 when the size or the length is unknown. */
export const calculateOriginalBitrate = (bytes: number, seconds: number): number =>
  bytes > 0 && seconds > 0 ? Math.floor(bytes / BYTES_PER_KILOBIT / seconds) : 0;

export const calculateEstimatedSize = (
  seconds: number,
  videoBitrate: number,
  audioBitrate: number,
): number =>
  seconds > 0 ? Math.floor((videoBitrate + audioBitrate) * BYTES_PER_KILOBIT * seconds) : 0;

/** Bytes that the user is told to expect. */
export function estimateSize(
  quality: CompressionQuality | undefined,
  originalSize: number,
  seconds: number,
): number {
  const original = calculateOriginalBitrate(originalSize, seconds);
  if (!quality || originalSize <= 0 || seconds <= 0) return 0;
  const { videoBitrate, audioBitrate } = quality;
  if (original <= videoBitrate + audioBitrate) return Math.floor(originalSize * 0.95);
  return Math.min(calculateEstimatedSize(seconds, videoBitrate, audioBitrate), originalSize);
}

/** The level's own rate, but with the sound no more than 70 % of what the video has now. */
export function chooseVideoBitrate(quality: CompressionQuality, originalBitrate: number): number {
  if (!originalBitrate) return quality.videoBitrate;
  const room = Math.floor(originalBitrate * 0.7 - quality.audioBitrate);
  return clamp(room, LOWEST_VIDEO_BITRATE, quality.videoBitrate);
}
