/*
 * Colours for split points, their track and a disabled state.
 */
import { colors } from '@/theme';

export const splitColors = {
  point: '#FF6B00',
  selectedPoint: '#FF4D4F',
  track: colors.track,
  disabled: '#CBD5E0',
} as const;
