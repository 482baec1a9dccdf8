/*
 * Holds the sizes, colours and styles that the task screens share. Module-level styles call scaled
 * once, when they load, so their sizes don't follow a later change of the window. On a window 197
 * wide, 60 points become 30.
 */
import { StyleSheet } from 'react-native';
import { colors, radius, spacing, windowWidth } from '@/theme';

/** Scales a size from the design, which is 394 points wide. */
export const scaled = (points: number): number => (points * windowWidth) / 394;

export const taskColors = {
  red: '#FF4949',
  paleRed: '#FFF0F0',
  green: '#53B97E',
  paleGreen: '#E9F7EF',
  orange: '#FF8A3D',
  paleOrange: '#FFF3E8',
  /** For text on gold. */
  darkRed: '#A8320F',
};

export const rewardGradient = [taskColors.red, taskColors.orange];

/**
 * Meant to be combined in style arrays, where later entries win, so a screen's own style goes
 * after these.
 */
export const look = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  spread: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  card: { padding: spacing.$16, borderRadius: radius.$16, backgroundColor: colors.white },
  page: { paddingHorizontal: spacing.page, paddingBottom: spacing.$24, gap: spacing.$12 },
  hairline: { borderBottomWidth: StyleSheet.hairlineWidth, borderColor: colors.border },
  text: { color: colors.text },
  hint: { color: colors.textHint },
  red: { color: taskColors.red },
  white: { color: colors.white },
  link: { color: colors.tint },
  centred: { textAlign: 'center' },
  heavy: { fontWeight: '900' },
});
