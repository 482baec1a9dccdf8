/*
 * Lays a tint over the pressed element that contains it; it must be rendered last there to cover
 * the content.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors } from '@/theme';

/** Darkens a pressed element. */
export const PressOverlay = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <View pointerEvents="none" style={[styles.overlay, style]} />
);

/**
 * Fills the parent but doesn't take its corners, so callers pass these as `style`.
 */
const styles = StyleSheet.create({
  overlay: { ...StyleSheet.absoluteFill, backgroundColor: colors.palette.overlay10 },
});
