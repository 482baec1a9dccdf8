import type { StyleProp, ViewStyle } from 'react-native';

export interface LottieProps {
  /** The animation's own data, as a JSON file gives it. */
  source: object;
  /** Both true unless said otherwise. */
  autoPlay?: boolean;
  loop?: boolean;
  speed?: number;
  resizeMode?: 'contain' | 'cover';
  style?: StyleProp<ViewStyle>;
  onAnimationFinish?(): void;
}
