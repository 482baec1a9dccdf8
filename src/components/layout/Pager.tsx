import { createContext, type ReactNode, useContext, useEffect, useRef, useState } from 'react';
import {
  Animated,
  type StyleProp,
  StyleSheet,
  useAnimatedValue,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { unreachable } from '@/platform/views';
import { timing } from '@/theme';

interface Props {
  /** The visible page. */
  index: number;
  /** Animates page changes. */
  isAnimated?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode[];
}

/**
 * Whether the page around a component is the one that its pagers show. A screen may set it to false
 * while another one covers it.
 */
export const PageShown = createContext(true);

/** Shows one of several pages; the user cannot swipe between them. */
export function Pager({ index, isAnimated = false, style, children }: Props) {
  const [width, setWidth] = useState(useWindowDimensions().width);
  const page = useAnimatedValue(index);
  const isFirst = useRef(true);
  const isShown = useContext(PageShown);

  useEffect(() => {
    const duration = isAnimated && !isFirst.current ? timing.quick : 0;
    isFirst.current = false;
    Animated.timing(page, { toValue: index, duration, useNativeDriver: true }).start();
  }, [index]);

  const translateX = Animated.multiply(page, -width);
  return (
    <View
      style={[styles.frame, style]}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width || width)}
    >
      <Animated.View style={[styles.pages, { transform: [{ translateX }] }]}>
        {children.map((child, at) => (
          <View
            // biome-ignore lint/suspicious/noArrayIndexKey: a page is its place
            key={at}
            {...unreachable(at !== index)}
            aria-hidden={at !== index}
            pointerEvents={at === index ? 'auto' : 'none'}
            style={[styles.page, { width, left: at * width }]}
          >
            <PageShown value={isShown && at === index}>{child}</PageShown>
          </View>
        ))}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  pages: { flex: 1 },
  page: { position: 'absolute', top: 0, bottom: 0 },
});
