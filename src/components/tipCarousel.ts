/*
 * Computes the width and height of a tip carousel and of each tip in it, without any state. Each
 * tip is first scaled to the slot's height and the free width, then the carousel takes one common
 * width, and tips that are still wider shrink to it in proportion.
 */
import { getTipConfigNaturalSize, type TipConfig } from './images/imageSizes';

export const TIP_CAROUSEL_SLOT_HEIGHT = 36;
export const TIP_CAROUSEL_FALLBACK_WIDTH = 131;
export const TIP_CAROUSEL_FALLBACK_HEIGHT_REF = 36;
export const TIP_CAROUSEL_CREDITS_EST_WIDTH = 228;
export const TIP_CAROUSEL_RESERVED_RIGHT_SOURCE_PARSE = 162;
export const TIP_CAROUSEL_RESERVED_RIGHT_TEXT_PARSE = 116;
export const TIP_HEADER_CONTENT_HEIGHT_IOS = 48;

const sideMargin = 20;
const usualReservedRight = 168;
const minWidth = 96;

export interface TipLayout {
  displayW: number;
  displayH: number;
}

export interface TipCarouselLayout {
  carouselWidth: number;
  carouselHeight: number;
  itemLayouts: TipLayout[];
}

function layoutOf(tip: TipConfig, slotHeight: number, maxWidth: number): TipLayout {
  if (tip.item_type === 'credits') {
    // Ignores `maxWidth`; the second pass in `computeTipCarouselLayout` shrinks it if needed.
    return { displayW: TIP_CAROUSEL_CREDITS_EST_WIDTH, displayH: slotHeight };
  }
  const { width, height } = getTipConfigNaturalSize(tip) ?? {
    width: TIP_CAROUSEL_FALLBACK_WIDTH,
    height: TIP_CAROUSEL_FALLBACK_HEIGHT_REF,
  };
  const displayW = (width / height) * slotHeight;
  const factor = Math.min(1, maxWidth / displayW);
  return { displayW: Math.round(displayW * factor), displayH: Math.round(slotHeight * factor) };
}

/** Computes the sizes of the rotating tips in a tab's header, beside the elements on the right. */
export function computeTipCarouselLayout(
  tips: readonly TipConfig[],
  slotHeight: number,
  windowWidth: number,
  { reservedRightWidth = usualReservedRight }: { reservedRightWidth?: number } = {},
): TipCarouselLayout {
  // A window of 390 leaves 390 - 20 - 168 = 202. Narrow windows still get 96.
  const maxWidth = Math.max(minWidth, windowWidth - sideMargin - reservedRightWidth);
  const layouts = tips.map((tip) => layoutOf(tip, slotHeight, maxWidth));
  // The credits width counts even without such a tip, so the carousel is narrower than 228 only
  // when `maxWidth` is. This also covers an empty list.
  const widest = Math.max(TIP_CAROUSEL_CREDITS_EST_WIDTH, ...layouts.map((l) => l.displayW));
  const carouselWidth = Math.min(widest, maxWidth);
  // With a carousel of 202, a credits tip of 228 × 36 becomes 202 × 32. Image tips already fit,
  // except where rounding passes a fractional limit.
  const itemLayouts = layouts.map(({ displayW, displayH }) =>
    displayW <= carouselWidth
      ? { displayW, displayH }
      : {
          displayW: carouselWidth,
          displayH: Math.max(1, Math.round((displayH * carouselWidth) / displayW)),
        },
  );
  const carouselHeight = Math.max(slotHeight, ...itemLayouts.map((l) => l.displayH));
  return { carouselWidth, carouselHeight, itemLayouts };
}
