import { type ReactElement, useEffect, useRef } from 'react';
import {
  type LayoutRectangle,
  ScrollView,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';

interface ScrollingRowProps {
  /** Each item needs a key. */
  items: ReactElement[];
  selectedIndex: number;
  /** Style of the scrolling content. */
  style?: StyleProp<ViewStyle>;
}

/** A scrolling row that centres its selected item, unless that is fully visible already. */
export function ScrollingRow({ items, selectedIndex, style }: ScrollingRowProps) {
  const scroller = useRef<ScrollView>(null);
  const viewport = useRef({ x: 0, width: 0 }).current;
  const places = useRef<LayoutRectangle[]>([]).current;

  function reveal(animated: boolean) {
    const place = places[selectedIndex];
    if (!place || !viewport.width) return;
    if (place.x >= viewport.x && place.x + place.width <= viewport.x + viewport.width) return;
    const x = Math.max(0, place.x - (viewport.width - place.width) / 2);
    scroller.current?.scrollTo({ x, animated });
  }

  useEffect(() => reveal(true), [selectedIndex]);

  return (
    <ScrollView
      ref={scroller}
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={styles.scroller}
      contentContainerStyle={style}
      scrollEventThrottle={16}
      onScroll={({ nativeEvent }) => {
        viewport.x = nativeEvent.contentOffset.x;
      }}
      onLayout={({ nativeEvent }) => {
        viewport.width = nativeEvent.layout.width;
        reveal(false);
      }}
    >
      {items.map((item, index) => (
        <View
          // biome-ignore lint/suspicious/noArrayIndexKey: a browser reports the layout of a new view, but not of one that has only moved
          key={`${index} ${item.key}`}
          onLayout={({ nativeEvent }) => {
            places[index] = nativeEvent.layout;
            if (index === selectedIndex) reveal(false);
          }}
        >
          {item}
        </View>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  scroller: { flexGrow: 0, flexShrink: 0 },
});
