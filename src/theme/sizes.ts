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

/** In milliseconds. */
export const timing = { quick: 300 } as const;

/** At the start, since screens do not adapt when the window is resized. */
export const windowWidth = Dimensions.get('window').width;

/** Scale factor for sizes of the design, which is 375 points wide. */
export const scale = windowWidth / 375;
