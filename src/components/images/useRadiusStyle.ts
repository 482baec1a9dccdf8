/*
 * Picks the corner radii out of a style and returns one small style for each corner that is set.
 * The result is reused while `style` stays the same object.
 */
import { useMemo } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

const corners = [
  'borderRadius',
  'borderBottomEndRadius',
  'borderBottomLeftRadius',
  'borderBottomRightRadius',
  'borderBottomStartRadius',
  'borderEndEndRadius',
  'borderEndStartRadius',
  'borderTopRightRadius',
  'borderTopEndRadius',
  'borderTopLeftRadius',
  'borderTopStartRadius',
  'borderStartEndRadius',
  'borderStartStartRadius',
] as const;

/** Extracts the corner radii of a style, for an overlay with the same shape. */
export const useRadiusStyle = (style?: StyleProp<ViewStyle>): ViewStyle[] =>
  useMemo(() => {
    const flat = StyleSheet.flatten(style) ?? {};
    // Keeps a radius of 0 but drops unset corners, which could otherwise erase a radius from an
    // earlier style.
    return corners
      .filter((corner) => flat[corner] != null)
      .map((corner) => ({ [corner]: flat[corner] }));
  }, [style]);
