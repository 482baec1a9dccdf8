export interface CompressionQuality {
  /** In kilobits per second. */
  videoBitrate: number;
  audioBitrate: number;
  /** Maximum width in pixels. Without it, the size doesn't change. */
  targetWidth?: number;
}

/** In the order of `COMPRESSION_LEVELS`. */
export const COMPRESSION_QUALITIES: CompressionQuality[] = [
  { videoBitrate: 500, audioBitrate: 64, targetWidth: 480 },
  { videoBitrate: 1000, audioBitrate: 96, targetWidth: 720 },
  { videoBitrate: 2000, audioBitrate: 128, targetWidth: 1080 },
  { videoBitrate: 4000, audioBitrate: 160 },
  { videoBitrate: 8000, audioBitrate: 192 },
];
