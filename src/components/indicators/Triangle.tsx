/*
 * Shows a solid triangle that points up, down, left or right, using view borders alone.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { colors } from '@/theme';

export interface TriangleProps {
  width: number;
  height: number;
  color: string;
  direction?: 'up' | 'down' | 'left' | 'right';
  style?: StyleProp<ViewStyle>;
}

/** Draws a triangle with the borders of an empty view. */
export function Triangle({ width, height, color, direction = 'down', style }: TriangleProps) {
  // Half the width on each side puts the tip in the middle. For "down" with width 10 and height 6,
  // these are two clear borders of 5, under a coloured top border of 6.
  const upright = { borderLeftWidth: width / 2, borderRightWidth: width / 2 };
  const lying = { borderTopWidth: height / 2, borderBottomWidth: height / 2 };
  const borders = {
    up: { ...upright, borderBottomWidth: height, borderBottomColor: color },
    down: { ...upright, borderTopWidth: height, borderTopColor: color },
    left: { ...lying, borderRightWidth: width, borderRightColor: color },
    right: { ...lying, borderLeftWidth: width, borderLeftColor: color },
  };
  // Clears all four borders first; the chosen direction then colours one of them.
  const empty = { width: 0, height: 0, borderColor: colors.transparent };
  return <View style={[empty, borders[direction], style]} />;
}
