/*
 * Gives the shared selectable cell the size used in the grid and puts a copy button in its corner.
 * The selection props and `onPress` pass through unchanged to `SourceContentMultiItem`. The button
 * comes after the children, so it lies on top of the picture.
 */
import type { ReactNode } from 'react';
import { StyleSheet, type ViewStyle } from 'react-native';
import { PressableIcon } from '@/components';
import { colors, scale } from '@/theme';
import { SourceContentMultiItem } from '../components/SourceContentMultiItem';

interface Props {
  /** Overrides the default size. */
  style?: ViewStyle;
  index: number;
  selected: boolean;
  onSelectChange: () => void;
  onPress?: () => void;
  /**
   * Without this the cell has no copy button.
   */
  onCopyLinkPress?: () => void;
  children?: ReactNode;
}

/** Numbered cell that can be selected, opened and copied. */
export const SourceContentGridMultiItem = ({
  style,
  onCopyLinkPress,
  children,
  ...item
}: Props) => (
  <SourceContentMultiItem {...item} style={[styles.cell, style]}>
    {children}
    {onCopyLinkPress && (
      <PressableIcon
        icon="link_2"
        size={12}
        color={colors.white}
        accessibilityLabel="复制链接"
        hitSlop={6}
        containerStyle={styles.link}
        onPress={onCopyLinkPress}
      />
    )}
  </SourceContentMultiItem>
);

/**
 * With `aspectRatio` undefined, width and height alone set the size. A caller's `style` comes
 * later in the array and replaces them.
 */
const styles = StyleSheet.create({
  cell: { width: 110.67 * scale, height: 140 * scale, aspectRatio: undefined },
  link: {
    position: 'absolute',
    left: 8,
    bottom: 8,
    width: 26,
    height: 26,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 13,
    backgroundColor: colors.scrim,
  },
});
