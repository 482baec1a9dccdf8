import { Animated, StyleSheet, View } from 'react-native';
import { useSpin } from '@/components';
import { IMG_REFRESH_LOADING } from '@/theme/pictures';

/** Spinner over the whole page. Ignores touches, so that the user can still go back. */
export function Loading() {
  const rotate = useSpin(500, -180);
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
