const palette = {
  neutral100: '#FFFFFF',
  neutral150: '#F5F5F5',
  neutral200: '#F3F3F3',
  neutral300: '#D7CEC9',
  neutral400: '#E9EDF6',
  neutral500: '#BABABA',
  neutral600: '#868686',
  neutral700: '#404040',
  neutral800: '#020711',
  neutral900: '#000000',
  primary: '#2388FF',
  primary10: 'rgba(61, 138, 255, 0.1)',
  primary20: 'rgba(61, 138, 255, 0.2)',
  angry: '#FF5621',
  angry15: 'rgba(255, 86, 33, 0.15)',
  success: '#0FCA7B',
  overlay10: 'rgba(21, 21, 21, 0.1)',
  overlay20: 'rgba(21, 21, 21, 0.2)',
  overlay58: 'rgba(21, 21, 21, 0.58)',
} as const;

export const colors = {
  palette,
  transparent: 'rgba(0, 0, 0, 0)',
  black: palette.neutral900,
  white: palette.neutral100,
  text: palette.neutral800,
  textDim: palette.neutral600,
  background: palette.neutral200,
  border: palette.neutral400,
  tint: palette.primary,
  tintInactive: palette.neutral300,
  tint10: palette.primary10,
  separator: palette.neutral300,
  error: palette.angry,
  errorBackground: palette.angry15,
  videoBackground: '#30394C',
  success: palette.success,
  textStrong: '#222222',
  textSecondary: '#4E5969',
  textMuted: '#666666',
  textHint: '#86909C',
  link: '#3D8AFF',
  /** Marks unread or new items. */
  alert: '#FF3B30',
  /** Warns about the cost of a choice. */
  caution: '#F35252',
  /** Background of timelines. */
  track: '#1A1A1A',
  /** Voices and related elements. */
  voice: '#7B3DFF',
  /** Background of fields, chips and tiles on white. */
  fill: '#F4F5F7',
  /** Like `fill`, for larger areas. */
  fillLight: '#F7F8FA',
  /** Background of selected elements. */
  tintFill: '#EAF3FF',
  /** Background of white text on a picture. */
  scrim: 'rgba(0, 0, 0, 0.5)',
  /** Translucent white. */
  frosted: 'rgba(255, 255, 255, 0.7)',
} as const;

export const gradients = {
  /** Main button of a screen. */
  primary: ['#76ADFF', '#3888FF'],
  /** Background of a dialog's card, from top to bottom. */
  dialog: ['#E5EFFF', '#FEFEFF', '#FFFFFF'],
};
