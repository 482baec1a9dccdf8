import { StyleSheet, View, type ViewProps } from 'react-native';
import { colors, radius, spacing } from '@/theme';

interface CardProps extends ViewProps {
  /** Its content reaches the edges, as a picture or a list of rows does. */
  isFlush?: boolean;
}

/** A white block of a page. */
export const Card = ({ isFlush, style, ...view }: CardProps) => (
  <View {...view} style={[styles.card, isFlush ? styles.flush : styles.padded, style]} />
);

const styles = StyleSheet.create({
  card: { borderRadius: radius.$12, backgroundColor: colors.white },
  padded: { gap: spacing.$12, padding: spacing.$14 },
  flush: { overflow: 'hidden' },
});
