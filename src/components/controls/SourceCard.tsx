/*
 * Draws a white card with a fixed-height pane and, optionally, two picture tabs above it. The tab
 * bar measures its width, and half of that sizes and moves an SVG shape that lies behind the tab
 * pictures. The parent owns `activeIndex`: a press only reports an index, and the shape springs
 * across once the prop changes.
 */
import { type ReactNode, useEffect, useState } from 'react';
import {
  Animated,
  type ImageSourcePropType,
  StyleSheet,
  useAnimatedValue,
  View,
} from 'react-native';
import Svg, { LinearGradient, Path, Stop } from 'react-native-svg';
import { colors, radius } from '@/theme';
import { ImageButton } from '../buttons/ImageButton';

/**
 * Height of both the bar and the tab's outline; they must match for the white shape to meet the
 * pane.
 */
const HEIGHT = 48;
/** Space for the curved side of the active tab. */
const MARGIN = 24;

interface TabBarProps {
  /** Exactly two, with images as labels. */
  tabs: readonly { name: string; on: ImageSourcePropType; off: ImageSourcePropType }[];
  activeIndex: number;
  onPress(index: number): void;
}

/** SVG path of the active tab, with curved sides. */
const outline = (left: number, right: number) =>
  `M${left - 20} ${HEIGHT}C${left - 10} ${HEIGHT} ${left - 10} 0 ${left} 0` +
  `H${right}C${right + 10} 0 ${right + 10} ${HEIGHT} ${right + 20} ${HEIGHT}Z`;

/**
 * The shadow is the same outline, 4 points wider on each side, painted first. Its curves reach 20
 * points further, so its left foot is at 24 - 4 - 20 = 0 and its right one at `width` + 48, the
 * exact width of the SVG; a smaller `MARGIN` would cut it off.
 */
const InputTabShape = ({ width }: { width: number }) => (
  <Svg width={width + 2 * MARGIN} height={HEIGHT}>
    <LinearGradient id="tab-shadow" x1="0" y1="0" x2="0" y2="1">
      <Stop offset="0" stopColor={colors.black} stopOpacity={0} />
      <Stop offset="0.1" stopColor={colors.black} stopOpacity={0.02} />
      <Stop offset="1" stopColor={colors.black} stopOpacity={0.12} />
    </LinearGradient>
    <Path d={outline(MARGIN - 4, MARGIN + width + 4)} fill="url(#tab-shadow)" />
    <Path d={outline(MARGIN, MARGIN + width)} fill={colors.white} />
  </Svg>
);

function InputTypeTabBar({ tabs, activeIndex, onPress }: TabBarProps) {
  // 0 until the bar has been measured; the shape is not drawn before then.
  const [half, setHalf] = useState(0);
  // An index, not a distance. It starts at the active tab so that nothing slides on mounting.
  const place = useAnimatedValue(activeIndex);
  useEffect(() => {
    const spring = { damping: 25, stiffness: 300, useNativeDriver: true };
    Animated.spring(place, { toValue: activeIndex, ...spring }).start();
  }, [activeIndex]);
  // With a 360-point bar, `half` is 180, so index 1 moves the shape by 180. Multiplying here lets
  // a resize move it without a new animation.
  const transform = [{ translateX: Animated.multiply(place, half) }];

  return (
    <View style={styles.bar} onLayout={({ nativeEvent }) => setHalf(nativeEvent.layout.width / 2)}>
      {half > 0 && (
        <Animated.View style={[styles.shape, { transform }]}>
          <InputTabShape width={half} />
        </Animated.View>
      )}
      {tabs.map(({ name, on, off }, index) => (
        <ImageButton
          key={name}
          source={index === activeIndex ? on : off}
          accessibilityLabel={name}
          accessibilityState={{ selected: index === activeIndex }}
          activeOpacity={1}
          style={styles.tab}
          imageStyle={styles.label}
          onPress={() => onPress(index)}
        />
      ))}
    </View>
  );
}

/** The card where a tool gets its source: a pasted link or a file. */
export const SourceCard = ({ tabBar, children }: { tabBar?: TabBarProps; children: ReactNode }) => (
  <View style={styles.card}>
    {tabBar && <InputTypeTabBar {...tabBar} />}
    <View style={styles.pane}>{children}</View>
  </View>
);

/**
 * `overflow: 'hidden'` rounds the bar's corners and cuts off the curve that extends past the
 * card's edge on the active tab's outer side. `shape` begins `MARGIN` points to the left, which
 * puts the straight part of the outline over the tab.
 */
const styles = StyleSheet.create({
  card: {
    overflow: 'hidden',
    borderRadius: radius.$16,
    backgroundColor: colors.white,
    boxShadow: `0 2px 10px ${colors.tint10}`,
  },
  pane: { height: 185 },
  bar: { height: HEIGHT, flexDirection: 'row', backgroundColor: '#DCEAFF' },
  shape: { position: 'absolute', left: -MARGIN },
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  label: { width: 93, height: 24 },
});
