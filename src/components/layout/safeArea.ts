/*
 * Turns the device's safe area insets into spacing, either as a style for chosen edges or as a
 * single number for sheets.
 */
import type { ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

/**
 * Maps an edge to the end of the style's name and to the inset to read. "left" and "start" give
 * the same key, so naming both adds nothing.
 */
const sides = {
  top: ['Top', 'top'],
  bottom: ['Bottom', 'bottom'],
  left: ['Start', 'left'],
  start: ['Start', 'left'],
  right: ['End', 'right'],
  end: ['End', 'right'],
} as const;

export type SafeAreaEdge = keyof typeof sides;

/** Padding or margin for the safe area insets of these edges. */
export function useSafeAreaInsetsStyle(
  edges: readonly SafeAreaEdge[] = [],
  property: 'padding' | 'margin' = 'padding',
): ViewStyle {
  const insets = useSafeAreaInsets();
  // For "top" with an inset of 47, this gives { paddingTop: 47 }.
  return Object.fromEntries(
    edges.map((edge) => {
      const [suffix, side] = sides[edge];
      return [`${property}${suffix}`, insets[side]];
    }),
  );
}

/** Bottom padding of a bottom sheet. */
export function useSafeSheetBottom(minimum = 10): number {
  const { bottom } = useSafeAreaInsets();
  // The inset replaces the default instead of adding to it: 34 gives 34, and 0 gives 10.
  return bottom > 0 ? bottom : minimum;
}
