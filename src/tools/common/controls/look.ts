import { StyleSheet } from 'react-native';
import { colors, radius, spacing } from '@/theme';

/** Colours of the tools' controls that the theme does not have. */
export const controlColors = {
  label: colors.textSecondary,
  dim: colors.textHint,
  fill: '#F2F3F5',
  selectedFill: '#E8F3FF',
  /** Background of white text on a picture. */
  scrim: 'rgba(0, 0, 0, 0.55)',
} as const;

export const controlStyles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  centered: { alignItems: 'center', justifyContent: 'center' },
  label: { color: controlColors.label },
  dim: { color: controlColors.dim },
  disabled: { opacity: 0.5 },
  /** Dark card that shows the tool's picture or video. */
  stage: {
    flex: 1,
    marginHorizontal: spacing.page,
    marginTop: spacing.$12,
    borderRadius: radius.$16,
    backgroundColor: colors.black,
    overflow: 'hidden',
  },
  /** Content of a tool that consists of a column of cards. */
  cards: { gap: spacing.$12, paddingHorizontal: spacing.page, paddingVertical: spacing.$12 },
});
