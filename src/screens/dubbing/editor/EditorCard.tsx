import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors, radius, spacing } from '@/theme';

/** White card around the editor, for screens that consist of little else. */
export const EditorCard = ({ children }: { children: ReactNode }) => (
  <View style={styles.card}>{children}</View>
);

const styles = StyleSheet.create({
  card: {
    flex: 1,
    marginTop: spacing.$10,
    paddingTop: spacing.$12,
    paddingHorizontal: spacing.$16,
    borderTopLeftRadius: radius.$20,
    borderTopRightRadius: radius.$20,
    backgroundColor: colors.white,
  },
});
