import { Dimensions } from 'react-native';
import { Text, type TextProps } from '@/components';
import { spacing } from '@/theme';

const PAGE_BASE_SCREEN_WIDTH = 375;
const PAGE_BASE_CONTENT_WIDTH = PAGE_BASE_SCREEN_WIDTH - 2 * spacing.page;

const contentWidth = Math.max(0, Dimensions.get('window').width - 2 * spacing.page);

/** A size of the drawing, for a page whose margins stay as they are while the window grows. */
export const scaled = (size: number): number => (size * contentWidth) / PAGE_BASE_CONTENT_WIDTH;

export const scaledFont = (size: number) => ({
  fontSize: scaled(size),
  lineHeight: scaled(Math.round(size * 1.3)),
});

export const ScaledText = ({
  size,
  style,
  ...text
}: Omit<TextProps, 'size'> & { size: number }) => (
  <Text {...text} style={[scaledFont(size), style]} />
);
