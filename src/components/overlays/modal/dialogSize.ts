import { clamp } from '@/services/clamp';

/** Screen and dialog widths of the design. */
export const MODAL_BASE_SCREEN_WIDTH = 375;
export const MODAL_BASE_CONTENT_WIDTH = 343;
export const MODAL_PHONE_MAX_WIDTH = 360;
export const MODAL_TABLET_MAX_WIDTH = 520;
/** Margin on each side of a dialog on a phone. */
export const MODAL_HORIZONTAL_MARGIN = 16;
/** Minimum screen width of a tablet. */
export const MODAL_TABLET_BREAKPOINT = 600;

export function getDialogContentWidth(screenWidth: number): number {
  if (screenWidth >= MODAL_TABLET_BREAKPOINT) {
    return Math.min(0.72 * screenWidth, MODAL_TABLET_MAX_WIDTH);
  }
  return clamp(screenWidth - 2 * MODAL_HORIZONTAL_MARGIN, 0, MODAL_PHONE_MAX_WIDTH);
}

/** Width of a dialog, and the factor by which to scale the sizes of its design. */
export function getModalLayout(screenWidth: number) {
  const width = getDialogContentWidth(screenWidth);
  return {
    width,
    scale: width / MODAL_BASE_CONTENT_WIDTH,
    isTablet: screenWidth >= MODAL_TABLET_BREAKPOINT,
  };
}
