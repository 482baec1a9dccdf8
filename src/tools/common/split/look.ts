export const splitColors = {
  point: '#FF6B00',
  selectedPoint: '#FF4D4F',
  track: '#1a1a1a',
  disabled: '#CBD5E0',
} as const;
