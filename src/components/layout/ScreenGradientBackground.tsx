/*
 * Lays two gradients over each other to fill the parent: an opaque one from top to bottom, and a
 * faint one that starts in the top right corner. It ignores touches by default.
 */
import { type StyleProp, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';
import { Gradient } from '@/platform/views';

/**
 * Each colour belongs to the location at the same index, so both arrays have to keep the same
 * length.
 */
export const SCREEN_GRADIENT_BASE_COLORS = ['#E4EAFF', '#EEF2FF', '#F4F6FF', '#FAFBFF'];
export const SCREEN_GRADIENT_BASE_LOCATIONS = [0, 0.35, 0.65, 1];
/**
 * The alpha falls from 0.18 to 0, so the base gradient shows through everywhere and is unchanged
 * where this one ends.
 */
export const SCREEN_GRADIENT_CORNER_COLORS = [
  'rgba(255, 218, 224, 0.18)',
  'rgba(255, 240, 242, 0.06)',
  'rgba(255, 255, 255, 0)',
];
export const SCREEN_GRADIENT_CORNER_LOCATIONS = [0, 0.4, 1];

export interface ScreenGradientBackgroundProps {
  pointerEvents?: ViewProps['pointerEvents'];
  style?: StyleProp<ViewStyle>;
}

/** The app's default background: a soft blue gradient with a warm top right corner. */
export const ScreenGradientBackground = ({
  pointerEvents = 'none',
  style,
}: ScreenGradientBackgroundProps) => (
  <View pointerEvents={pointerEvents} style={[StyleSheet.absoluteFill, style]}>
    <Gradient
      colors={SCREEN_GRADIENT_BASE_COLORS}
      locations={SCREEN_GRADIENT_BASE_LOCATIONS}
      start={{ x: 0.5, y: 0 }}
      end={{ x: 0.5, y: 1 }}
      style={StyleSheet.absoluteFill}
    />
    <Gradient
      colors={SCREEN_GRADIENT_CORNER_COLORS}
      locations={SCREEN_GRADIENT_CORNER_LOCATIONS}
      start={{ x: 1, y: 0 }}
      end={{ x: 0.22, y: 0.55 }}
      style={StyleSheet.absoluteFill}
    />
  </View>
);
