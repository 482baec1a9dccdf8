import { StyleSheet } from 'react-native';
import { colors, radius, spacing } from '@/theme';

/** Shared styles of the three text tabs. */
export const tabStyles = StyleSheet.create({
  panel: {
    flex: 1,
    overflow: 'hidden',
    borderTopLeftRadius: radius.$16,
    borderTopRightRadius: radius.$16,
    backgroundColor: colors.white,
  },
  content: { padding: spacing.$16, paddingBottom: 44 },
  text: { lineHeight: 32, textAlign: 'justify', color: colors.text },
  count: { position: 'absolute', right: spacing.$12, bottom: spacing.$10 },
});
