/*
 * Renders a ready-made component, a text button, an icon button or an empty spacer, whichever the
 * props call for first. The buttons share one style and are disabled when there is no press
 * handler.
 */
import type { ReactNode } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { colors, spacing } from '@/theme';
import type { IconKey } from '@/theme/pictures';
import { PressableIcon } from '../buttons/PressableIcon';
import { Text } from '../Text';

interface HeaderActionProps {
  component?: ReactNode;
  text?: string;
  icon?: IconKey;
  iconColor?: string;
  iconLabel: string;
  onPress?: () => void;
  backgroundColor: string;
}

/** One side of a header. Shows the first that is set of `component`, `text` and `icon`. */
export function HeaderAction(props: HeaderActionProps) {
  const { component, text, icon, iconColor, iconLabel, onPress, backgroundColor } = props;
  // Returned as it is: the handler, label and background colour do not reach it.
  if (component) return component;
  if (text) {
    return (
      <TouchableOpacity
        accessibilityRole="button"
        activeOpacity={0.8}
        disabled={!onPress}
        onPress={onPress}
        style={[styles.action, { backgroundColor }]}
      >
        <Text text={text} size="14" weight="500" style={styles.text} />
      </TouchableOpacity>
    );
  }
  // Also reached when `text` is an empty string.
  if (icon) {
    return (
      <PressableIcon
        icon={icon}
        size={24}
        accessibilityLabel={iconLabel}
        color={iconColor}
        disabled={!onPress}
        onPress={onPress}
        containerStyle={[styles.action, { backgroundColor }]}
      />
    );
  }
  // Keeps a small width free, so that a title does not touch the edge of the row.
  return <View style={[styles.spacer, { backgroundColor }]} />;
}

/**
 * The full height makes the touch area as high as the header row, which has a fixed height.
 */
const styles = StyleSheet.create({
  action: {
    height: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: spacing.$2,
  },
  text: { color: colors.tint },
  spacer: { width: 16 },
});
