/*
 * Draws the row of round buttons that turn and mirror a picture. It keeps no state: a press calls
 * back to the parent, and the mirror buttons light up from the flags in the transform that the
 * parent passes down again.
 */
import { Image, type ImageSourcePropType, StyleSheet, TouchableOpacity, View } from 'react-native';
import { colors, spacing } from '@/theme';
import {
  IMG_VIDEO_GRID_ICON_FLIP_HORIZONTAL,
  IMG_VIDEO_GRID_ICON_FLIP_VERTICAL,
  IMG_VIDEO_GRID_ICON_ROTATE,
} from '@/theme/pictures';
import { controlStyles } from '@/tools/common/controls/look';
import type { ImageTransform } from './cropJob';

interface TransformToolbarProps {
  transform: ImageTransform;
  onRotate(): void;
  onFlipH(): void;
  onFlipV(): void;
}

interface RoundButtonProps {
  label: string;
  picture: ImageSourcePropType;
  /**
   * Left out for rotating, which is an action and not a switch; the picture then keeps the
   * secondary colour.
   */
  selected?: boolean;
  onPress(): void;
}

/**
 * Wraps `onPress` to keep the touch event from being passed on to handlers that take no arguments.
 */
const RoundButton = ({ label, picture, selected, onPress }: RoundButtonProps) => (
  <TouchableOpacity
    accessibilityRole="button"
    accessibilityLabel={label}
    accessibilityState={{ selected }}
    onPress={() => onPress()}
    style={[controlStyles.centered, styles.button]}
  >
    <Image
      source={picture}
      tintColor={selected ? colors.tint : colors.textSecondary}
      style={styles.picture}
    />
  </TouchableOpacity>
);

/**
 * Both mirror buttons can be selected at once, as the flags are independent.
 */
export const TransformToolbar = ({
  transform,
  onRotate,
  onFlipH,
  onFlipV,
}: TransformToolbarProps) => (
  <View style={styles.row}>
    <RoundButton label="旋转" picture={IMG_VIDEO_GRID_ICON_ROTATE} onPress={onRotate} />
    <RoundButton
      label="水平翻转"
      picture={IMG_VIDEO_GRID_ICON_FLIP_HORIZONTAL}
      selected={transform.flipH}
      onPress={onFlipH}
    />
    <RoundButton
      label="垂直翻转"
      picture={IMG_VIDEO_GRID_ICON_FLIP_VERTICAL}
      selected={transform.flipV}
      onPress={onFlipV}
    />
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    justifyContent: 'center',
    gap: spacing.$16,
    paddingVertical: spacing.$8,
  },
  button: { width: 36, height: 36, borderRadius: 18, backgroundColor: colors.white, opacity: 0.9 },
  picture: { width: 22, height: 22 },
});
