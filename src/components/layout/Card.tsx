import { StyleSheet, View, type ViewProps } from 'react-native';
import { colors, radius, spacing } from '@/theme';

interface CardProps extends ViewProps {
  /** Removes the padding, e.g. for an image or a list. */
  isFlush?: boolean;
}

/** A white card with rounded corners. */
export const Card = ({ isFlush, style, ...view }: CardProps) => (
  <View {...view} style={[styles.card, isFlush ? styles.flush : styles.padded, style]} />
);

const styles = StyleSheet.create({
  card: { borderRadius: radius.$12, backgroundColor: colors.white },
  padded: { gap: spacing.$12, padding: spacing.$14 },
  flush: { overflow: 'hidden' },
});
