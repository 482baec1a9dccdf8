/*
 * Shows a loading animation and a caption over a gradient that sweeps diagonally across the panel,
 * driven by the measured panel size and a shared pulse.
 */
import { useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { Icon, Text, usePulse } from '@/components';
import { Gradient, Lottie } from '@/platform/views';
import { colors, radius, spacing } from '@/theme';
import { JSON_PENDING_LOADING } from '@/theme/animations';

const BORDER = 2;
const SHEEN = [colors.tintFill, colors.white, '#EFEAFF', colors.tintFill];

/** Fills its container while the server is working and there is nothing to show. */
export function ProcessingPanel() {
  const [{ width, height }, setSize] = useState({ width: 0, height: 0 });
  const between = usePulse(2000);
  // The sheen is twice as large as the area inside the border and is centered on it. For a side of
  // 300, that area is 296, and the sheen moves between -148 and 148. At either end its edge just
  // reaches the border, so a wider range would uncover the panel.
  const along = (side: number) => between(BORDER - side / 2, side / 2 - BORDER);
  const transform = [{ translateX: along(width) }, { translateY: along(height) }];

  return (
    <View style={styles.panel} onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)}>
      <Animated.View style={[styles.sheen, { transform }]}>
        <Gradient angle={135} colors={SHEEN} style={StyleSheet.absoluteFill} />
      </Animated.View>
      <Lottie source={JSON_PENDING_LOADING} style={styles.animation} />
      <View style={styles.caption}>
        <Icon icon="star_4" size={20} />
        <Text text="稍等片刻，正在处理中..." weight="500" />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  panel: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.$12,
    overflow: 'hidden',
    margin: spacing.page,
    borderWidth: BORDER,
    borderColor: colors.white,
    borderRadius: radius.$16,
  },
  sheen: { position: 'absolute', top: '-50%', left: '-50%', width: '200%', height: '200%' },
  animation: { width: 277, height: 114 },
  caption: { flexDirection: 'row', alignItems: 'center', gap: spacing.$6 },
});
