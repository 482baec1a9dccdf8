/*
 * Draws a dashed, pressable tile with a plus sign, in the size its caller passes so that it can
 * match the tiles beside it.
 */
import { StyleSheet, TouchableOpacity } from 'react-native';
import { Icon, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { controlStyles } from '../controls/look';
import type { Size } from '../geometry';

interface AddTileProps {
  size: Size;
  /** Label below the plus sign. */
  text?: string;
  onPress(): void;
}

/**
 * Without a `text` the tile shows the plus sign alone, and screen readers get 添加 instead. The
 * extra arrow function keeps the press event away from `onPress`, which is declared without
 * parameters.
 */
export const AddTile = ({ size, text, onPress }: AddTileProps) => (
  <TouchableOpacity
    accessibilityRole="button"
    accessibilityLabel={text ?? '添加'}
    activeOpacity={0.7}
    onPress={() => onPress()}
    style={[controlStyles.centered, styles.tile, size]}
  >
    <Icon icon="plus_1" size={24} color={colors.tint} />
    {text && <Text text={text} size="12" style={styles.text} />}
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  tile: {
    gap: spacing.$4,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: radius.$8,
    borderColor: colors.tint,
  },
  text: { color: colors.tint },
});
