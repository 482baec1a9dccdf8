import { View, type ViewStyle } from 'react-native';
import { type BlurViewProps, tints } from './blurProps';

export const BlurView = ({ amount = 10, type = 'light', style, ...props }: BlurViewProps) => {
  const blur = { backgroundColor: tints[type], backdropFilter: `blur(${amount}px)` } as ViewStyle;
  return <View {...props} style={[blur, style]} />;
};
