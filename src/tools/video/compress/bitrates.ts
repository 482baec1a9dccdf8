import { clamp } from '@/services/clamp';
import type { CompressionQuality } from './qualities';

/** 1000 bits. */
const BYTES_PER_KILOBIT = 125;
/** Minimum for an acceptable picture. */
const LOWEST_VIDEO_BITRATE = 250;

/** Returns kilobits per second, or 0 if the size or the duration is unknown. */
export const calculateOriginalBitrate = (bytes: number, seconds: number): number =>
  bytes > 0 && seconds > 0 ? Math.floor(bytes / BYTES_PER_KILOBIT / seconds) : 0;

export const calculateEstimatedSize = (
  seconds: number,
  videoBitrate: number,
  audioBitrate: number,
): number =>
  seconds > 0 ? Math.floor((videoBitrate + audioBitrate) * BYTES_PER_KILOBIT * seconds) : 0;

/** Returns the estimated size in bytes. */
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

/**
 * Returns the level's own bitrate, limited so that video and audio together stay below 70 % of the
 * original bitrate.
 */
export function chooseVideoBitrate(quality: CompressionQuality, originalBitrate: number): number {
  if (!originalBitrate) return quality.videoBitrate;
  const room = Math.floor(originalBitrate * 0.7 - quality.audioBitrate);
  return clamp(room, LOWEST_VIDEO_BITRATE, quality.videoBitrate);
}
