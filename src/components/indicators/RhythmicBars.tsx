/*
 * Animates three bars that grow and shrink without end. Each bar loops on its own with the timing
 * from its beat, and a single animated level drives both its opacity and its height.
 */
import { useEffect } from 'react';
import { Animated, StyleSheet, useAnimatedValue, View } from 'react-native';
import { colors } from '@/theme';

interface Beat {
  delay: number;
  /** Milliseconds to grow, and to shrink again. */
  rise: number;
}

/**
 * The delays must differ, because they also serve as React keys.
 */
const beats: Beat[] = [
  { delay: 100, rise: 200 },
  { delay: 0, rise: 350 },
  { delay: 200, rise: 250 },
];

/** Animated bars that indicate a running recording. */
export const RhythmicBars = () => (
  <View style={styles.row}>
    {beats.map((beat) => (
      <Bar key={beat.delay} {...beat} />
    ))}
  </View>
);

function Bar({ delay, rise }: Beat) {
  const level = useAnimatedValue(0);
  useEffect(() => {
    const to = (toValue: number, wait = 0) =>
      Animated.timing(level, {
        toValue,
        delay: wait,
        duration: rise,
        isInteraction: false,
        useNativeDriver: true,
      });
    // The delay is part of the loop and so recurs in every round: the first bar takes 100 + 200 +
    // 200 = 500 ms, the others 700 ms.
    const beat = Animated.loop(Animated.sequence([to(1, delay), to(0)]));
    beat.start();
    return () => beat.stop();
  }, []);
  const opacity = level.interpolate({ inputRange: [0, 1], outputRange: [0.6, 1] });
  // The 14-point bar ranges from 5.6 to 16.8 points, which fits into the row's 20.
  const scaleY = level.interpolate({ inputRange: [0, 1], outputRange: [0.4, 1.2] });
  return <Animated.View style={[styles.bar, { opacity, transform: [{ scaleY }] }]} />;
}

const styles = StyleSheet.create({
  row: {
    width: 20,
    height: 20,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 2,
  },
  bar: { width: 3, height: 14, borderRadius: 2, backgroundColor: colors.white },
});
