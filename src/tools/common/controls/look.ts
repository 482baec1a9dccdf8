import { StyleSheet } from 'react-native';

/** What the tools' controls use beyond the theme. */
export const controlColors = {
  label: '#4E5969',
  dim: '#86909C',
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
