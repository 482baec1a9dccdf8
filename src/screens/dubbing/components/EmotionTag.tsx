/*
 * Draws a small triangle and a pill with an optional icon and a title, so that both look like one
 * speech bubble.
 */
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Text, Triangle } from '@/components';
import { radius, spacing } from '@/theme';

/**
 * Shared by the triangle and the pill. With two different colours they would no longer look like
 * one shape.
 */
const GROUND = '#FFF3D1';

interface Props {
  icon?: string;
  title?: string;
  style?: StyleProp<ViewStyle>;
}

/** Label with an emotion, pointing at the voice's name on its left. */
export const EmotionTag = ({ icon, title, style }: Props) => (
  <View style={[styles.row, style]}>
    <Triangle direction="left" width={6} height={10} color={GROUND} />
    <View style={[styles.row, styles.pill]}>
      {!!icon && <Image source={{ uri: icon }} style={styles.icon} />}
      <Text text={title} size="11" weight="700" style={styles.title} />
    </View>
  </View>
);

/**
 * The pill's margin of -1 moves it over the edge of the triangle, so that no thin gap shows
 * between them.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  pill: {
    height: 20,
    gap: spacing.$2,
    marginLeft: -1,
    paddingHorizontal: spacing.$6,
    borderRadius: radius.$6,
    backgroundColor: GROUND,
  },
  icon: { width: 14, height: 14 },
  title: { color: '#9A6400' },
});
