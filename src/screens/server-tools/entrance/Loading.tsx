import { useEffect } from 'react';
import { Animated, Easing, StyleSheet, useAnimatedValue, View } from 'react-native';
import { IMG_REFRESH_LOADING } from '@/theme/pictures';

/** A turning sign over the whole page. It takes no touches, so that the way back stays open. */
export function Loading() {
  const turn = useAnimatedValue(0);
  useEffect(() => {
    const timing = { toValue: 1, duration: 500, easing: Easing.linear, useNativeDriver: true };
    const loop = Animated.loop(Animated.timing(turn, timing));
    loop.start();
    return () => loop.stop();
  }, []);
  const rotate = turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '-180deg'] });
  return (
    <View accessibilityRole="progressbar" style={styles.overlay}>
      <Animated.Image
        source={IMG_REFRESH_LOADING}
        style={[styles.sign, { transform: [{ rotate }] }]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  overlay: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  sign: { width: 60, height: 60 },
});
