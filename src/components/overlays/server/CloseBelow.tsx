/*
 * Draws the close picture as a square with an enlarged touch area and a fixed label for screen
 * readers, while the caller decides where it goes and what a press does.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { IMG_CLOSE_1 } from '@/theme/pictures';
import { ImageButton } from '../../buttons/ImageButton';
import { CLOSE_1_TOUCH_HIT_SLOP } from '../../buttons/PressableIcon';

interface CloseBelowProps {
  size?: number;
  style: StyleProp<ViewStyle>;
  onPress: () => void;
}

/** Close button below a dialog that the server configures. */
export const CloseBelow = ({ size = 32, style, onPress }: CloseBelowProps) => (
  <ImageButton
    source={IMG_CLOSE_1}
    width={size}
    height={size}
    hitSlop={CLOSE_1_TOUCH_HIT_SLOP}
    accessibilityLabel="关闭"
    style={style}
    onPress={onPress}
  />
);
