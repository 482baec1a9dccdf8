/*
 * Row of icon buttons for undo, redo, reset and comparison with the original picture. The buttons
 * get the controller's methods as they are, which works because the controller binds them to
 * itself. The bar is an observer, so changes of canUndo, canRedo and showOriginal render it again.
 */
import { observer } from 'mobx-react-lite';
import {
  Image,
  type ImageSourcePropType,
  type ImageStyle,
  StyleSheet,
  TouchableOpacity,
  View,
} from 'react-native';
import { $styles, colors, spacing } from '@/theme';
import { IMG_IMAGE_WM_COMPARE, IMG_IMAGE_WM_REDO, IMG_IMAGE_WM_RESET } from '@/theme/pictures';
import { Colors } from './constants';
import type { ImageWMController } from './ImageWMController';

/**
 * Undo uses the redo picture, mirrored by a horizontal scale of -1. Reset is never disabled: with
 * no marks and no edits, the controller's reset does nothing.
 */
export const ImageWMActionBar = observer(({ controller }: { controller: ImageWMController }) => (
  <View style={styles.bar}>
    <Action
      label="撤销"
      source={IMG_IMAGE_WM_REDO}
      style={styles.mirrored}
      disabled={!controller.canUndo}
      onPress={controller.undo}
    />
    <Action
      label="重做"
      source={IMG_IMAGE_WM_REDO}
      disabled={!controller.canRedo}
      onPress={controller.redo}
    />
    <Action label="重置" source={IMG_IMAGE_WM_RESET} onPress={controller.reset} />
    <View style={$styles.flex1} />
    <Action
      label="对比"
      source={IMG_IMAGE_WM_COMPARE}
      color={controller.showOriginal ? Colors.primary : undefined}
      onPress={controller.toggleCompare}
    />
  </View>
));

interface ActionProps {
  label: string;
  source: ImageSourcePropType;
  /**
   * Tint while the button is enabled. The gray of a disabled button takes precedence over it.
   */
  color?: string;
  disabled?: boolean;
  /**
   * Applied last, so it overrides the icon's other styles.
   */
  style?: ImageStyle;
  onPress(): void;
}

const Action = ({ label, source, color, disabled, style, onPress }: ActionProps) => (
  <TouchableOpacity
    accessibilityRole="button"
    accessibilityLabel={label}
    disabled={disabled}
    style={styles.action}
    onPress={onPress}
  >
    <Image
      source={source}
      tintColor={disabled ? colors.palette.neutral500 : color}
      style={[styles.icon, disabled && styles.disabled, style]}
    />
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', paddingHorizontal: spacing.$8, paddingVertical: spacing.$2 },
  action: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 24, height: 24 },
  mirrored: { transform: [{ scaleX: -1 }] },
  disabled: { opacity: 0.6 },
});
