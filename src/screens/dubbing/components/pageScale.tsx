import { getPageContentScale, Text, type TextProps } from '@/components';
import { windowWidth } from '@/theme';

const layoutScale = getPageContentScale(windowWidth).s;

/** Scales a size from the design to the window's width. The page's margins don't scale. */
export const scaled = (size: number): number => size * layoutScale;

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
