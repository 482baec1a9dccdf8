import { View } from 'react-native';
import { type BlurViewProps, tints } from './blurProps';

/** React Native cannot blur the background of a view, so this only tints it. */
export const BlurView = ({ amount, type = 'light', style, ...props }: BlurViewProps) => (
  <View {...props} style={[{ backgroundColor: tints[type] }, style]} />
);
