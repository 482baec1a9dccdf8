/*
 * Draws a picture from `ICONS` by its key, either bare with `IconPicture` or inside a view with
 * `Icon`. In `Icon`, `style` goes to the picture, while `containerStyle` and the other view props
 * go to the view around it.
 */
import {
  type ColorValue,
  Image,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  View,
  type ViewProps,
  type ViewStyle,
} from 'react-native';
import { ICONS, type IconKey } from '@/theme/pictures';

export interface IconPictureProps {
  icon: IconKey;
  /** Tints the whole icon; by default, it keeps its own colours. */
  color?: ColorValue;
  /** Width and height; by default, those of the image. */
  size?: number;
  style?: StyleProp<ImageStyle>;
}

export interface IconProps extends IconPictureProps, Omit<ViewProps, 'style'> {
  containerStyle?: StyleProp<ViewStyle>;
}

export function IconPicture({ icon, color, size, style }: IconPictureProps) {
  const square = size === undefined ? null : { width: size, height: size };
  // `style` comes last and wins: size 14 with a style width of 20 gives 20 by 14.
  const flat: ImageStyle = StyleSheet.flatten([square, style]);
  // Takes these two out of the style to pass them as image props. A `tintColor` in the style beats
  // `color`.
  const { resizeMode = 'contain', tintColor = color, ...box } = flat;
  return <Image source={ICONS[icon]} resizeMode={resizeMode} tintColor={tintColor} style={box} />;
}

export const Icon = ({ icon, color, size, style, containerStyle, ...rest }: IconProps) => (
  <View {...rest} style={containerStyle}>
    <IconPicture icon={icon} color={color} size={size} style={style} />
  </View>
);
