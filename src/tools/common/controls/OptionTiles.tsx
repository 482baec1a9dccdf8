/*
 * Draws options as picture tiles, optionally with a badge, label and description. `Options`
 * handles layout and taps and calls `renderTile` for each option; that in turn calls the caller's
 * `renderPicture` with a colour that suits the tile's state. The variant decides fill, frame and
 * corner shape, and the caller keeps the selection.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { shrinkToFit, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { controlColors, controlStyles } from './look';
import { Options, type OptionsProps } from './Options';

/** Styles of the selected tile. */
const variants = {
  outline: { color: colors.tint, fill: controlColors.selectedFill, isFramed: true },
  filled: { color: colors.white, fill: colors.tint, isFramed: false },
  round: { color: colors.tint, fill: controlColors.selectedFill, isFramed: false },
};

interface OptionTilesProps<T> extends OptionsProps<T> {
  /**
   * Renders the tile's picture, centred and clipped. `color` contrasts with the tile's background.
   */
  renderPicture(option: T, state: { selected: boolean; color: string }): ReactNode;
  /** Width and height of a tile. */
  size?: number;
  /**
   * "outline" is the default and the one variant that frames the selected tile.
   */
  variant?: keyof typeof variants;
  /** For pictures that need no label. */
  hideLabels?: boolean;
  /** Short text at the tile's upper right. */
  badgeOf?(option: T): string | undefined;
}

/** Lets the user choose one of several pictures with labels. */
export function OptionTiles<T>({
  renderPicture,
  size = 56,
  variant = 'outline',
  hideLabels,
  badgeOf,
  ...props
}: OptionTilesProps<T>) {
  // `labelOf` is needed even with `hideLabels`, because `Options` uses it as the React key and the
  // accessibility label.
  const { labelOf, descriptionOf } = props;
  const { color, fill, isFramed } = variants[variant];
  // Half the size makes a circle, for example 20 for a tile of 40. The other variants keep a fixed
  // radius at any size.
  const borderRadius = variant === 'round' ? size / 2 : radius.$10;
  const shape = { width: size, height: size, borderRadius };
  // The frame comes after the picture so that it lies on top of it. The badge sits outside the
  // tile, whose `overflow: 'hidden'` would cut it off. `badgeOf` runs twice for a tile with a
  // badge, so it should have no side effects. The badge starts a fifth of the size right of the
  // centre: 8 points for a tile of 40, which is 12 before its right edge.
  const renderTile = (option: T, selected: boolean) => (
    <View style={styles.option}>
      <View style={[styles.tile, shape, selected && { backgroundColor: fill }]}>
        {renderPicture(option, { selected, color: selected ? color : controlColors.dim })}
        {selected && isFramed && <View style={[styles.frame, { borderRadius }]} />}
      </View>
      {!!badgeOf?.(option) && (
        <Text text={badgeOf(option)} size="9" style={[styles.badge, { marginLeft: size / 5 }]} />
      )}
      {!hideLabels && (
        <Text
          {...shrinkToFit}
          text={labelOf(option)}
          size="12"
          weight={selected ? '500' : '400'}
          style={selected ? styles.selectedLabel : controlStyles.dim}
        />
      )}
      {descriptionOf && (
        <Text text={descriptionOf(option)} size="10" numberOfLines={1} style={controlStyles.dim} />
      )}
    </View>
  );
  // `renderOption` follows the spread, so nothing in `props` can replace it.
  return <Options {...props} renderOption={renderTile} />;
}

/**
 * The frame overlays the tile instead of being its border, so selecting a tile leaves the space
 * for its picture unchanged.
 */
const styles = StyleSheet.create({
  option: { alignItems: 'center', gap: spacing.$6 },
  tile: {
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: controlColors.fill,
  },
  frame: { ...StyleSheet.absoluteFill, borderWidth: 2, borderColor: colors.tint },
  badge: {
    position: 'absolute',
    top: -spacing.$2,
    left: '50%',
    paddingHorizontal: spacing.$4,
    borderRadius: radius.$8,
    color: colors.white,
    backgroundColor: colors.tint,
  },
  selectedLabel: { color: colors.tint },
});
