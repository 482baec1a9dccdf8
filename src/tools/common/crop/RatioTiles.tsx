/*
 * Shows crop ratios as tiles, by configuring `OptionTiles` and drawing a small glyph for each
 * ratio. The selection belongs to the parent: a choice goes out through `onSelectRatio` and comes
 * back as `selectedRatio`.
 */
import { Image, StyleSheet, View } from 'react-native';
import { radius, spacing } from '@/theme';
import { IMG_VIDEO_GRID_ICON_PHOTO } from '@/theme/pictures';
import { OptionTiles } from '../controls/OptionTiles';
import type { CropRatio } from './cropArea';

interface RatioTilesProps {
  ratios: readonly CropRatio[];
  /**
   * Matched by `id`, so a copy of the ratio object still marks its tile as selected.
   */
  selectedRatio: CropRatio;
  /** Also called when the selected ratio is tapped again. */
  onSelectRatio(ratio: CropRatio): void;
}

/** With more ratios than this, the row scrolls. */
const MAX_COLUMNS = 5;

/** Lets the user choose an aspect ratio. */
export function RatioTiles({ ratios, selectedRatio, onSelectRatio }: RatioTilesProps) {
  // Five ratios give five columns and size 48; six give no column count and size 44.
  const fits = ratios.length <= MAX_COLUMNS;
  return (
    <OptionTiles
      variant="filled"
      options={ratios}
      columns={fits ? ratios.length : undefined}
      size={fits ? 48 : 44}
      gap={spacing.$12}
      labelOf={({ label }) => label}
      isSelected={({ id }) => id === selectedRatio.id}
      onSelect={onSelectRatio}
      renderPicture={({ icon }, { color }) => <Glyph icon={icon} color={color} />}
      style={styles.row}
    />
  );
}

function Glyph({ icon, color }: { icon: CropRatio['icon']; color: string }) {
  if (icon === 'original') {
    return <Image source={IMG_VIDEO_GRID_ICON_PHOTO} tintColor={color} style={styles.square} />;
  }
  // The remaining icon names double as keys of `styles`, so a new kind of icon needs an entry of
  // the same name there. For example, `landscape` becomes an outline of 26 by 16.
  if (icon !== 'free')
    return <View style={[styles.outline, styles[icon], { borderColor: color }]} />;
  // Only two opposite corners are drawn, so that the shape stays open. Each is 10 wide in a square
  // of 22, which leaves a gap of 2 between them.
  return (
    <View style={styles.square}>
      <View style={[styles.corner, styles.topLeft, { borderColor: color }]} />
      <View style={[styles.corner, styles.bottomRight, { borderColor: color }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { paddingHorizontal: spacing.$16, paddingVertical: spacing.$12 },
  square: { width: 22, height: 22 },
  portrait: { width: 16, height: 26 },
  landscape: { width: 26, height: 16 },
  custom: { width: 18, height: 24 },
  outline: { borderWidth: 2, borderRadius: radius.$2 },
  corner: { position: 'absolute', width: 10, height: 10 },
  topLeft: { top: 0, left: 0, borderTopWidth: 2, borderLeftWidth: 2 },
  bottomRight: { right: 0, bottom: 0, borderRightWidth: 2, borderBottomWidth: 2 },
});
