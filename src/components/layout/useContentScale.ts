import { useWindowDimensions } from 'react-native';
import { spacing } from '@/theme';

const PAGE_BASE_SCREEN_WIDTH = 375;
const PAGE_BASE_CONTENT_WIDTH = PAGE_BASE_SCREEN_WIDTH - 2 * spacing.page;

/** The page's width without margins, and the scale factor `s` for layouts that fill it. */
export function getPageContentScale(screenWidth: number): { width: number; s: number } {
  const width = Math.max(0, screenWidth - 2 * spacing.page);
  return { width, s: width / PAGE_BASE_CONTENT_WIDTH };
}

export const useContentScale = () => getPageContentScale(useWindowDimensions().width);
