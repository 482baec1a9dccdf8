/*
 * Draws a row number in a small white badge.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import { colors } from '@/theme';

/** The number of a row, on its thumbnail. */
export const Badge = ({ index }: { index: number }) => (
  <View style={styles.badge}>
    <Text text={index} size="10" weight="700" style={styles.number} />
  </View>
);

/**
 * Positioned against the parent view, 4 points from its top left corner. The minimum width lets
 * longer numbers widen the badge.
 */
const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    top: 4,
    left: 4,
    minWidth: 16,
    height: 16,
    paddingHorizontal: 3,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
    backgroundColor: colors.white,
  },
  number: { color: colors.tint },
});
