/*
 * Lists the output formats for converting pictures, each with its card texts and the figures for a
 * rough size estimate. `estimateBytes` combines one entry with a pixel count and encodes nothing,
 * so its result is an approximation.
 */
import type { PictureExtension } from '@/media';

export interface ImageFormatConfig {
  label: string;
  extension: PictureExtension;
  description: string;
  /** Texts for the card. */
  compression: string;
  colorMode: string;
  /** For estimating the size. `maxPixels` is the format's maximum number of pixels. */
  bytesPerPixel: number;
  /**
   * Left out for formats without a limit here, in which case `estimateBytes` counts every pixel.
   */
  maxPixels?: number;
}

export const IMAGE_FORMATS: readonly ImageFormatConfig[] = [
  {
    label: 'JPG',
    extension: '.jpg',
    description: '最通用，兼容性好',
    compression: '高质量 (qscale:v 2)',
    colorMode: 'RGB 24位',
    bytesPerPixel: 3 * 0.08,
  },
  {
    label: 'PNG',
    extension: '.png',
    description: '无损压缩',
    compression: '无损压缩 (level 6)',
    colorMode: 'RGBA 32位',
    bytesPerPixel: 3 * 0.4,
  },
  {
    label: 'WEBP',
    extension: '.webp',
    description: '体积小，质量高',
    compression: '高质量 (quality 90)',
    colorMode: 'RGBA 32位',
    bytesPerPixel: 3 * 0.06,
  },
  {
    label: 'BMP',
    extension: '.bmp',
    description: '无压缩位图',
    compression: '无压缩',
    colorMode: 'RGB 24位',
    bytesPerPixel: 3,
  },
  {
    label: 'GIF',
    extension: '.gif',
    description: '支持动画和透明',
    compression: '256色索引',
    colorMode: '索引 8位',
    bytesPerPixel: 0.35,
  },
  {
    label: 'TIFF',
    extension: '.tiff',
    description: '专业印刷格式',
    compression: 'LZW 无损压缩',
    colorMode: 'RGB 24位',
    bytesPerPixel: 3 * 0.6,
  },
  {
    label: 'ICO',
    extension: '.ico',
    description: '图标格式',
    compression: '图标格式',
    colorMode: 'RGBA 32位',
    bytesPerPixel: 4 * 0.5,
    maxPixels: 256 * 256,
  },
];

/**
 * A picture of 1000 × 1000 pixels gives 1,000,000 × 0.24 = 240,000 bytes as JPG. As ICO it is
 * first cut to 256 × 256 = 65,536 pixels, which at 2 bytes each gives 131,072.
 */
export const estimateBytes = (
  { bytesPerPixel, maxPixels = Infinity }: ImageFormatConfig,
  pixels: number,
): number => Math.round(Math.min(pixels, maxPixels) * bytesPerPixel);
