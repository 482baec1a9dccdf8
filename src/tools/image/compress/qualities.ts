import { hasSize, type Size } from '@/tools/common/geometry';

export interface CompressionQuality {
  /** In percent. */
  quality: number;
  /** Maximum of the longer side in pixels. Without it, the size doesn't change. */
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

/** A longer picture is no photo but a long screenshot, and nobody could read it at a photo's size. */
const LONGEST_PHOTO = 3;
const LONGEST_JPEG = 65_500;

/** Returns 1 if the picture isn't reduced. The limit is that of a long picture's shorter side. */
export function scaleOf({ maxSide = Infinity }: CompressionQuality, { width, height }: Size) {
  const [short, long] = [Math.min(width, height), Math.max(width, height)];
  const isPhoto = long <= LONGEST_PHOTO * short;
  return Math.min(1, maxSide / (isPhoto ? long : short), LONGEST_JPEG / long);
}

/** Returns the estimated size in bytes. `bytes` is the original size. */
export const calculateEstimatedSize = (
  bytes: number,
  level: CompressionQuality,
  size: Size,
): number =>
  hasSize(size) ? Math.floor(bytes * scaleOf(level, size) ** 2 * (level.quality / 100) ** 1.5) : 0;
