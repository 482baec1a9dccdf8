/*
 * Lists the grids a picture can be cut into, each with a normal and a selected icon, and the
 * pictures that stand for the number styles.
 */
import * as pictures from '@/theme/pictures';

/**
 * Columns times rows is the number of pieces, which the icon's name ends with: 3 × 4 gives 12.
 * Numbers therefore have two digits at most.
 */
export const GRIDS = [
  {
    columns: 2,
    rows: 1,
    icon: pictures.IMG_IMAGE_THREE_COVER_2,
    selectedIcon: pictures.IMG_IMAGE_THREE_COVER_2_SELECTED,
  },
  {
    columns: 3,
    rows: 1,
    icon: pictures.IMG_IMAGE_THREE_COVER_3,
    selectedIcon: pictures.IMG_IMAGE_THREE_COVER_3_SELECTED,
  },
  {
    columns: 2,
    rows: 2,
    icon: pictures.IMG_IMAGE_THREE_COVER_4,
    selectedIcon: pictures.IMG_IMAGE_THREE_COVER_4_SELECTED,
  },
  {
    columns: 3,
    rows: 2,
    icon: pictures.IMG_IMAGE_THREE_COVER_6,
    selectedIcon: pictures.IMG_IMAGE_THREE_COVER_6_SELECTED,
  },
  {
    columns: 3,
    rows: 3,
    icon: pictures.IMG_IMAGE_THREE_COVER_9,
    selectedIcon: pictures.IMG_IMAGE_THREE_COVER_9_SELECTED,
  },
  {
    columns: 3,
    rows: 4,
    icon: pictures.IMG_IMAGE_THREE_COVER_12,
    selectedIcon: pictures.IMG_IMAGE_THREE_COVER_12_SELECTED,
  },
];

/**
 * Has eleven entries, as many as LOOKS in NumberBadge.
 */
export const NUMBER_STYLES = [
  pictures.IMG_NUMBER_STYLE_01,
  pictures.IMG_NUMBER_STYLE_02,
  pictures.IMG_NUMBER_STYLE_03,
  pictures.IMG_NUMBER_STYLE_04,
  pictures.IMG_NUMBER_STYLE_05,
  pictures.IMG_NUMBER_STYLE_06,
  pictures.IMG_NUMBER_STYLE_07,
  pictures.IMG_NUMBER_STYLE_08,
  pictures.IMG_NUMBER_STYLE_09,
  pictures.IMG_NUMBER_STYLE_10,
  pictures.IMG_NUMBER_STYLE_11,
];
