/*
 * Holds the table of manual adjustments and their neutral starting values. An item's `key` links
 * its tile and slider to one field of ColorAdjustments: FilterSettings starts with the first item
 * selected, stores slider values under the selected item's key, and goes back to the defaults on
 * reset. A new adjustment therefore needs both an item and a default.
 */
import type { ImageSourcePropType } from 'react-native';
import type { ColorAdjustments } from '@/media';
import {
  IMG_VIDEO_FILTER_BRIGHTNESS,
  IMG_VIDEO_FILTER_CONTRAST,
  IMG_VIDEO_FILTER_EXPOSURE,
  IMG_VIDEO_FILTER_FADE,
  IMG_VIDEO_FILTER_GLOW,
  IMG_VIDEO_FILTER_GRAIN,
  IMG_VIDEO_FILTER_HIGHLIGHTS,
  IMG_VIDEO_FILTER_SATURATION,
  IMG_VIDEO_FILTER_SHADOWS,
  IMG_VIDEO_FILTER_SHARPEN,
  IMG_VIDEO_FILTER_TEMPERATURE,
  IMG_VIDEO_FILTER_TINT,
  IMG_VIDEO_FILTER_VIGNETTE,
} from '@/theme/pictures';

/**
 * One row of the table: what the tile shows, and which value the slider changes within which
 * limits.
 */
export interface AdjustmentItem {
  /**
   * Used as a computed property name in `FilterSettings.adjust`: with vignette selected,
   * `adjust(40)` yields a copy of the values with `vignette: 40`. The `keyof` type makes a
   * misspelt key a compile error.
   */
  key: keyof ColorAdjustments;
  name: string;
  /**
   * Lower end of the slider. It must not be above 0, since reset sets 0. The limits act only
   * through the slider; `FilterSettings.adjust` stores a number as it gets it, without clamping.
   */
  min: number;
  max: number;
  icon: ImageSourcePropType;
}

/**
 * The tuple type promises at least one item, so `ADJUSTMENT_ITEMS[0]` has a defined type when
 * FilterSettings takes it as the first selection. Moving another item to the front changes that
 * selection, and the tiles are given in this order too. The first nine items work in two
 * directions around 0, the last four only upwards from 0.
 */
export const ADJUSTMENT_ITEMS: readonly [AdjustmentItem, ...AdjustmentItem[]] = [
  { key: 'brightness', name: '亮度', min: -100, max: 100, icon: IMG_VIDEO_FILTER_BRIGHTNESS },
  { key: 'contrast', name: '对比度', min: -100, max: 100, icon: IMG_VIDEO_FILTER_CONTRAST },
  { key: 'saturation', name: '饱和度', min: -100, max: 100, icon: IMG_VIDEO_FILTER_SATURATION },
  { key: 'exposure', name: '曝光', min: -100, max: 100, icon: IMG_VIDEO_FILTER_EXPOSURE },
  { key: 'temperature', name: '色温', min: -100, max: 100, icon: IMG_VIDEO_FILTER_TEMPERATURE },
  { key: 'highlights', name: '高光', min: -100, max: 100, icon: IMG_VIDEO_FILTER_HIGHLIGHTS },
  { key: 'shadows', name: '阴影', min: -100, max: 100, icon: IMG_VIDEO_FILTER_SHADOWS },
  { key: 'sharpen', name: '锐化', min: -100, max: 100, icon: IMG_VIDEO_FILTER_SHARPEN },
  { key: 'tint', name: '色调', min: -100, max: 100, icon: IMG_VIDEO_FILTER_TINT },
  { key: 'vignette', name: '暗角', min: 0, max: 100, icon: IMG_VIDEO_FILTER_VIGNETTE },
  { key: 'grain', name: '颗粒', min: 0, max: 100, icon: IMG_VIDEO_FILTER_GRAIN },
  { key: 'glow', name: '光感', min: 0, max: 100, icon: IMG_VIDEO_FILTER_GLOW },
  { key: 'fade', name: '褪色', min: 0, max: 100, icon: IMG_VIDEO_FILTER_FADE },
];

/**
 * One object shared by all FilterSettings instances as start and reset value, hence read-only.
 * `adjust` spreads the old values into a new object instead of writing to them, so a change in one
 * tool does not reach another.
 */
export const DEFAULT_ADJUSTMENTS: Readonly<ColorAdjustments> = {
  brightness: 0,
  contrast: 0,
  saturation: 0,
  exposure: 0,
  temperature: 0,
  highlights: 0,
  shadows: 0,
  sharpen: 0,
  tint: 0,
  vignette: 0,
  grain: 0,
  glow: 0,
  fade: 0,
};
