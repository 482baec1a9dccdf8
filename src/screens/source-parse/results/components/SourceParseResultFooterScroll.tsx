/*
 * Scrolls a row of buttons horizontally and fades out each edge beyond which more is hidden.
 * Measured widths give the overflow, which is also the largest scroll offset; comparing the
 * current offset with it decides which fades are drawn.
 */
import { useEffect, useRef, useState } from 'react';
import { ScrollView, type ScrollViewProps, StyleSheet, View } from 'react-native';
import { Gradient } from '@/platform/views';
import { colors } from '@/theme';

interface Props
  extends Pick<
    ScrollViewProps,
    'style' | 'contentContainerStyle' | 'showsHorizontalScrollIndicator' | 'children'
  > {
  /** Colour behind the row as "#RRGGBB", for fading out its edge. */
  fadeColor?: string;
}

/**
 * Row of buttons with the most important one last. If they don't fit, it starts at that end, and
 * the other end fades out.
 */
export function SourceParseResultFooterScroll({
  style,
  fadeColor = colors.white,
  showsHorizontalScrollIndicator = false,
  ...props
}: Props) {
  const view = useRef<ScrollView>(null);
  const [viewWidth, setViewWidth] = useState(0);
  const [contentWidth, setContentWidth] = useState(0);
  const [offset, setOffset] = useState(0);
  // Stays 0 until the view is measured. Otherwise a content width that arrives first would count
  // as overflow in full.
  const overflow = viewWidth && Math.max(contentWidth - viewWidth, 0);

  useEffect(() => {
    // With a view of 300 and content of 420 this scrolls to 120, so only the left fade shows. It
    // happens again whenever the overflow changes.
    view.current?.scrollTo({ x: overflow, animated: false });
    // Set directly, so the fades are right without waiting for a scroll event.
    setOffset(overflow);
  }, [overflow]);

  // The suffixes are alpha values in hex, E6 being about 90%, hence the need for a six-digit
  // `fadeColor`.
  const fade = { colors: [fadeColor, `${fadeColor}E6`, `${fadeColor}00`], locations: [0, 0.3, 1] };
  return (
    <View style={style}>
      <ScrollView
        {...props}
        ref={view}
        horizontal
        nestedScrollEnabled
        showsHorizontalScrollIndicator={showsHorizontalScrollIndicator}
        scrollEventThrottle={32}
        onScroll={({ nativeEvent }) => setOffset(nativeEvent.contentOffset.x)}
        onLayout={({ nativeEvent }) => setViewWidth(nativeEvent.layout.width)}
        onContentSizeChange={setContentWidth}
      />
      {offset > 1 && <Gradient {...fade} angle={90} style={[styles.fade, styles.start]} />}
      {offset < overflow - 1 && (
        <Gradient {...fade} angle={270} style={[styles.fade, styles.end]} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  fade: { position: 'absolute', top: 0, bottom: 0, width: 36, pointerEvents: 'none' },
  start: { left: 0 },
  end: { right: 0 },
});
