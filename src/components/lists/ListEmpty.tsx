/*
 * Centres a fixed-size picture above a line of dim text, for a place where a list has no rows. It
 * keeps no state, and `LoadFailed` reuses it above its button.
 */
import { Image, StyleSheet, View } from 'react-native';
import { colors, spacing } from '@/theme';
import { IMG_COMMON_EMPTY } from '@/theme/pictures';
import { Text } from '../Text';

export const ListEmpty = ({ text }: { text?: string }) => (
  <View style={styles.column}>
    <Image source={IMG_COMMON_EMPTY} style={styles.picture} />
    <Text text={text} size="14" style={styles.text} />
  </View>
);

const styles = StyleSheet.create({
  column: { flexGrow: 1, alignItems: 'center', gap: spacing.$12 },
  picture: { width: 129, height: 79, marginTop: 116 },
  text: { textAlign: 'center', color: colors.textDim },
});
