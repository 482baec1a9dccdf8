import type { StyleProp, ViewStyle } from 'react-native';
import { Pressable, type PressableProps } from 'react-native-gesture-handler';

export interface GHPressableProps extends Omit<PressableProps, 'style'> {
  style?: StyleProp<ViewStyle>;
}

/** A pressable for content with gestures of its own, such as draggable rows. */
export const GHPressable = ({ style, ...rest }: GHPressableProps) => (
  <Pressable {...rest} style={({ pressed }) => [style, pressed && { opacity: 0.8 }]} />
);
