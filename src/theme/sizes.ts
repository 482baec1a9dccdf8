import { Dimensions } from 'react-native';

export const spacing = {
  $2: 2,
  $4: 4,
  $6: 6,
  $8: 8,
  $10: 10,
  $12: 12,
  $14: 14,
  $16: 16,
  $18: 18,
  $20: 20,
  $24: 24,
  /** Side margin of a page. */
  page: 10,
} as const;

export const radius = {
  $2: 2,
  $4: 4,
  $6: 6,
  $8: 8,
  $10: 10,
  $12: 12,
  $14: 14,
  $16: 16,
  $18: 18,
  $20: 20,
  full: '50%',
} as const;

/** Milliseconds. */
export const timing = { quick: 300 } as const;

/** Layouts are drawn for a window 375 points wide; what must keep their proportions is multiplied by this. */
export const scale = Dimensions.get('window').width / 375;
