/*
 * Supplies the white cards of the grid page and the buttons that sit in them. The buttons are
 * layered: both large variants wrap `CardButton`, which wraps the shared `Button`. In each layer
 * the position of a prop relative to the spread decides whether the caller can change it, so
 * moving a line can change the look of every button built on it.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Button, type ButtonProps } from '@/components';
import { colors, radius, spacing } from '@/theme';

interface CardProps {
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

export const GridCard = ({ style, children }: CardProps) => (
  <View style={[styles.card, style]}>{children}</View>
);

/** Card with less padding, for a row with several cards. */
export const SmallCard = ({ style, children }: CardProps) => (
  <GridCard style={[styles.narrow, style]}>{children}</GridCard>
);

/** Row of buttons, which share its width by their `flex`. */
export const CardActions = ({ children }: { children: ReactNode }) => (
  <View style={styles.actions}>{children}</View>
);

interface CardButtonProps extends ButtonProps {
  /**
   * Share of the row relative to its neighbours. Values of 106 and 213 give about one third and
   * two thirds of the width left after the gap.
   */
  flex: number;
}

/**
 * `type` and `radius` stand before the spread, so callers can replace them. `textProps` are
 * merged, so passing just a size keeps the weight of 500.
 */
export const CardButton = ({ flex, style, textProps, ...rest }: CardButtonProps) => (
  <Button
    type="info"
    radius={radius.$8}
    {...rest}
    textProps={{ size: '13', weight: '500', ...textProps }}
    style={[styles.small, { flex }, style]}
  />
);

/** Larger button, below a video or a section. */
export const LargeCardButton = ({ textProps, ...rest }: CardButtonProps) => (
  <CardButton
    radius={radius.$12}
    {...rest}
    textProps={{ size: '16', ...textProps }}
    style={styles.large}
  />
);

/**
 * Here `type`, `textProps` and `style` follow the spread and win over the caller's values;
 * `radius` can still be changed.
 */
export const OutlinedLargeCardButton = (props: CardButtonProps) => (
  <CardButton
    radius={radius.$12}
    {...props}
    type="default"
    textProps={{ size: '16' }}
    style={[styles.large, styles.outlined]}
  />
);

const styles = StyleSheet.create({
  card: { padding: spacing.$12, borderRadius: radius.$12, backgroundColor: colors.white },
  narrow: { padding: spacing.$4 },
  actions: { flexDirection: 'row', gap: spacing.$8, marginTop: spacing.$8 },
  small: { height: 32 },
  large: { height: 43 },
  outlined: { borderWidth: 1, borderColor: colors.border },
});
