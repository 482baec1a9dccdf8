/*
 * Lists the aspect ratios, qualities and transitions that a video can have, with their defaults
 * and the limits of the sliders. The sheets render every list through the common `Choice` part,
 * while the slideshow reads the extra field of each kind to build its job. Selections are compared
 * by identity, so use the objects from these lists and not copies.
 */
import type { ImageSourcePropType } from 'react-native';
import {
  IMG_EFFECT_BLACK,
  IMG_EFFECT_CIRCLE_CLOSE,
  IMG_EFFECT_CIRCLE_OPEN,
  IMG_EFFECT_DISSOLVE,
  IMG_EFFECT_FADE,
  IMG_EFFECT_HORZ_OPEN,
  IMG_EFFECT_NONE,
  IMG_EFFECT_PIXELIZE,
  IMG_EFFECT_RADIAL,
  IMG_EFFECT_SLIDE_DOWN,
  IMG_EFFECT_SLIDE_LEFT,
  IMG_EFFECT_SLIDE_RIGHT,
  IMG_EFFECT_SLIDE_UP,
  IMG_EFFECT_VERT_OPEN,
  IMG_EFFECT_WHITE,
  IMG_EFFECT_WIPE_LEFT,
  IMG_EFFECT_WIPE_RIGHT,
  IMG_RATIO_1_1,
  IMG_RATIO_3_4,
  IMG_RATIO_4_3,
  IMG_RATIO_9_16,
  IMG_RATIO_16_9,
  IMG_RATIO_AUTO,
} from '@/theme/pictures';

/** An option in a sheet. */
export interface Choice {
  label: string;
  description: string;
  /**
   * Qualities have none; their tiles show text only.
   */
  icon?: ImageSourcePropType;
}

export interface VideoAspectRatio extends Choice {
  /** Width divided by height. Defaults to that of the first picture. */
  ratio?: number;
}

export interface VideoQuality extends Choice {
  /** Height in pixels, even for a portrait video. */
  baseHeight: number;
}

export interface TransitionEffect extends Choice {
  /** Name of an xfade transition of FFmpeg. Undefined for a cut. */
  ffmpegFilter?: string;
}

/**
 * The first entry has no ratio on purpose: the slideshow then takes the ratio of its first
 * picture.
 */
export const VIDEO_ASPECT_RATIOS: readonly VideoAspectRatio[] = [
  { label: '自动', description: '根据图片自动检测', icon: IMG_RATIO_AUTO },
  { label: '16:9', description: '横屏', icon: IMG_RATIO_16_9, ratio: 16 / 9 },
  { label: '9:16', description: '竖屏', icon: IMG_RATIO_9_16, ratio: 9 / 16 },
  { label: '1:1', description: '正方形', icon: IMG_RATIO_1_1, ratio: 1 },
  { label: '4:3', description: '传统横屏', icon: IMG_RATIO_4_3, ratio: 4 / 3 },
  { label: '3:4', description: '传统竖屏', icon: IMG_RATIO_3_4, ratio: 3 / 4 },
];

/**
 * The height is fixed and the width follows from the ratio. At 1080, a ratio of 16:9 means a width
 * of 1920 and 9:16 one of 607.5 before any rounding.
 */
export const VIDEO_QUALITIES: readonly VideoQuality[] = [
  { label: '480P', description: '标清', baseHeight: 480 },
  { label: '720P', description: '高清', baseHeight: 720 },
  { label: '1080P', description: '全高清', baseHeight: 1080 },
];

/**
 * Leaving out the last argument makes the effect a cut, which also hides the duration slider.
 */
const effect = (
  label: string,
  description: string,
  icon: ImageSourcePropType,
  ffmpegFilter?: string,
): TransitionEffect => ({ label, description, icon, ffmpegFilter });

/**
 * The last argument goes to FFmpeg, so it must be spelled exactly as xfade knows it. The labels
 * can change freely.
 */
export const TRANSITION_EFFECTS: readonly TransitionEffect[] = [
  effect('无', '直接切换', IMG_EFFECT_NONE),
  effect('淡入淡出', '渐隐渐现', IMG_EFFECT_FADE, 'fade'),
  effect('黑场过渡', '经黑色过渡', IMG_EFFECT_BLACK, 'fadeblack'),
  effect('白场过渡', '经白色过渡', IMG_EFFECT_WHITE, 'fadewhite'),
  effect('左滑', '向左滑动', IMG_EFFECT_SLIDE_LEFT, 'slideleft'),
  effect('右滑', '向右滑动', IMG_EFFECT_SLIDE_RIGHT, 'slideright'),
  effect('上滑', '向上滑动', IMG_EFFECT_SLIDE_UP, 'slideup'),
  effect('下滑', '向下滑动', IMG_EFFECT_SLIDE_DOWN, 'slidedown'),
  effect('左擦除', '向左擦除', IMG_EFFECT_WIPE_LEFT, 'wipeleft'),
  effect('右擦除', '向右擦除', IMG_EFFECT_WIPE_RIGHT, 'wiperight'),
  effect('圆形展开', '圆形打开', IMG_EFFECT_CIRCLE_OPEN, 'circleopen'),
  effect('圆形收缩', '圆形关闭', IMG_EFFECT_CIRCLE_CLOSE, 'circleclose'),
  effect('溶解', '像素溶解', IMG_EFFECT_DISSOLVE, 'dissolve'),
  effect('像素化', '马赛克过渡', IMG_EFFECT_PIXELIZE, 'pixelize'),
  effect('径向', '径向扫描', IMG_EFFECT_RADIAL, 'radial'),
  effect('水平展开', '水平打开', IMG_EFFECT_HORZ_OPEN, 'horzopen'),
  effect('垂直展开', '垂直打开', IMG_EFFECT_VERT_OPEN, 'vertopen'),
];

/**
 * The defaults are picked by position, so reordering a list or inserting at its front changes
 * them. These are the automatic ratio, 1080P and the plain fade.
 */
export const DEFAULT_ASPECT_RATIO = VIDEO_ASPECT_RATIOS[0]!;
export const DEFAULT_QUALITY = VIDEO_QUALITIES[2]!;
export const DEFAULT_TRANSITION = TRANSITION_EFFECTS[1]!;

/** Both in seconds. */
export const FRAME_DURATION = { min: 0.5, max: 10, default: 2, step: 0.5 };
/**
 * The step of 0.1 matches the single decimal that the slider's text shows.
 */
export const TRANSITION_DURATION = { min: 0.3, max: 2, default: 0.5, step: 0.1 };
