import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors, radius, spacing } from '@/theme';

export const GuideCard = ({ children }: { children: ReactNode }) => (
  <View style={styles.card}>{children}</View>
);

const styles = StyleSheet.create({
  card: {
    gap: spacing.$12,
    padding: spacing.$16,
    borderRadius: radius.$16,
    backgroundColor: colors.white,
  },
});
