/*
 * Makes a single icon pressable. `style` and `size` shape the picture, while `containerStyle`
 * shapes the touch area around it.
 */
import type { Ref } from 'react';
import {
  type StyleProp,
  TouchableOpacity,
  type TouchableOpacityProps,
  type View,
  type ViewStyle,
} from 'react-native';
import { IconPicture, type IconPictureProps } from '../Icon';

/** Enlarges the touch area of the small `close_1` icon. */
export const CLOSE_1_TOUCH_HIT_SLOP = { top: 12, right: 12, bottom: 12, left: 12 };

export interface PressableIconProps
  extends IconPictureProps,
    Omit<TouchableOpacityProps, 'style' | 'children'> {
  /** What a press does, for screen readers. */
  accessibilityLabel: string;
  containerStyle?: StyleProp<ViewStyle>;
  ref?: Ref<View>;
}

/**
 * The wider touch area is only a default for `close_1`, and a caller's `hitSlop` replaces it. A
 * container 20 wide, as in `CloseCircle`, reacts over 20 + 12 + 12 = 44.
 */
export const PressableIcon = ({
  icon,
  color,
  size,
  style,
  containerStyle,
  activeOpacity = 0.5,
  hitSlop = icon === 'close_1' ? CLOSE_1_TOUCH_HIT_SLOP : undefined,
  ...rest
}: PressableIconProps) => (
  <TouchableOpacity
    accessibilityRole="button"
    {...rest}
    activeOpacity={activeOpacity}
    hitSlop={hitSlop}
    style={containerStyle}
  >
    <IconPicture icon={icon} color={color} size={size} style={style} />
  </TouchableOpacity>
);
