import { View } from 'react-native';
import { type GradientProps, linearGradient } from './gradientProps';
import { useSize } from './useSize';

export function Gradient({ colors, locations, start, end, angle, style, ...props }: GradientProps) {
  const { size, measure } = useSize(props.onLayout);
  const image = linearGradient({ colors, locations, start, end, angle }, size);
  // An angle runs from edge to edge, whatever the size is.
  return (
    <View
      {...props}
      style={[{ experimental_backgroundImage: image }, style]}
      onLayout={angle === undefined ? measure : props.onLayout}
    />
  );
}
