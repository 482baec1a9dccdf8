/*
 * Lets the user pick a canvas ratio from a row of icons with labels. The selection is controlled
 * by the parent: a tap only reports the ratio, and the highlight moves when `selectedRatio`
 * changes.
 */
import { Image, StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import { colors, spacing } from '@/theme';
import { controlStyles } from '../controls/look';
import { Options } from '../controls/Options';
import type { CanvasRatio } from './ratios';

interface AspectRatioSelectorProps {
  ratios: readonly CanvasRatio[];
  /**
   * Compared by identity, so it must be an object from `ratios`. An equal copy would leave the row
   * without a highlight.
   */
  selectedRatio: CanvasRatio;
  onSelectRatio(ratio: CanvasRatio): void;
}

/**
 * `icons` holds the normal picture first and the selected one second. The fixed height of the
 * shape area keeps labels aligned under icons of different heights.
 */
const renderRatio = ({ label, icons, iconSize }: CanvasRatio, selected: boolean) => (
  <View style={styles.ratio}>
    <View style={[controlStyles.centered, styles.shape]}>
      <Image source={icons[selected ? 1 : 0]} style={iconSize} />
    </View>
    <Text text={label} size="12" style={selected ? styles.selected : controlStyles.dim} />
  </View>
);

/** Scrolling row of aspect ratios, each with an icon of its shape. */
export const AspectRatioSelector = (props: AspectRatioSelectorProps) => (
  <Options
    options={props.ratios}
    labelOf={({ label }) => label}
    isSelected={(ratio) => ratio === props.selectedRatio}
    onSelect={props.onSelectRatio}
    renderOption={renderRatio}
    gap={spacing.$16}
    style={styles.strip}
  />
);

const styles = StyleSheet.create({
  strip: { paddingHorizontal: spacing.$16, paddingVertical: spacing.$8 },
  ratio: { minWidth: 40, alignItems: 'center', gap: spacing.$4 },
  shape: { height: 54 },
  selected: { color: colors.tint },
});
