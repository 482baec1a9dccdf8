/*
 * Two small presentational pieces, a coloured dot and a round back button, which share one style
 * sheet and hold no state.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { PressableIcon } from '@/components';
import { goBack } from '@/services/navigation';
import { colors } from '@/theme';

export const Dot = ({ color }: { color: string }) => (
  <View style={[styles.dot, { backgroundColor: color }]} />
);

interface RoundBackButtonProps {
  /** Returns true to stay. */
  beforeBack?(): boolean;
  style?: StyleProp<ViewStyle>;
}

/**
 * A falsy answer from `beforeBack`, or leaving it out, lets `goBack` run. The caller's `style`
 * comes last, so it can override the circle's own.
 */
export const RoundBackButton = ({ beforeBack, style }: RoundBackButtonProps) => (
  <PressableIcon
    icon="back_small"
    size={20}
    accessibilityLabel="返回"
    hitSlop={8}
    containerStyle={[styles.back, style]}
    onPress={() => beforeBack?.() || goBack()}
  />
);

const styles = StyleSheet.create({
  dot: { width: 6, height: 6, borderRadius: 3 },
  back: {
    width: 30,
    height: 30,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 15,
    backgroundColor: colors.white,
  },
});
