import { type ReactNode, useEffect, useLayoutEffect, useState } from 'react';
import { Animated, StyleSheet, useAnimatedValue, View } from 'react-native';
import { timing } from '@/theme';

export interface TickerProps {
  count: number;
  width: number;
  height: number;
  intervalMs: number;
  slideMs?: number;
  renderItem(index: number): ReactNode;
}

/** Shows one item at a time and slides to the next in an endless loop. */
export function Ticker(props: TickerProps) {
  const { count, width, height, intervalMs, slideMs = timing.quick, renderItem } = props;
  const [turn, setTurn] = useState(0);
  const shift = useAnimatedValue(0);
  // After each slide, the next item becomes the first, so the column has to return to its start in
  // the same frame.
  useLayoutEffect(() => shift.setValue(0), [turn]);
  useEffect(() => {
    if (count < 2) return;
    const timer = setInterval(() => {
      Animated.timing(shift, { toValue: -height, duration: slideMs, useNativeDriver: true }).start(
        ({ finished }) => finished && setTurn((current) => current + 1),
      );
    }, intervalMs);
    return () => clearInterval(timer);
  }, [count, height]);

  const slide = (at: number) => (
    <View key={turn + at} aria-hidden={at > 0} style={[styles.slide, { height }]}>
      {renderItem((turn + at) % count)}
    </View>
  );
  return (
    <View style={[styles.frame, { width, height }]}>
      <Animated.View style={{ transform: [{ translateY: shift }] }}>
        {[0, 1].slice(0, count).map(slide)}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  slide: { alignItems: 'flex-start', justifyContent: 'center' },
});
