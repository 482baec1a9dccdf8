/*
 * Draws equal segments over a white pill that slides to the selected one. The pill lives in an
 * absolutely placed track whose measured width gives its position in points; until that layout has
 * run, the width is 0. A press moves the pill at once and then tells the parent, while a new
 * `selectedIndex` moves it through an effect. `SegmentedControlItem` is only the pressable area of
 * one segment.
 */
import { type ReactNode, useEffect, useState } from 'react';
import {
  Animated,
  Easing,
  type StyleProp,
  StyleSheet,
  TouchableOpacity,
  useAnimatedValue,
  View,
  type ViewStyle,
} from 'react-native';
import { colors, radius } from '@/theme';

export interface SegmentedControlProps<T> {
  values: readonly T[];
  renderItem: (segment: { item: T; index: number }) => ReactNode;
  selectedIndex?: number;
  onChange?: (index: number) => void;
  /**
   * Insets both the segments and the pill's track, which keeps them aligned.
   */
  padding?: number;
  style?: StyleProp<ViewStyle>;
}

/** A controlled component: `selectedIndex` has to follow `onChange`. */
export function SegmentedControl<T>({
  values,
  renderItem,
  selectedIndex = 0,
  onChange,
  padding = 3,
  style,
}: SegmentedControlProps<T>) {
  const [trackWidth, setTrackWidth] = useState(0);
  const offset = useAnimatedValue(0);
  // At least 1, because the offset and the pill's width divide by it and `values` may be empty.
  const count = Math.max(1, values.length);
  // A 300-point track with 3 segments puts index 2 at 2 * 300 / 3 = 200.
  const offsetOf = (index: number) => (index * trackWidth) / count;

  const slideTo = (index: number) =>
    Animated.timing(offset, {
      toValue: offsetOf(index),
      duration: 300,
      easing: Easing.inOut(Easing.ease),
      useNativeDriver: true,
    }).start();
  // Skipped before the first layout, since `place` sets the starting position. `count` is a
  // dependency because a change from 2 to 3 segments shifts every index but 0.
  useEffect(() => {
    if (trackWidth > 0) slideTo(selectedIndex);
  }, [selectedIndex, count]);

  // Jumps instead of sliding, so that neither the first layout nor a resize animates. It
  // calculates with the `width` argument because `trackWidth` keeps its old value until the next
  // render.
  const place = (width: number) => {
    setTrackWidth(width);
    offset.setValue((selectedIndex * width) / count);
  };
  // The pill starts before the parent has answered. If `selectedIndex` then stayed the same, the
  // effect would not run and the pill would remain at the pressed segment.
  const choose = (index: number) => {
    slideTo(index);
    onChange?.(index);
  };
  // Sets all three, because a specific one in `style` would override `padding`.
  const inner = { padding, paddingHorizontal: padding, paddingVertical: padding };
  return (
    <View accessibilityRole="tablist" style={[styles.frame, style, inner]}>
      <View
        pointerEvents="none"
        onLayout={(event) => place(event.nativeEvent.layout.width)}
        style={[styles.track, { top: padding, right: padding, bottom: padding, left: padding }]}
      >
        <Animated.View
          style={[styles.pill, { width: `${100 / count}%`, transform: [{ translateX: offset }] }]}
        />
      </View>
      {values.map((item, index) => (
        <SegmentedControlItem
          // biome-ignore lint/suspicious/noArrayIndexKey: a segment is its place
          key={index}
          isSelected={index === selectedIndex}
          onPress={() => choose(index)}
        >
          {renderItem({ item, index })}
        </SegmentedControlItem>
      ))}
    </View>
  );
}

export interface SegmentedControlItemProps {
  children?: ReactNode;
  isSelected?: boolean;
  onPress?: () => void;
}

export const SegmentedControlItem = ({
  children,
  isSelected,
  onPress,
}: SegmentedControlItemProps) => (
  <TouchableOpacity
    accessibilityRole="tab"
    accessibilityState={{ selected: !!isSelected }}
    activeOpacity={0.8}
    onPress={onPress}
    style={styles.segment}
  >
    {children}
  </TouchableOpacity>
);

/**
 * `flex: 1` gives the segments equal widths, which the pill's `100 / count` percent relies on; a
 * `gap` between them would break the match.
 */
const styles = StyleSheet.create({
  frame: { flexDirection: 'row', backgroundColor: '#F8FAFC', borderRadius: radius.$12 },
  track: { position: 'absolute' },
  pill: {
    height: '100%',
    backgroundColor: colors.white,
    borderRadius: radius.$10,
    boxShadow: '0px 0px 4px 0px #DAE3FE, 0px 6px 22px 0px rgba(218, 227, 254, 0.09)',
  },
  segment: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
