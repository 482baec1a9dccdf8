/*
 * Draws a round close button whose circle and icon grow with one `scale`, without any state of its
 * own.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { StyleSheet } from 'react-native';
import { colors } from '@/theme';
import { PressableIcon } from '../../PressableIcon';

interface CloseCircleProps {
  onPress: () => void;
  scale?: number;
  /**
   * Has to place the button, as the circle is positioned absolutely and sets no offsets itself.
   */
  style: StyleProp<ViewStyle>;
}

/** The small white close button in the corner of a card. */
export const CloseCircle = ({ onPress, scale = 1, style }: CloseCircleProps) => {
  // Half of this is the corner radius, which makes a circle at any scale.
  const side = 20 * scale;
  return (
    <PressableIcon
      icon="close_1"
      size={9.18 * scale}
      accessibilityLabel="关闭"
      containerStyle={[styles.circle, { width: side, height: side, borderRadius: side / 2 }, style]}
      onPress={onPress}
    />
  );
};

const styles = StyleSheet.create({
  circle: {
    position: 'absolute',
    zIndex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.white,
  },
});
