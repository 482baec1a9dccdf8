/*
 * Draws a number in a tinted badge.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import { colors } from '@/theme';

export const NumberBadge = ({ number }: { number: number }) => (
  <View style={styles.badge}>
    <Text text={number} size="10" weight="600" style={styles.number} />
  </View>
);

/**
 * The radius is half the height, so short numbers get a circle and longer ones widen it into a
 * pill.
 */
const styles = StyleSheet.create({
  badge: {
    minWidth: 20,
    height: 20,
    paddingHorizontal: 3,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    backgroundColor: colors.tint10,
  },
  number: { color: colors.tint },
});
