/*
 * Lists the shapes offered for a crop box, from a free one, written as 0 by 0, to fixed
 * proportions such as 9 by 16.
 */
import type { CropRatio } from '@/tools/common/crop/cropArea';

export const CROP_RATIOS: CropRatio[] = [
  { id: 'free', label: '自由', icon: 'free', width: 0, height: 0 },
  { id: '1:1', label: '1:1', icon: 'square', width: 1, height: 1 },
  { id: '9:16', label: '9:16', icon: 'portrait', width: 9, height: 16 },
  { id: '16:9', label: '16:9', icon: 'landscape', width: 16, height: 9 },
  { id: '3:4', label: '3:4', icon: 'custom', width: 3, height: 4 },
];
