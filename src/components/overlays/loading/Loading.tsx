/*
 * Draws the card of the loading indicator: a spinner, a text and, after a delay, a close button.
 * It springs into view when mounted and keeps no count of its own; whoever renders it decides when
 * it goes away.
 */
import { useEffect } from 'react';
import { ActivityIndicator, Animated, StyleSheet, useAnimatedValue } from 'react-native';
import type { LoadingOptions } from '@/services/overlays';
import { colors, radius } from '@/theme';
import { PressableIcon } from '../../buttons/PressableIcon';
import { useHasPassed } from '../../indicators/useHasPassed';
import { Text } from '../../Text';

export interface LoadingProps extends Omit<LoadingOptions, 'onClosableDismiss'> {
  /**
   * Without it, no close button appears, even after `closableAfterMs`.
   */
  onClosePress?: () => void;
}

const textColors = { default: colors.text, primary: colors.tint, danger: colors.error };

/** Content of the loading indicator. */
export function Loading({
  text = '加载中...',
  type = 'default',
  closableAfterMs,
  onClosePress,
}: LoadingProps) {
  const isClosable = useHasPassed(closableAfterMs);
  const scale = useAnimatedValue(0.6);
  // Runs once per mount, growing the card from 0.6 to its full size. To play it again, the
  // component must be mounted anew, which `LoadingLayer` does by changing its key.
  useEffect(() => {
    Animated.spring(scale, {
      toValue: 1,
      friction: 6,
      tension: 120,
      useNativeDriver: true,
    }).start();
  }, []);
  return (
    <Animated.View style={[styles.card, { transform: [{ scale }] }]}>
      <ActivityIndicator size={32} color={colors.tint} />
      <Text text={text} size="15" weight="500" style={[styles.text, { color: textColors[type] }]} />
      {isClosable && onClosePress && (
        <PressableIcon
          icon="close_1"
          size={20}
          color={colors.textDim}
          accessibilityLabel="关闭"
          containerStyle={styles.close}
          onPress={onClosePress}
        />
      )}
    </Animated.View>
  );
}

/**
 * In a centred parent, the top margin of -100 lifts the card by 50, half of it: a card 120 high on
 * a screen of 800 starts at 290 instead of 340.
 */
const styles = StyleSheet.create({
  card: {
    minWidth: 132,
    maxWidth: 280,
    marginTop: -100,
    paddingTop: 28,
    paddingBottom: 18,
    paddingHorizontal: 28,
    alignItems: 'center',
    backgroundColor: colors.white,
    borderRadius: radius.$12,
    boxShadow: '0px 0px 17.8px 0px #7A7A7A40',
  },
  text: { maxWidth: '100%', marginTop: 12, textAlign: 'center' },
  close: { position: 'absolute', top: 6, right: 6, zIndex: 1 },
});
