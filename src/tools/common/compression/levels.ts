/** Compression levels for both videos and pictures. Each tool defines their effect. */
export const COMPRESSION_LEVELS = [
  {
    label: '极小',
    description: '文件最小，适合分享',
    color: '#FF6B6B',
    use: '适合微信、短信分享，画质有损',
  },
  {
    label: '较小',
    description: '文件较小，画质一般',
    color: '#FFA94D',
    use: '适合社交媒体发布，画质一般',
  },
  {
    label: '适中',
    description: '文件适中，画质清晰',
    color: '#51CF66',
    use: '推荐选择，画质与体积平衡',
  },
  {
    label: '较大',
    description: '文件较大，画质较好',
    color: '#339AF0',
    use: '高清画质，适合本地保存',
  },
  {
    label: '原画',
    description: '接近原画，画质最佳',
    color: '#845EF7',
    use: '接近原始画质，文件较大',
  },
] as const;

/**
 * An index, so 2 means the third level, "适中". Inserting a level before it shifts the default.
 * `CompressionSelector` also falls back to it when its value is outside the list.
 */
export const DEFAULT_LEVEL = 2;
