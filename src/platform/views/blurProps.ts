import type { ViewProps } from 'react-native';

export interface BlurViewProps extends ViewProps {
  /** How far the blur reaches, in points. */
  amount?: number;
  type?: 'light' | 'dark';
}

/** What lies over the blurred ground. */
export const tints = { light: 'rgba(255,255,255,0.35)', dark: 'rgba(0,0,0,0.5)' };
