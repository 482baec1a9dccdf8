import { useWindowDimensions } from 'react-native';
import { spacing } from '@/theme';

const MATERIAL_TOP_BASE_CONTENT_WIDTH = 375 - 2 * spacing.page;

/** The page's width between its margins, and the factor of what is laid out across it. */
export function useMaterialTopScale(): { width: number; s: number } {
  const width = Math.max(0, useWindowDimensions().width - 2 * spacing.page);
  return { width, s: width / MATERIAL_TOP_BASE_CONTENT_WIDTH };
}
