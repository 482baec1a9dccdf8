export interface SpliceFilterPreset {
  id: string;
  name: string;
  /** Undefined for the first preset, which changes nothing. */
  filter?: string;
}

const preset = (id: string, name: string, eq: string) => ({ id, name, filter: `eq=${eq}` });

/**
 * A short list of colour presets. Some of its ids also exist in the long list, but with other
 * filters.
 */
export const SPLICE_FILTER_PRESETS: readonly SpliceFilterPreset[] = [
  { id: 'none', name: '原图' },
  preset('portrait_soft', '柔肤', 'brightness=0.05:contrast=0.95:saturation=1.05'),
  preset('portrait_glow', '光泽', 'brightness=0.1:contrast=1.05:saturation=1.1'),
  preset('japan_fresh', '清新', 'brightness=0.08:contrast=0.95:saturation=0.9'),
  preset('japan_vintage', '复古', 'brightness=0.05:contrast=1.05:saturation=0.8'),
  preset('korea_cool', '冷淡', 'brightness=0.02:contrast=1.1:saturation=0.85'),
  preset('bw_classic', '黑白', 'saturation=0'),
  preset('warm', '暖色', 'brightness=0.06:contrast=1.02:saturation=1.08'),
  preset('cool', '冷色', 'brightness=-0.02:contrast=1.05:saturation=0.92'),
  preset('vivid', '鲜艳', 'saturation=1.3:contrast=1.1'),
];
