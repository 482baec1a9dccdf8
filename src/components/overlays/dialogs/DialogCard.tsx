/*
 * Draws a gradient card around its children. Padding, gap and corner radius are multiplied by
 * `scale`: with 0.5, the gap is 5 and the horizontal padding 10. The caller's `style` comes last
 * and so wins.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Gradient } from '@/platform/views';
import { colors } from '@/theme';

export interface DialogCardProps {
  /** Scales all sizes, see `getModalLayout`. */
  scale?: number;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

const BACKGROUND = {
  colors: ['#D9E5FC', '#FEFEFF', colors.palette.neutral100],
  locations: [0, 0.41, 1],
};

/** Background and layout of a dialog's content. */
export const DialogCard = ({ scale: s = 1, style, children }: DialogCardProps) => (
  <Gradient
    {...BACKGROUND}
    style={[
      styles.card,
      { gap: 10 * s, paddingHorizontal: 20 * s, borderRadius: 16 * s },
      { paddingTop: 16 * s, paddingBottom: 24 * s },
      style,
    ]}
  >
    {children}
  </Gradient>
);

/**
 * `overflow: 'hidden'` clips children, such as a banner, to the rounded corners.
 */
const styles = StyleSheet.create({ card: { alignItems: 'center', overflow: 'hidden' } });
