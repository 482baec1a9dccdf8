/*
 * Fills a vacant collage cell with a plus sign and a one-line hint.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import { colors } from '@/theme';
import { controlStyles } from '../controls/look';

/** Placeholder in a collage cell without an item. */
export const EmptyCell = ({ text }: { text: string }) => (
  <View style={[controlStyles.centered, styles.cell]}>
    <Text text="+" size="29" style={styles.text} />
    <Text text={text} size="12" numberOfLines={1} style={styles.text} />
  </View>
);

/**
 * The opacity is set on the text and not on the cell, so that the background stays opaque.
 */
const styles = StyleSheet.create({
  cell: { flex: 1, overflow: 'hidden', backgroundColor: colors.videoBackground },
  text: { color: colors.white, opacity: 0.7 },
});
