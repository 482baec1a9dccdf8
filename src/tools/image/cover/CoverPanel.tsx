/*
 * Edits the settings of a cover through four panels, of which one is visible at a time. The panels
 * read the current `cut` and pass only the fields they change to `change`, which replaces the
 * whole object and so makes the observers render again. The bar below switches panels and also
 * offers a reset. Which tab is active is local state, so a reset of the settings doesn't affect
 * it.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import { spacing } from '@/theme';
import {
  IMG_IMAGE_THREE_COVER_ICON_BORDER,
  IMG_IMAGE_THREE_COVER_ICON_GRID,
  IMG_IMAGE_THREE_COVER_ICON_NUMBER,
  IMG_IMAGE_THREE_COVER_ICON_RATIO,
  IMG_IMAGE_THREE_COVER_ICON_RESET,
  IMG_IMAGE_THREE_COVER_ICON_SELECTED,
  IMG_IMAGE_THREE_COVER_ICON_UNSELECTED,
} from '@/theme/pictures';
import { IconBar } from '@/tools/common/controls/IconBar';
import { OptionTiles } from '@/tools/common/controls/OptionTiles';
import { SliderRow } from '@/tools/common/controls/SliderRow';
import { AspectRatioSelector } from '@/tools/common/layouts/AspectRatioSelector';
import { type CoverSettings, PIECE_RATIOS } from './CoverSettings';
import { GRIDS, NUMBER_STYLES } from './choices';

type Props = { settings: CoverSettings };

/**
 * Columns and rows are compared one by one, because an option also carries its icons while `cut`
 * holds just the numbers. `change` can be taken out of `settings` only because the store binds its
 * methods.
 */
const Grids = observer(({ settings: { cut, change } }: Props) => (
  <OptionTiles
    options={GRIDS}
    size={48}
    columns={GRIDS.length}
    labelOf={({ columns, rows }) => `${columns * rows}宫格`}
    isSelected={({ columns, rows }) => columns === cut.columns && rows === cut.rows}
    onSelect={({ columns, rows }) => change({ columns, rows })}
    renderPicture={({ icon, selectedIcon }, { selected }) => (
      <Image source={selected ? selectedIcon : icon} style={styles.picture} />
    )}
    style={styles.padded}
  />
));

const Ratios = observer(({ settings: { cut, change } }: Props) => (
  <AspectRatioSelector
    ratios={PIECE_RATIOS}
    selectedRatio={cut.ratio}
    onSelectRatio={(ratio) => change({ ratio })}
  />
));

/**
 * Styles are stored as zero-based indices, but labelled from 1. Switching the numbers off disables
 * the styles without clearing `numberStyle`, so the earlier choice returns when they are switched
 * on again.
 */
const Numbers = observer(({ settings: { cut, change } }: Props) => (
  <>
    <Pressable
      accessibilityRole="checkbox"
      aria-checked={cut.isNumbered}
      style={[styles.padded, styles.tick]}
      onPress={() => change({ isNumbered: !cut.isNumbered })}
    >
      <Image
        source={
          cut.isNumbered
            ? IMG_IMAGE_THREE_COVER_ICON_SELECTED
            : IMG_IMAGE_THREE_COVER_ICON_UNSELECTED
        }
        style={styles.mark}
      />
      <Text text="显示序号" size="13" />
    </Pressable>
    <OptionTiles
      options={[...NUMBER_STYLES.keys()]}
      hideLabels
      disabled={!cut.isNumbered}
      labelOf={(style) => `样式${style + 1}`}
      isSelected={(style) => style === cut.numberStyle}
      onSelect={(numberStyle) => change({ numberStyle })}
      renderPicture={(style) => <Image source={NUMBER_STYLES[style]} style={styles.picture} />}
      style={styles.padded}
    />
  </>
));

/**
 * The width is in units that depend on the sheet, see `borderUnit`. If the shorter side has 720
 * pixels, a unit is 2 pixels and the maximum of 50 is 100 pixels.
 */
const Border = observer(({ settings: { cut, change } }: Props) => (
  <View style={styles.padded}>
    <SliderRow
      label="边框"
      min={0}
      max={50}
      step={1}
      value={cut.border}
      onValueChange={(border) => change({ border })}
    />
  </View>
));

/**
 * Has to stay below the panels, which are constants and must be initialised first. Being outside
 * the component, the entries keep their identity between renders, which the comparison with
 * `active` needs.
 */
const TABS = [
  { label: '宫格', icon: IMG_IMAGE_THREE_COVER_ICON_GRID, Panel: Grids },
  { label: '比例', icon: IMG_IMAGE_THREE_COVER_ICON_RATIO, Panel: Ratios },
  { label: '序号', icon: IMG_IMAGE_THREE_COVER_ICON_NUMBER, Panel: Numbers },
  { label: '边框', icon: IMG_IMAGE_THREE_COVER_ICON_BORDER, Panel: Border },
];

/**
 * Reads nothing from `cut` itself, so it works without `observer`; the panels do the observing.
 */
export function CoverPanel({ settings }: Props) {
  const [active, setActive] = useState(TABS[0]!);
  const tabs = TABS.map((tab) => ({
    ...tab,
    selected: tab === active,
    // Stores the original entry, not the copy made here; a copy would never equal an entry of
    // `TABS`, and no tab would appear selected.
    onPress: () => setActive(tab),
  }));
  // The method is passed without its object and relies on the binding in `CoverSettings`.
  const reset = { label: '重置', icon: IMG_IMAGE_THREE_COVER_ICON_RESET, onPress: settings.reset };
  return (
    <>
      <View style={styles.panel}>
        <active.Panel settings={settings} />
      </View>
      <IconBar items={[...tabs, reset]} />
    </>
  );
}

/**
 * The fixed height keeps the bar in place when panels of different heights replace each other.
 */
const styles = StyleSheet.create({
  panel: { height: 100, justifyContent: 'center', gap: spacing.$8 },
  padded: { paddingHorizontal: spacing.$16 },
  picture: { width: 36, height: 36 },
  tick: {
    flexDirection: 'row',
    alignSelf: 'flex-start',
    alignItems: 'center',
    gap: spacing.$6,
    height: 28,
  },
  mark: { width: 16, height: 16 },
});
