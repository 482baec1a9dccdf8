import { View } from 'react-native';
import { type BlurViewProps, tints } from './blurProps';

/** React Native cannot blur what lies behind a view; the tint alone sets it off. */
export const BlurView = ({ amount, type = 'light', style, ...props }: BlurViewProps) => (
  <View {...props} style={[{ backgroundColor: tints[type] }, style]} />
);
