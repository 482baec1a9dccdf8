import type { StyleProp, ViewStyle } from 'react-native';
import { Pressable, type PressableProps } from 'react-native-gesture-handler';

export interface GHPressableProps extends Omit<PressableProps, 'style'> {
  style?: StyleProp<ViewStyle>;
}

/** For content that also takes gestures, such as rows that are dragged. */
export const GHPressable = ({ style, ...rest }: GHPressableProps) => (
  <Pressable {...rest} style={({ pressed }) => [style, pressed && { opacity: 0.8 }]} />
);
