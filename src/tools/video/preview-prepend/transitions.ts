import {
  IMG_EFFECT_BLACK,
  IMG_EFFECT_CIRCLE_CROP,
  IMG_EFFECT_CIRCLE_OPEN,
  IMG_EFFECT_DISSOLVE,
  IMG_EFFECT_FADE,
  IMG_EFFECT_NONE,
  IMG_EFFECT_PIXELIZE,
  IMG_EFFECT_SLIDE_LEFT,
  IMG_EFFECT_SLIDE_RIGHT,
  IMG_EFFECT_WHITE,
  IMG_EFFECT_WIPE_LEFT,
  IMG_EFFECT_WIPE_RIGHT,
  IMG_EFFECT_ZOOM,
} from '@/theme/pictures';

/** `type` is the name of an xfade transition of FFmpeg, or "none" for a cut. */
export const PREPEND_TRANSITIONS = [
  { type: 'none', name: '无', icon: IMG_EFFECT_NONE },
  { type: 'fade', name: '淡入淡出', icon: IMG_EFFECT_FADE },
  { type: 'fadeblack', name: '黑场', icon: IMG_EFFECT_BLACK },
  { type: 'fadewhite', name: '白场', icon: IMG_EFFECT_WHITE },
  { type: 'dissolve', name: '溶解', icon: IMG_EFFECT_DISSOLVE },
  { type: 'wipeleft', name: '左擦除', icon: IMG_EFFECT_WIPE_LEFT },
  { type: 'wiperight', name: '右擦除', icon: IMG_EFFECT_WIPE_RIGHT },
  { type: 'slideleft', name: '左滑动', icon: IMG_EFFECT_SLIDE_LEFT },
  { type: 'slideright', name: '右滑动', icon: IMG_EFFECT_SLIDE_RIGHT },
  { type: 'circlecrop', name: '圆裁', icon: IMG_EFFECT_CIRCLE_CROP },
  { type: 'circleopen', name: '圆展', icon: IMG_EFFECT_CIRCLE_OPEN },
  { type: 'zoomin', name: '放大', icon: IMG_EFFECT_ZOOM },
  { type: 'pixelize', name: '像素', icon: IMG_EFFECT_PIXELIZE },
];
