/*
 * Draws a two-tab bar whose active tab is marked by a white shape that slides behind the labels.
 * The parent owns the index: a press just reports its position through onPress, and the shape
 * moves once activeIndex comes back changed. That change springs the animated place towards the
 * new index, and multiplying it by half the measured bar width gives the horizontal shift.
 */
import { useEffect, useState } from 'react';
import { Animated, StyleSheet, useAnimatedValue, View } from 'react-native';
import Svg, { LinearGradient, Path, Stop } from 'react-native-svg';
import { ImageButton } from '@/components';
import { colors } from '@/theme';
import {
  IMG_DUBBING_TAB_DUANSHIPIN_OFF,
  IMG_DUBBING_TAB_DUANSHIPIN_ON,
  IMG_DUBBING_TAB_YINSHIPIN_OFF,
  IMG_DUBBING_TAB_YINSHIPIN_ON,
} from '@/theme/pictures';

const HEIGHT = 48;
/** The room for a flank on each side of the shape. */
const MARGIN = 24;

/**
 * A tab is known by its place in this list. That index is compared with activeIndex and passed to
 * onPress, so reordering the entries changes what the parent receives.
 */
const tabs = [
  { name: '短视频链接', on: IMG_DUBBING_TAB_DUANSHIPIN_ON, off: IMG_DUBBING_TAB_DUANSHIPIN_OFF },
  { name: '音视频文件', on: IMG_DUBBING_TAB_YINSHIPIN_ON, off: IMG_DUBBING_TAB_YINSHIPIN_OFF },
];

/** A flat top from left to right, with flanks that sweep down and outwards. */
const outline = (left: number, right: number) =>
  `M${left - 20} ${HEIGHT}C${left - 10} ${HEIGHT} ${left - 10} 0 ${left} 0` +
  `H${right}C${right + 10} 0 ${right + 10} ${HEIGHT} ${right + 20} ${HEIGHT}Z`;

/**
 * The shadow outline reaches 4 units further out on both sides than the white one. Its flanks end
 * at 24 - 4 - 20 = 0 and 24 + width + 4 + 20 = width + 48, exactly the edges of the Svg, so wider
 * flanks need a larger MARGIN.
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

export function InputTypeTabBar(props: { activeIndex: number; onPress(index: number): void }) {
  const { activeIndex } = props;
  // Stays 0 until the first layout, and the shape is not drawn before then.
  const [half, setHalf] = useState(0);
  const place = useAnimatedValue(activeIndex);
  useEffect(() => {
    const spring = { damping: 25, stiffness: 300, useNativeDriver: true };
    Animated.spring(place, { toValue: activeIndex, ...spring }).start();
  }, [activeIndex]);
  // In a bar 360 wide, half is 180, so the shape rests at 0 for the first tab and at 180 for the
  // second.
  const transform = [{ translateX: Animated.multiply(place, half) }];

  return (
    <View style={styles.bar} onLayout={({ nativeEvent }) => setHalf(nativeEvent.layout.width / 2)}>
      {half > 0 && (
        <Animated.View style={[styles.shape, { transform }]}>
          <InputTabShape width={half} />
        </Animated.View>
      )}
      {tabs.map(({ name, on, off }, at) => (
        <ImageButton
          key={name}
          source={at === activeIndex ? on : off}
          accessibilityLabel={name}
          accessibilityState={{ selected: at === activeIndex }}
          activeOpacity={1}
          style={styles.tab}
          imageStyle={styles.label}
          onPress={() => props.onPress(at)}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { height: HEIGHT, flexDirection: 'row', backgroundColor: '#DCEAFF' },
  shape: { position: 'absolute', left: -MARGIN },
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  label: { width: 93, height: 24 },
});
