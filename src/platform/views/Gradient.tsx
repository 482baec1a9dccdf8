import { View } from 'react-native';
import { type GradientProps, linearGradient } from './gradientProps';
import { useSize } from './useSize';

export function Gradient({ colors, locations, start, end, angle, style, ...props }: GradientProps) {
  const { size, measure } = useSize(props.onLayout);
  const image = linearGradient({ colors, locations, start, end, angle }, size);
  // A gradient given by an angle does not depend on the view's size.
  return (
    <View
      {...props}
      style={[{ experimental_backgroundImage: image }, style]}
      onLayout={angle === undefined ? measure : props.onLayout}
    />
  );
}
