/*
 * Takes no props and has a fixed size: the radius of 7 is half of the 14-point side, which makes
 * the square round.
 */
import { StyleSheet, View } from 'react-native';
import { colors } from '@/theme';
import { Icon } from '../Icon';

/** A white cross on a red circle. */
export const FailedMark = () => (
  <View style={styles.circle}>
    <Icon icon="close_1" size={6} color={colors.white} />
  </View>
);

const styles = StyleSheet.create({
  circle: {
    width: 14,
    height: 14,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 7,
    backgroundColor: colors.error,
  },
});
