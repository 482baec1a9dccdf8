/*
 * Shows the crop ratios as a row of equally wide buttons, each with a small drawing of its shape
 * above its label. The component keeps no selection of its own: a tap reports the ratio, and the
 * highlight moves once the parent passes it back as `selectedRatio`.
 */
import { Pressable, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { CROP_RATIOS, type CropRatio } from './cropRatios';

interface AspectRatioSelectorProps {
  selectedRatio: CropRatio;
  /** Also called for the ratio that is selected. */
  onSelectRatio(ratio: CropRatio): void;
}

/**
 * Outline sizes by the `icon` of a ratio. `free` is missing because `Glyph` draws it differently,
 * and an unknown icon falls back to the square.
 */
const boxes: Record<string, ViewStyle> = {
  square: { width: 22, height: 22 },
  portrait: { width: 16, height: 26 },
  landscape: { width: 26, height: 16 },
  custom: { width: 18, height: 24 },
};

/**
 * The free ratio has no fixed shape, so it appears as two opposite corners instead of a closed
 * outline.
 */
const Glyph = ({ icon, color }: { icon: string; color: string }) =>
  icon === 'free' ? (
    <View style={boxes.square}>
      <View style={[styles.corner, styles.topLeft, { borderColor: color }]} />
      <View style={[styles.corner, styles.bottomRight, { borderColor: color }]} />
    </View>
  ) : (
    <View style={[styles.outline, boxes[icon] ?? boxes.square, { borderColor: color }]} />
  );

/** One button a ratio. */
export function AspectRatioSelector({ selectedRatio, onSelectRatio }: AspectRatioSelectorProps) {
  const window = useWindowDimensions();
  // Subtracts the padding at both sides and a gap of 12 between neighbours, then shares the rest
  // equally. With five ratios in a window 375 wide, that is (375 - 32 - 48) / 5 = 59. The row's
  // `space-between` turns what was subtracted for the gaps into the actual spacing, so a change of
  // the padding must be repeated here.
  const width = (window.width - 32 - 12 * (CROP_RATIOS.length - 1)) / CROP_RATIOS.length;
  return (
    <View style={styles.row}>
      {CROP_RATIOS.map((ratio) => {
        // Compares ids, so a copy of a ratio counts as selected too.
        const isSelected = ratio.id === selectedRatio.id;
        return (
          <Pressable
            key={ratio.id}
            accessibilityRole="button"
            accessibilityState={{ selected: isSelected }}
            onPress={() => onSelectRatio(ratio)}
            style={[styles.button, { width }]}
          >
            <View style={[styles.tile, isSelected && styles.selectedTile]}>
              <Glyph icon={ratio.icon} color={isSelected ? colors.white : '#86909C'} />
            </View>
            <Text
              text={ratio.label}
              size="12"
              weight={isSelected ? '500' : '400'}
              style={{ color: isSelected ? colors.tint : '#86909C' }}
            />
          </Pressable>
        );
      })}
    </View>
  );
}

/**
 * `corner` sets only the size and position; `topLeft` and `bottomRight` each add two borders,
 * which form the angles of the free ratio.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingHorizontal: spacing.$16,
    paddingVertical: spacing.$12,
    backgroundColor: colors.white,
  },
  button: { alignItems: 'center', gap: spacing.$6 },
  tile: {
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.$10,
    backgroundColor: '#F2F3F5',
  },
  selectedTile: { backgroundColor: colors.tint },
  outline: { borderWidth: 2, borderRadius: radius.$2 },
  corner: { position: 'absolute', width: 10, height: 10 },
  topLeft: { top: 0, left: 0, borderTopWidth: 2, borderLeftWidth: 2 },
  bottomRight: { right: 0, bottom: 0, borderRightWidth: 2, borderBottomWidth: 2 },
});
