import type { StyleProp, ViewStyle } from 'react-native';

export interface LottieProps {
  /** The parsed JSON of the animation. */
  source: object;
  /** Both are true by default. */
  autoPlay?: boolean;
  loop?: boolean;
  speed?: number;
  resizeMode?: 'contain' | 'cover';
  style?: StyleProp<ViewStyle>;
  onAnimationFinish?(): void;
}
