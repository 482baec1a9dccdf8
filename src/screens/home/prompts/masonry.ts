// Calculates the height of each card from its data, so that the layout doesn't shift while pictures
// load.
import { clamp } from '@/services/clamp';
import {
  type ImagePromptItem,
  isImagePrompt,
  joinTextPromptFields,
  type PromptItem,
  type TextPromptItem,
} from './api';

/**
 * Serves as the left margin, the space between the columns and the space below each card.
 */
export const GAP = 10;
export const CARD_PADDING = 10;
export const TITLE = { fontSize: 13, lineHeight: 18 };
export const FOOTER_HEIGHT = 22;

/** Height divided by width, for pictures of unknown size. */
const CATEGORY_RATIOS = new Map(
  Object.entries({
    portrait: 1.28,
    poster: 1.35,
    ui_mockup: 0.78,
    ecommerce: 0.92,
    render_3d: 0.95,
    architecture: 0.82,
    short_video: 1.25,
    comparison: 0.78,
  }),
);

/**
 * Takes the first picture that has both dimensions, which needn't be the first in the list. The
 * limits tame extreme pictures: 1000 wide and 2000 high gives 2, which becomes 1.45.
 */
function ratioOf({ preview_images, category }: ImagePromptItem): number {
  const { width, height } = preview_images.find((image) => image.width && image.height) ?? {};
  if (width && height) return clamp(height / width, 0.72, 1.45);
  return CATEGORY_RATIOS.get(category) ?? 1.05;
}

/**
 * Grows by 14 for each full 120 characters, by 56 at most: 300 characters give 118 + 28 = 146, and
 * from 480 on it stays at 174.
 */
const textBoxHeight = (item: TextPromptItem): number =>
  118 + Math.min(Math.floor(joinTextPromptFields(item).length / 120) * 14, 56);

export const headingOf = (item: PromptItem): string =>
  (!isImagePrompt(item) && item.prompt_remark) || item.title;

export interface PlacedCard {
  item: PromptItem;
  frame: { top: number; left: number; width: number; height: number };
  previewHeight: number;
  titleLines: number;
}

/** Places each card in the shorter of two columns. */
export function placeCards(items: readonly PromptItem[], width: number, fontScale: number) {
  const bottoms: [number, number] = [0, 0];
  // Counts each letter as wide as the font size, which fits Chinese characters. A width of 170 at
  // a font scale of 1 leaves 150, and 150 / 13 gives 11 letters.
  const lettersPerLine = Math.floor((width - 2 * CARD_PADDING) / (TITLE.fontSize * fontScale));
  const cards = items.map((item): PlacedCard => {
    const isImage = isImagePrompt(item);
    const previewHeight = isImage
      ? Math.round(width * ratioOf(item))
      : textBoxHeight(item) * fontScale;
    const titleLines = Math.min(
      isImage ? 2 : 3,
      Math.ceil(headingOf(item).length / lettersPerLine),
    );
    const footer = !isImage && item.tags.length ? FOOTER_HEIGHT : 0;
    const caption = (titleLines * TITLE.lineHeight + footer) * fontScale;
    const height = previewHeight + 2 * CARD_PADDING + caption;
    // A tie goes to the left column, so the first card lands there.
    const column = bottoms[1] < bottoms[0] ? 1 : 0;
    const frame = { top: bottoms[column], left: GAP + column * (width + GAP), width, height };
    bottoms[column] += height + GAP;
    return { item, frame, previewHeight, titleLines };
  });
  // Includes the gap below the lowest card, and is 0 without items.
  return { cards, height: Math.max(...bottoms) };
}
