import { hasSize, type Size } from '@/tools/common/geometry';

export interface CompressionQuality {
  /** Percent. */
  quality: number;
  /** Pixels that the picture is at most wide and high; without it the size stays. */
  maxSide?: number;
}

/** One for each of the `COMPRESSION_LEVELS`. */
export const COMPRESSION_QUALITIES: readonly CompressionQuality[] = [
  { quality: 30, maxSide: 1080 },
  { quality: 50, maxSide: 1920 },
  { quality: 70, maxSide: 2560 },
  { quality: 85, maxSide: 3840 },
  { quality: 95 },
];

/** 1 for a picture that fits as it is. */
export const scaleOf = (
  { maxSide = Infinity }: CompressionQuality,
  { width, height }: Size,
): number => Math.min(1, maxSide / width, maxSide / height);

/** Bytes that the user is told to expect of a file of so many. */
export const calculateEstimatedSize = (
  bytes: number,
  level: CompressionQuality,
  size: Size,
): number =>
  hasSize(size) ? Math.floor(bytes * scaleOf(level, size) ** 2 * (level.quality / 100) ** 1.5) : 0;
