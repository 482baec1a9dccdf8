/*
 * Holds the styles that the page's cards share, meant for combining in arrays: a later entry wins,
 * so warningBox after box replaces just the background.
 */
import { StyleSheet } from 'react-native';
import { colors, radius, spacing } from '@/theme';

export const card = StyleSheet.create({
  padded: { gap: spacing.$10, padding: spacing.$12 },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.$8 },
  box: { padding: spacing.$10, borderRadius: radius.$10, backgroundColor: colors.fill },
  warningBox: { backgroundColor: colors.errorBackground },
  warning: { color: colors.error },
  dim: { color: colors.textDim },
  body: { lineHeight: 19, color: colors.textSecondary },
  tint: { color: colors.tint },
});
