import { StyleSheet } from 'react-native';
import { colors } from '@/theme';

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
});
