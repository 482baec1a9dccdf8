/*
 * Draws one tappable row with a label, a disc in the current colour, an optional text and an
 * arrow; it holds no state and leaves opening the sheet to `onPress`.
 */
import { type StyleProp, StyleSheet, TouchableOpacity, type ViewStyle } from 'react-native';
import { Icon, Text } from '@/components';
import { $styles, spacing } from '@/theme';
import { controlStyles } from '../controls/look';
import { ColorDisc } from './ColorDisc';

interface ColorRowProps {
  /**
   * Also what a screen reader announces for the row.
   */
  label: string;
  color: string;
  /** Text beside the colour, such as its hex code. */
  text?: string;
  /**
   * Called without arguments; the press event is not passed on.
   */
  onPress(): void;
  style?: StyleProp<ViewStyle>;
}

/** Shows a colour; tapping it should open a colour sheet. */
export const ColorRow = ({ label, color, text, onPress, style }: ColorRowProps) => (
  <TouchableOpacity
    accessibilityRole="button"
    accessibilityLabel={label}
    activeOpacity={0.7}
    onPress={() => onPress()}
    style={[controlStyles.row, styles.row, style]}
  >
    <Text text={label} size="14" style={[controlStyles.label, $styles.flex1]} />
    <ColorDisc color={color} size={24} />
    {text && <Text text={text} size="13" style={controlStyles.dim} />}
    <Icon icon="arrow_black" size={14} />
  </TouchableOpacity>
);

/**
 * A minimum instead of a fixed height, so larger system text can stretch the row.
 */
const styles = StyleSheet.create({ row: { minHeight: 44, gap: spacing.$8 } });
