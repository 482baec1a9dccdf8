/*
 * Draws the label of a tab in its active or inactive colour, and passes presses and its measured
 * place up to the bar.
 */
import { type LayoutRectangle, Pressable, StyleSheet } from 'react-native';
import { Text } from '@/components';
import { platformSizes } from '@/screens/download';
import { colors } from '@/theme';

/**
 * Here x is relative to the row, which is also the parent of the underline, so the bar can use it
 * without conversion. The vertical position is left out because the underline is fixed to the
 * bottom.
 */
export type TabLayout = Pick<LayoutRectangle, 'x' | 'width' | 'height'>;

interface Props {
  label: string;
  isSelected: boolean;
  onPress: () => void;
  onLayout: (layout: TabLayout) => void;
  activeColor?: string;
  inactiveColor?: string;
}

export const TabBarItem = ({
  label,
  isSelected,
  onPress,
  onLayout,
  activeColor = colors.link,
  inactiveColor = '#919597',
}: Props) => (
  <Pressable
    accessibilityRole="tab"
    accessibilityState={{ selected: isSelected }}
    onPress={onPress}
    onLayout={({ nativeEvent }) => {
      const { x, width, height } = nativeEvent.layout;
      onLayout({ x, width, height });
    }}
    style={({ pressed }) => [styles.item, pressed && styles.pressed]}
  >
    <Text
      text={label}
      size={platformSizes.colorfulTabBarLabelSize}
      weight="600"
      style={[styles.label, { color: isSelected ? activeColor : inactiveColor }]}
    />
  </Pressable>
);

/**
 * The row's own bottom padding holds the underline, and this one adds a space of 4 above it.
 */
const styles = StyleSheet.create({
  item: { flexShrink: 0, paddingBottom: 4 },
  pressed: { opacity: 0.8 },
  label: { textAlign: 'center' },
});
