/*
 * Passes the animation to the native player, by default starting at once and repeating.
 */
import LottieView, { type AnimationObject } from 'lottie-react-native';
import type { LottieProps } from './lottieProps';

export const Lottie = ({ source, autoPlay = true, loop = true, ...props }: LottieProps) => (
  <LottieView {...props} source={source as AnimationObject} autoPlay={autoPlay} loop={loop} />
);
