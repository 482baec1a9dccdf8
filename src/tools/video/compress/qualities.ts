export interface CompressionQuality {
  index: number;
  label: string;
  description: string;
  /** Kilobits per second. */
  videoBitrate: number;
  audioBitrate: number;
  /** Pixels that the picture is at most wide; without it the size stays. */
  targetWidth?: number;
}

export const COMPRESSION_QUALITIES: CompressionQuality[] = [
  {
    ...{ index: 0, label: '极小', description: '文件最小，适合分享' },
    ...{ videoBitrate: 500, audioBitrate: 64, targetWidth: 480 },
  },
  {
    ...{ index: 1, label: '较小', description: '文件较小，画质一般' },
    ...{ videoBitrate: 1000, audioBitrate: 96, targetWidth: 720 },
  },
  {
    ...{ index: 2, label: '适中', description: '文件适中，画质清晰' },
    ...{ videoBitrate: 2000, audioBitrate: 128, targetWidth: 1080 },
  },
  {
    ...{ index: 3, label: '较大', description: '文件较大，画质较好' },
    ...{ videoBitrate: 4000, audioBitrate: 160 },
  },
  {
    ...{ index: 4, label: '原画', description: '接近原画，画质最佳' },
    ...{ videoBitrate: 8000, audioBitrate: 192 },
  },
];

export const DEFAULT_QUALITY = 2;
