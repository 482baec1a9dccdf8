/*
 * Draws one cell: content that can be pressed, a number badge and a radio for selecting it. The
 * radio is a sibling above the press area, not a child, so selecting and opening stay separate
 * actions. The cell is controlled: it shows `selected` and reports changes, but stores nothing.
 */
import type { ReactNode } from 'react';
import {
  type GestureResponderEvent,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { PressableButton, Radio, Text } from '@/components';
import { colors, radius } from '@/theme';
import { CELL_RATIO } from './cellSize';

export interface SourceContentMultiItemProps {
  /**
   * Applied after the cell's own style. Without it the cell fills the width of its parent and
   * takes its height from `CELL_RATIO`, for example 134 at a width of 110.
   */
  style?: StyleProp<ViewStyle>;
  /** Zero-based. The cell shows it plus 1. */
  index?: number;
  /** Picture or text of the cell. */
  children?: ReactNode;
  selected?: boolean;
  onSelectChange?(selected: boolean): void;
  /**
   * If missing, the press area is disabled.
   */
  onPress?(event: GestureResponderEvent): void;
}

/**
 * The badge ignores touches, so a press on the number reaches the content below. Without an index
 * there is no badge, and the radio gets a label without a number.
 */
export const SourceContentMultiItem = ({
  style,
  index,
  children,
  selected = false,
  onSelectChange,
  onPress,
}: SourceContentMultiItemProps) => (
  <View style={[styles.cell, style]}>
    <PressableButton
      // Not a button, because the content may contain buttons.
      accessibilityRole="imagebutton"
      accessibilityLabel={index === undefined ? undefined : `查看第${index + 1}项`}
      disabled={!onPress}
      onPress={onPress}
      style={StyleSheet.absoluteFill}
    >
      {children}
    </PressableButton>
    {index !== undefined && (
      <View pointerEvents="none" style={styles.badge}>
        <Text text={index + 1} size="10" weight="600" style={styles.number} />
      </View>
    )}
    <Radio
      accessibilityLabel={index === undefined ? '选择' : `选择第${index + 1}项`}
      checked={selected}
      onChange={onSelectChange}
      hitSlop={6}
      containerStyle={styles.radio}
    />
  </View>
);

const styles = StyleSheet.create({
  cell: {
    width: '100%',
    aspectRatio: CELL_RATIO,
    overflow: 'hidden',
    borderRadius: radius.$10,
    backgroundColor: colors.border,
  },
  badge: {
    position: 'absolute',
    top: 8,
    left: 8,
    minWidth: 18,
    height: 18,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 4,
    borderRadius: radius.$4,
    backgroundColor: 'rgba(78, 89, 105, 0.7)',
  },
  number: { color: colors.white },
  radio: { position: 'absolute', top: 6, right: 6 },
});
