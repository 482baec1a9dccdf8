import type { ViewProps } from 'react-native';

export interface BlurViewProps extends ViewProps {
  /** Blur radius in points. */
  amount?: number;
  type?: 'light' | 'dark';
}

/** Colours on top of the blurred background. */
export const tints = { light: 'rgba(255,255,255,0.35)', dark: 'rgba(0,0,0,0.5)' };
