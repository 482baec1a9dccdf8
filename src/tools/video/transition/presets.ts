/*
 * Defines the transitions on offer and the categories they are grouped in. The selector shows the
 * categories as chips, filters the presets by the chosen key and hands the `type` of a pressed
 * tile to the tool, from where it goes into the export and preview jobs. The tests run the whole
 * list through FFmpeg, so a new entry is checked there too.
 */
import type { ImageSourcePropType } from 'react-native';
import {
  IMG_EFFECT_BLACK,
  IMG_EFFECT_CIRCLE_CLOSE,
  IMG_EFFECT_CIRCLE_CROP,
  IMG_EFFECT_CIRCLE_OPEN,
  IMG_EFFECT_DISSOLVE,
  IMG_EFFECT_ENLARGE,
  IMG_EFFECT_FADE,
  IMG_EFFECT_HORZ_OPEN,
  IMG_EFFECT_NONE,
  IMG_EFFECT_PIXELIZE,
  IMG_EFFECT_RADIAL,
  IMG_EFFECT_SLIDE_DOWN,
  IMG_EFFECT_SLIDE_LEFT,
  IMG_EFFECT_SLIDE_RIGHT,
  IMG_EFFECT_SLIDE_UP,
  IMG_EFFECT_SMOOTH_LEFT,
  IMG_EFFECT_SMOOTH_RIGHT,
  IMG_EFFECT_VERT_OPEN,
  IMG_EFFECT_WHITE,
  IMG_EFFECT_WIPE_DOWN,
  IMG_EFFECT_WIPE_LEFT,
  IMG_EFFECT_WIPE_RIGHT,
  IMG_EFFECT_WIPE_UP,
} from '@/theme/pictures';

/**
 * Chips appear in this order. `as const` keeps the keys as literals, from which the category type
 * below is derived; without it they would widen to `string`.
 */
export const TRANSITION_CATEGORIES = [
  { key: 'basic', name: '基础' },
  { key: 'slide', name: '滑动' },
  { key: 'shape', name: '形状' },
  { key: 'special', name: '特效' },
] as const;

/**
 * Union of the entries above, so its `key` is 'basic', 'slide', 'shape' or 'special', and a new
 * category extends it without further edits.
 */
export type TransitionCategory = (typeof TRANSITION_CATEGORIES)[number];

/**
 * The compiler accepts any text as `type`, so a misspelt transition shows up only when FFmpeg
 * runs.
 */
interface TransitionPreset {
  /** Name of an xfade transition of FFmpeg, or "none" for a cut. */
  type: string;
  /**
   * Label under the tile; it has no influence on rendering.
   */
  name: string;
  /**
   * Decides under which chip the preset appears. A key that is not in the list above does not
   * compile.
   */
  category: TransitionCategory['key'];
  iconSource: ImageSourcePropType;
}

/**
 * Filtering keeps this order, so it is also the order of the tiles. Each `type` must be unique,
 * since the selected tile is found by it and duplicates would be highlighted together. Adding or
 * removing an entry also changes the clip and overlap counts written out in the FFmpeg test.
 */
export const TRANSITION_PRESETS: readonly TransitionPreset[] = [
  { type: 'none', name: '无转场', category: 'basic', iconSource: IMG_EFFECT_NONE },
  { type: 'fade', name: '淡入淡出', category: 'basic', iconSource: IMG_EFFECT_FADE },
  { type: 'fadeblack', name: '黑场过渡', category: 'basic', iconSource: IMG_EFFECT_BLACK },
  { type: 'fadewhite', name: '白场过渡', category: 'basic', iconSource: IMG_EFFECT_WHITE },
  { type: 'dissolve', name: '溶解', category: 'basic', iconSource: IMG_EFFECT_DISSOLVE },
  { type: 'slideleft', name: '向左滑动', category: 'slide', iconSource: IMG_EFFECT_SLIDE_LEFT },
  { type: 'slideright', name: '向右滑动', category: 'slide', iconSource: IMG_EFFECT_SLIDE_RIGHT },
  { type: 'slideup', name: '向上滑动', category: 'slide', iconSource: IMG_EFFECT_SLIDE_UP },
  { type: 'slidedown', name: '向下滑动', category: 'slide', iconSource: IMG_EFFECT_SLIDE_DOWN },
  { type: 'smoothleft', name: '平滑左移', category: 'slide', iconSource: IMG_EFFECT_SMOOTH_LEFT },
  { type: 'smoothright', name: '平滑右移', category: 'slide', iconSource: IMG_EFFECT_SMOOTH_RIGHT },
  { type: 'wipeleft', name: '左擦除', category: 'shape', iconSource: IMG_EFFECT_WIPE_LEFT },
  { type: 'wiperight', name: '右擦除', category: 'shape', iconSource: IMG_EFFECT_WIPE_RIGHT },
  { type: 'wipeup', name: '上擦除', category: 'shape', iconSource: IMG_EFFECT_WIPE_UP },
  { type: 'wipedown', name: '下擦除', category: 'shape', iconSource: IMG_EFFECT_WIPE_DOWN },
  { type: 'circlecrop', name: '圆形裁剪', category: 'shape', iconSource: IMG_EFFECT_CIRCLE_CROP },
  { type: 'circleopen', name: '圆形展开', category: 'shape', iconSource: IMG_EFFECT_CIRCLE_OPEN },
  { type: 'circleclose', name: '圆形收缩', category: 'shape', iconSource: IMG_EFFECT_CIRCLE_CLOSE },
  { type: 'radial', name: '径向展开', category: 'shape', iconSource: IMG_EFFECT_RADIAL },
  { type: 'zoomin', name: '放大', category: 'special', iconSource: IMG_EFFECT_ENLARGE },
  { type: 'squeezeh', name: '水平挤压', category: 'special', iconSource: IMG_EFFECT_HORZ_OPEN },
  { type: 'squeezev', name: '垂直挤压', category: 'special', iconSource: IMG_EFFECT_VERT_OPEN },
  { type: 'pixelize', name: '像素化', category: 'special', iconSource: IMG_EFFECT_PIXELIZE },
];
