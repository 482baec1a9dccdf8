/*
 * Gives the gallery's samples a common look: a card with a small caption, and a row that continues
 * on the next line when the width runs out.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import { colors } from '@/theme';

/** A component with the name under which it is imported. */
export const GalleryItem = ({ name, children }: { name: string; children: ReactNode }) => (
  <View style={styles.specimen}>
    <Text text={name} size="11" style={styles.name} />
    {children}
  </View>
);

export const Row = ({ children }: { children: ReactNode }) => (
  <View style={styles.row}>{children}</View>
);

/**
 * The row's `gap` also separates wrapped lines, so samples need no margins of their own.
 */
const styles = StyleSheet.create({
  specimen: { gap: 8, padding: 10, borderRadius: 12, backgroundColor: colors.frosted },
  name: { color: colors.textDim },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
});
