/*
 * Makes an image pressable, with one pair of measures for the touch area and the picture.
 */
import type { Ref } from 'react';
import {
  Image,
  type ImageSourcePropType,
  type ImageStyle,
  type StyleProp,
  TouchableOpacity,
  type TouchableOpacityProps,
  type View,
} from 'react-native';

export interface ImageButtonProps extends TouchableOpacityProps {
  source: ImageSourcePropType;
  /** What the image says or shows, for screen readers. */
  accessibilityLabel: string;
  /** Size of the image and of the touch area. */
  width?: number;
  height?: number;
  imageStyle?: StyleProp<ImageStyle>;
  ref?: Ref<View>;
}

export function ImageButton({
  source,
  width,
  height,
  style,
  imageStyle,
  activeOpacity = 0.5,
  children,
  ...rest
}: ImageButtonProps) {
  // A measure left out adds nothing, so the styles decide it. On the touch area this beats
  // `style`, but on the picture `imageStyle` beats this: width 24 with an image width of 16 gives
  // a small picture in a larger target.
  const size = [width !== undefined && { width }, height !== undefined && { height }];
  return (
    <TouchableOpacity
      accessibilityRole="button"
      {...rest}
      activeOpacity={activeOpacity}
      style={[style, size]}
    >
      <Image source={source} style={[size, imageStyle]} />
      {children}
    </TouchableOpacity>
  );
}
