/*
 * Offers colours in a scrolling grid and reports the chosen one through `onSelectColor`. It keeps
 * no selection of its own: the ring follows `selectedColor`, which the caller must update. The
 * eyedropper button just calls `onPickColor`, so a colour picked that way has to come back through
 * `selectedColor`.
 */
import type { ReactNode } from 'react';
import { Image, ScrollView, StyleSheet, TouchableOpacity, View } from 'react-native';
import { ColorPickerDialog } from '@/services/ColorPickerDialog';
import { quietly } from '@/services/quietly';
import { colors } from '@/theme';
import { IMG_VIDEO_CANVAS_COLOR_EYEDROPPER, IMG_VIDEO_CANVAS_COLOR_PICKER } from '@/theme/pictures';
import { controlStyles } from '../controls/look';
import { ColorDisc } from './ColorDisc';
import { PRESET_COLORS } from './presetColors';

export interface SwatchesProps {
  selectedColor: string;
  onSelectColor(color: string): void;
  /**
   * Must be in upper case, because `selectedColor` is upper-cased before the comparison and these
   * are not. Repeats are allowed; selecting one rings its twin too, as with "#B3A6A0" in the
   * presets.
   */
  swatches?: readonly string[];
  /** Adds an eyedropper button. */
  onPickColor?(): void;
  /**
   * Has no effect without `onPickColor`, since the eyedropper is then absent.
   */
  isPickerActive?: boolean;
}

interface ItemProps {
  label: string;
  selected?: boolean;
  onPress(): void;
  children: ReactNode;
}

const SIZE = 32;
/**
 * 32 for the disc, plus a gap of 2 and a border of 2 on either side, makes 40.
 */
const RING = SIZE + 8;

/**
 * The border is there when unselected too, but transparent, so selecting an item does not move its
 * content.
 */
const Item = ({ label, selected = false, onPress, children }: ItemProps) => (
  <TouchableOpacity
    accessibilityRole="button"
    accessibilityLabel={label}
    accessibilityState={{ selected }}
    onPress={() => onPress()}
    style={[controlStyles.centered, styles.item, selected && styles.selected]}
  >
    {children}
  </TouchableOpacity>
);

/** Buttons for the eyedropper and the system's colour dialog, followed by the preset colours. */
export function Swatches(props: SwatchesProps) {
  const { selectedColor, onSelectColor, swatches = PRESET_COLORS, onPickColor } = props;
  // Opens the dialog with the current colour. A falsy result leaves the selection as it was.
  async function chooseFreely() {
    const color = await ColorPickerDialog.show(selectedColor);
    if (color) onSelectColor(color);
  }
  return (
    <ScrollView showsVerticalScrollIndicator={false} style={styles.scroller}>
      <View style={styles.grid}>
        {onPickColor && (
          <Item label="取色" selected={props.isPickerActive} onPress={onPickColor}>
            <Image source={IMG_VIDEO_CANVAS_COLOR_EYEDROPPER} style={styles.picture} />
          </Item>
        )}
        <Item label="自定义颜色" onPress={() => quietly(chooseFreely())}>
          <Image source={IMG_VIDEO_CANVAS_COLOR_PICKER} style={styles.picture} />
        </Item>
        {swatches.map((color, place) => (
          <Item
            // biome-ignore lint/suspicious/noArrayIndexKey: some colours stand twice
            key={place}
            label={color}
            selected={color === selectedColor.toUpperCase()}
            onPress={() => onSelectColor(color)}
          >
            <ColorDisc color={color} size={SIZE} />
          </Item>
        ))}
      </View>
    </ScrollView>
  );
}

/**
 * Four rows of 40 with gaps of 6 take 184 of the 208 points, so part of a fifth row stays visible.
 */
const styles = StyleSheet.create({
  scroller: { maxHeight: 208 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 6 },
  item: {
    width: RING,
    height: RING,
    borderWidth: 2,
    borderRadius: RING / 2,
    borderColor: colors.transparent,
  },
  selected: { borderColor: colors.tint },
  picture: { width: SIZE, height: SIZE },
});
