import { hasSize, type Size } from '@/tools/common/geometry';

export interface CompressionQuality {
  /** In percent. */
  quality: number;
  /** Maximum width and height in pixels. Without it, the size doesn't change. */
  maxSide?: number;
}

/** In the order of `COMPRESSION_LEVELS`. */
export const COMPRESSION_QUALITIES: readonly CompressionQuality[] = [
  { quality: 30, maxSide: 1080 },
  { quality: 50, maxSide: 1920 },
  { quality: 70, maxSide: 2560 },
  { quality: 85, maxSide: 3840 },
  { quality: 95 },
];

/** Returns 1 if the picture isn't reduced. */
export const scaleOf = (
  { maxSide = Infinity }: CompressionQuality,
  { width, height }: Size,
): number => Math.min(1, maxSide / width, maxSide / height);

/** Returns the estimated size in bytes. `bytes` is the original size. */
export const calculateEstimatedSize = (
  bytes: number,
  level: CompressionQuality,
  size: Size,
): number =>
  hasSize(size) ? Math.floor(bytes * scaleOf(level, size) ** 2 * (level.quality / 100) ** 1.5) : 0;
