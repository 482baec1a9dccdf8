/*
 * Puts a small picture of fixed size before a dimmed text, both centred vertically by the shared
 * row style; it keeps no state and handles no touches.
 */
import { Image, StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import { spacing } from '@/theme';
import { IMG_VIDEO_GRID_ICON_TIP } from '@/theme/pictures';
import { controlStyles } from './look';

/** A hint about the controls above it. */
export const TipLine = ({ text }: { text: string }) => (
  <View style={[controlStyles.row, styles.line]}>
    <Image source={IMG_VIDEO_GRID_ICON_TIP} style={styles.picture} />
    <Text text={text} size="12" style={controlStyles.dim} />
  </View>
);

const styles = StyleSheet.create({
  line: { gap: spacing.$4 },
  picture: { width: 14, height: 14 },
});
