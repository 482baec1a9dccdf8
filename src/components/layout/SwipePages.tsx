import { type ReactNode, useState } from 'react';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors } from '@/theme';

export const chunk = <T,>(items: readonly T[], size: number): T[][] =>
  Array.from({ length: Math.ceil(items.length / size) }, (_, index) =>
    items.slice(index * size, (index + 1) * size),
  );

export interface PageIndicatorProps {
  count: number;
  index: number;
  scale?: number;
}

/** Shows the current page as a thumb on a track; renders nothing for a single page. */
export function PageIndicator({ count, index, scale = 1 }: PageIndicatorProps) {
  if (count < 2) return null;
  const [width, height] = [27 * scale, 4 * scale];
  const thumb = width / count;
  return (
    <View style={[styles.track, { width, height }]}>
      <View style={[styles.thumb, { width: thumb, left: thumb * Math.min(index, count - 1) }]} />
    </View>
  );
}

export interface SwipePagesProps {
  /** Width of a page. */
  width: number;
  indicatorScale?: number;
  style?: StyleProp<ViewStyle>;
  children: ReactNode[];
}

/** Pages to swipe through, with an indicator below. All are as high as the tallest one. */
export function SwipePages({ width, indicatorScale, style, children }: SwipePagesProps) {
  const [index, setIndex] = useState(0);
  if (!children.length) return null;
  return (
    <View style={style}>
      <ScrollView
        horizontal
        pagingEnabled
        nestedScrollEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        style={{ width }}
        onScroll={({ nativeEvent }) =>
          setIndex(width ? Math.round(nativeEvent.contentOffset.x / width) : 0)
        }
      >
        {children.map((page, at) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a page is its place
          <View key={at} style={[styles.page, { width }]}>
            {page}
          </View>
        ))}
      </ScrollView>
      <PageIndicator count={children.length} index={index} scale={indicatorScale} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1 },
  track: { alignSelf: 'center', borderRadius: 4, backgroundColor: colors.palette.primary20 },
  thumb: { height: '100%', borderRadius: 4, backgroundColor: colors.tint },
});
