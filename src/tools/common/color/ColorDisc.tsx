import { View } from 'react-native';
import { colors } from '@/theme';

/** White gets an outline, as it would be invisible on a white sheet. */
export const ColorDisc = ({ color, size }: { color: string; size: number }) => (
  <View
    style={{
      width: size,
      height: size,
      borderRadius: size / 2,
      borderWidth: color.toUpperCase() === colors.white ? 1 : 0,
      borderColor: colors.palette.overlay20,
      backgroundColor: color,
    }}
  />
);
