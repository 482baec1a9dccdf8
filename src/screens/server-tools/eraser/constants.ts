/*
 * Fixed values that the eraser's toolbar, canvas layers and drawing share, so that they agree on
 * tools, sizes and colors.
 */
import { colors } from '@/theme';
import {
  IMG_IMAGE_WM_BRUSH_OFF,
  IMG_IMAGE_WM_BRUSH_ON,
  IMG_IMAGE_WM_ERASER_OFF,
  IMG_IMAGE_WM_ERASER_ON,
  IMG_IMAGE_WM_LASSO_OFF,
  IMG_IMAGE_WM_LASSO_ON,
  IMG_IMAGE_WM_RECT_OFF,
  IMG_IMAGE_WM_RECT_ON,
} from '@/theme/pictures';

/**
 * In the order of the toolbar. The const assertion keeps the ids as literal types for ToolId.
 */
export const TOOLS = [
  { id: 'brush', label: '涂抹擦除', on: IMG_IMAGE_WM_BRUSH_ON, off: IMG_IMAGE_WM_BRUSH_OFF },
  { id: 'rect', label: '框选擦除', on: IMG_IMAGE_WM_RECT_ON, off: IMG_IMAGE_WM_RECT_OFF },
  { id: 'lasso', label: '圈选擦除', on: IMG_IMAGE_WM_LASSO_ON, off: IMG_IMAGE_WM_LASSO_OFF },
  { id: 'eraser', label: '橡皮擦', on: IMG_IMAGE_WM_ERASER_ON, off: IMG_IMAGE_WM_ERASER_OFF },
] as const;

/**
 * A tool added to TOOLS joins this type, and MaskDrawing draws with it like the brush until it
 * gets a case of its own.
 */
export type ToolId = (typeof TOOLS)[number]['id'];

/** In points, for both the brush and the eraser. */
export const DEFAULT_BRUSH_SIZE = 20;
/**
 * Range and step of the slider. MaskDrawing itself doesn't clamp a size to them.
 */
export const MIN_BRUSH_SIZE = 5;
export const MAX_BRUSH_SIZE = 50;
export const BRUSH_SIZE_STEP = 1;

export const Colors = {
  primary: colors.tint,
  bgStart: '#F0F4FF',
  bgEnd: '#F7F8FA',
  canvas: '#F0F0F0',
  toolBg: '#F6F9FD',
  trackBg: '#D6E0EE',
  divider: '#EFF5FD',
  mask: 'rgba(255, 87, 87, 0.4)',
  eraserTrail: 'rgba(255, 255, 255, 0.7)',
  eraserCursor: 'rgba(255, 255, 255, 0.3)',
  crosshair: 'rgba(35, 136, 255, 0.5)',
};
