/*
 * Lists the aspect ratios a canvas can have, with the label and icons for choosing one.
 * `CANVAS_RATIOS` is the full table, and `GRID_RATIOS` picks from it the same objects, not copies,
 * in a fixed order. Width and height are proportions, so only their quotient matters; code that
 * divides them has to handle `original` first, since 0 / 0 is NaN.
 */
import type { ImageSourcePropType } from 'react-native';
import {
  IMG_VIDEO_CANVAS_RATIO_1_1,
  IMG_VIDEO_CANVAS_RATIO_1_1_SELECTED,
  IMG_VIDEO_CANVAS_RATIO_1_85_1,
  IMG_VIDEO_CANVAS_RATIO_1_85_1_SELECTED,
  IMG_VIDEO_CANVAS_RATIO_2_1,
  IMG_VIDEO_CANVAS_RATIO_2_1_SELECTED,
  IMG_VIDEO_CANVAS_RATIO_2_35_1,
  IMG_VIDEO_CANVAS_RATIO_2_35_1_SELECTED,
  IMG_VIDEO_CANVAS_RATIO_3_4,
  IMG_VIDEO_CANVAS_RATIO_3_4_SELECTED,
  IMG_VIDEO_CANVAS_RATIO_4_3,
  IMG_VIDEO_CANVAS_RATIO_4_3_SELECTED,
  IMG_VIDEO_CANVAS_RATIO_5_8,
  IMG_VIDEO_CANVAS_RATIO_5_8_SELECTED,
  IMG_VIDEO_CANVAS_RATIO_9_16,
  IMG_VIDEO_CANVAS_RATIO_9_16_SELECTED,
  IMG_VIDEO_CANVAS_RATIO_16_9,
  IMG_VIDEO_CANVAS_RATIO_16_9_SELECTED,
  IMG_VIDEO_CANVAS_RATIO_ORIGINAL,
  IMG_VIDEO_CANVAS_RATIO_ORIGINAL_SELECTED,
} from '@/theme/pictures';
import type { Size } from '../geometry';

/** Aspect ratio of a canvas; 0 × 0 means that of the video itself. */
export interface CanvasRatio extends Size {
  label: string;
  /**
   * Roughly follows the ratio, such as 53 × 30 for 16:9. As `original` has no shape of its own,
   * its icon is square.
   */
  iconSize: Size;
  /**
   * The order matters: both entries have the same type, so the compiler would not notice a swap.
   */
  icons: [normal: ImageSourcePropType, selected: ImageSourcePropType];
}

/**
 * `satisfies` checks every entry but keeps the literal keys, so a misspelt id fails to compile. A
 * `Record<string, CanvasRatio>` annotation would accept any string as a key.
 */
export const CANVAS_RATIOS = {
  '9:16': {
    label: '9:16',
    width: 9,
    height: 16,
    iconSize: { width: 30, height: 53 },
    icons: [IMG_VIDEO_CANVAS_RATIO_9_16, IMG_VIDEO_CANVAS_RATIO_9_16_SELECTED],
  },
  '16:9': {
    label: '16:9',
    width: 16,
    height: 9,
    iconSize: { width: 53, height: 30 },
    icons: [IMG_VIDEO_CANVAS_RATIO_16_9, IMG_VIDEO_CANVAS_RATIO_16_9_SELECTED],
  },
  '1:1': {
    label: '1:1',
    width: 1,
    height: 1,
    iconSize: { width: 33, height: 33 },
    icons: [IMG_VIDEO_CANVAS_RATIO_1_1, IMG_VIDEO_CANVAS_RATIO_1_1_SELECTED],
  },
  '4:3': {
    label: '4:3',
    width: 4,
    height: 3,
    iconSize: { width: 41, height: 31 },
    icons: [IMG_VIDEO_CANVAS_RATIO_4_3, IMG_VIDEO_CANVAS_RATIO_4_3_SELECTED],
  },
  '3:4': {
    label: '3:4',
    width: 3,
    height: 4,
    iconSize: { width: 31, height: 41 },
    icons: [IMG_VIDEO_CANVAS_RATIO_3_4, IMG_VIDEO_CANVAS_RATIO_3_4_SELECTED],
  },
  '2:1': {
    label: '2:1',
    width: 2,
    height: 1,
    iconSize: { width: 53, height: 27 },
    icons: [IMG_VIDEO_CANVAS_RATIO_2_1, IMG_VIDEO_CANVAS_RATIO_2_1_SELECTED],
  },
  '5:8': {
    label: '5:8',
    width: 5,
    height: 8,
    iconSize: { width: 33, height: 52 },
    icons: [IMG_VIDEO_CANVAS_RATIO_5_8, IMG_VIDEO_CANVAS_RATIO_5_8_SELECTED],
  },
  '2.35:1': {
    label: '2.35:1',
    width: 2.35,
    height: 1,
    iconSize: { width: 53, height: 23 },
    icons: [IMG_VIDEO_CANVAS_RATIO_2_35_1, IMG_VIDEO_CANVAS_RATIO_2_35_1_SELECTED],
  },
  '1.85:1': {
    label: '1.85:1',
    width: 1.85,
    height: 1,
    iconSize: { width: 53, height: 29 },
    icons: [IMG_VIDEO_CANVAS_RATIO_1_85_1, IMG_VIDEO_CANVAS_RATIO_1_85_1_SELECTED],
  },
  original: {
    label: '原始',
    width: 0,
    height: 0,
    iconSize: { width: 33, height: 33 },
    icons: [IMG_VIDEO_CANVAS_RATIO_ORIGINAL, IMG_VIDEO_CANVAS_RATIO_ORIGINAL_SELECTED],
  },
} satisfies Record<string, CanvasRatio>;

/**
 * Leaves out '1.85:1' and `original`, so each entry has a real width and height. `as const` keeps
 * the ids literal, which lets the compiler check them against the table.
 */
export const GRID_RATIOS: readonly CanvasRatio[] = (
  ['9:16', '16:9', '1:1', '4:3', '3:4', '2:1', '5:8', '2.35:1'] as const
).map((id) => CANVAS_RATIOS[id]);
