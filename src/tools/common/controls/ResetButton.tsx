/*
 * Draws a reset icon that can be pressed, and calls `onPress` without the touch event. The
 * `subject` is added to the accessibility label, which tells apart several buttons that show only
 * the icon.
 */
import { Image, StyleSheet, TouchableOpacity } from 'react-native';
import { Text } from '@/components';
import { spacing } from '@/theme';
import { IMG_IMAGE_THREE_COVER_ICON_RESET } from '@/theme/pictures';
import { controlStyles } from './look';

interface ResetButtonProps {
  onPress(): void;
  /** Name of the single value to reset; the button then shows only its icon. */
  subject?: string;
}

/**
 * An empty `subject` counts as none: the caption stays, and nothing is added to the accessibility
 * label.
 */
export const ResetButton = ({ onPress, subject }: ResetButtonProps) => (
  <TouchableOpacity
    accessibilityRole="button"
    accessibilityLabel={`重置${subject ?? ''}`}
    hitSlop={10}
    onPress={() => onPress()}
    style={[controlStyles.row, styles.button]}
  >
    <Image source={IMG_IMAGE_THREE_COVER_ICON_RESET} style={styles.picture} />
    {!subject && <Text text="重置" size="13" style={controlStyles.label} />}
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  button: { gap: spacing.$4 },
  picture: { width: 20, height: 20 },
});
