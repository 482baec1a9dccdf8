/*
 * Draws a thin line, horizontal by default.
 */
import { type DimensionValue, View } from 'react-native';

export interface DividerProps {
  vertical?: boolean;
  margin?: number;
  width?: DimensionValue;
  height?: DimensionValue;
  color?: string;
}

/**
 * `vertical` also picks the default size and the axis of the margin, so the space lies on both
 * sides of the line.
 */
export const Divider = ({
  vertical = false,
  margin = 8,
  width = vertical ? 1 : '100%',
  height = vertical ? 11 : 1,
  color = '#EAEAEA',
}: DividerProps) => (
  <View
    style={[
      { width, height, backgroundColor: color },
      vertical ? { marginHorizontal: margin } : { marginVertical: margin },
    ]}
  />
);
