import { View, type ViewStyle } from 'react-native';
import { type BlurViewProps, tints } from './blurProps';

export const BlurView = ({ amount = 10, type = 'light', style, ...props }: BlurViewProps) => {
  const backdropFilter = amount ? `blur(${amount}px)` : undefined;
  const blur = { backgroundColor: tints[type], backdropFilter } as ViewStyle;
  return <View {...props} style={[blur, style]} />;
};
