import { StyleSheet } from 'react-native';
import { colors, radius, spacing } from '@/theme';

/** What the tools' controls use beyond the theme. */
export const controlColors = {
  label: colors.textSecondary,
  dim: colors.textHint,
  fill: '#F2F3F5',
  selectedFill: '#E8F3FF',
  /** Behind white text on a picture. */
  scrim: 'rgba(0, 0, 0, 0.55)',
} as const;

export const controlStyles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  centered: { alignItems: 'center', justifyContent: 'center' },
  label: { color: controlColors.label },
  dim: { color: controlColors.dim },
  disabled: { opacity: 0.5 },
  /** The dark card on which a tool shows its picture or video. */
  stage: {
    flex: 1,
    marginHorizontal: spacing.page,
    marginTop: spacing.$12,
    borderRadius: radius.$16,
    backgroundColor: colors.black,
    overflow: 'hidden',
  },
  /** The content of a tool that is a column of cards. */
  cards: { gap: spacing.$12, paddingHorizontal: spacing.page, paddingVertical: spacing.$12 },
});
