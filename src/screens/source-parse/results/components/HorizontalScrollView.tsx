/*
 * Scrolls its children horizontally and draws a small track with a thumb below them. The widths of
 * view and content are measured by layout callbacks and give one scale factor, which sets both the
 * size and the movement of the thumb. The scroll offset goes straight into an animated value, so
 * scrolling causes no React render.
 */
import { type ReactNode, useState } from 'react';
import {
  Animated,
  type StyleProp,
  StyleSheet,
  useAnimatedValue,
  View,
  type ViewStyle,
} from 'react-native';
import { colors } from '@/theme';

const INDICATOR_CONTAINER_WIDTH = 60;
const INDICATOR_HEIGHT = 6;
const INDICATOR_GAP = 6;
/** Height to reserve below the content for the indicator. */
export const INDICATOR_SPACE = INDICATOR_HEIGHT + INDICATOR_GAP;

export interface HorizontalScrollViewProps {
  style?: StyleProp<ViewStyle>;
  contentContainerStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** Horizontal scroll view with a position indicator below it. */
export function HorizontalScrollView({
  style,
  contentContainerStyle,
  children,
}: HorizontalScrollViewProps) {
  const [viewWidth, setViewWidth] = useState(0);
  const [contentWidth, setContentWidth] = useState(0);
  const offset = useAnimatedValue(0);
  // When everything fits, the track is only made transparent. Its height stays in the layout, as
  // users of `INDICATOR_SPACE` expect.
  const isScrollable = contentWidth > viewWidth;
  // Track width per unit of content. With a view of 300 and content of 600 it is 0.1: the thumb is
  // 30 wide and moves by 30 at the largest offset of 300, ending exactly at 60. The 1 avoids
  // dividing by zero before the first layout.
  const share = INDICATOR_CONTAINER_WIDTH / Math.max(contentWidth, viewWidth, 1);
  return (
    <View style={[styles.container, style]}>
      <Animated.ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={Animated.event([{ nativeEvent: { contentOffset: { x: offset } } }], {
          useNativeDriver: true,
        })}
        onLayout={({ nativeEvent }) => setViewWidth(nativeEvent.layout.width)}
        onContentSizeChange={setContentWidth}
        contentContainerStyle={contentContainerStyle}
      >
        {children}
      </Animated.ScrollView>
      <View pointerEvents="none" style={[styles.track, !isScrollable && styles.hidden]}>
        <Animated.View
          style={[
            styles.thumb,
            { width: viewWidth * share },
            { transform: [{ translateX: Animated.multiply(offset, share) }] },
          ]}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  container: { flexGrow: 1, flexShrink: 1 },
  track: {
    alignSelf: 'center',
    width: INDICATOR_CONTAINER_WIDTH,
    height: INDICATOR_HEIGHT,
    overflow: 'hidden',
    marginTop: INDICATOR_GAP,
    borderRadius: INDICATOR_HEIGHT / 2,
    backgroundColor: colors.border,
  },
  hidden: { opacity: 0 },
  thumb: {
    height: INDICATOR_HEIGHT,
    borderRadius: INDICATOR_HEIGHT / 2,
    backgroundColor: colors.tint,
  },
});
