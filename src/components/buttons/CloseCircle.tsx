import type { StyleProp, ViewStyle } from 'react-native';
import { StyleSheet } from 'react-native';
import { colors } from '@/theme';
import { PressableIcon } from './PressableIcon';

export interface CloseCircleProps {
  onPress: () => void;
  /** Scales the size and position, e.g. with a dialog. */
  scale?: number;
  /** Overrides the position. */
  style?: StyleProp<ViewStyle>;
}

/** A small white close button in the top right corner of a card or sheet. */
export const CloseCircle = ({ onPress, scale = 1, style }: CloseCircleProps) => {
  const side = 20 * scale;
  const corner = 16 * scale;
  return (
    <PressableIcon
      icon="close_1"
      size={9.18 * scale}
      accessibilityLabel="关闭"
      containerStyle={[
        styles.circle,
        { top: corner, right: corner, width: side, height: side, borderRadius: side / 2 },
        style,
      ]}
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
