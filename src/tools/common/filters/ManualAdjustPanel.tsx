/*
 * Lets the user pick one manual colour adjustment from a strip of tiles and set it with the slider
 * above. Both parts share one FilterSettings store: a tapped tile goes to `selectAdjustment`,
 * which gives the slider a new label, range and value, and a moved slider goes to `adjust`, which
 * writes under the selected key. The store's methods are handed over without a wrapper, which
 * works because FilterSettings binds them with `autoBind`.
 */
import { observer } from 'mobx-react-lite';
import { Image, StyleSheet } from 'react-native';
import { spacing } from '@/theme';
import { OptionTiles } from '../controls/OptionTiles';
import { SliderRow } from '../controls/SliderRow';
import { ADJUSTMENT_ITEMS } from './adjustmentItems';
import type { FilterSettings } from './FilterSettings';

interface ManualAdjustPanelProps {
  settings: FilterSettings;
}

/**
 * A component of its own, so that the reading of `adjustments` stays in here: while the slider
 * moves, MobX renders this part again and leaves the tile strip alone. Reset writes 0 to the
 * selected adjustment only; 0 is its default and lies within both kinds of range, -100 to 100 and
 * 0 to 100.
 */
const AdjustmentSlider = observer(({ settings }: ManualAdjustPanelProps) => {
  // Label, key and limits come from one item, so they change together. Going from brightness to
  // vignette turns the range from -100..100 into 0..100 and shows the stored vignette value in the
  // same render.
  const { key, name, min, max } = settings.selectedAdjustment;
  return (
    <SliderRow
      label={name}
      value={settings.adjustments[key]}
      min={min}
      max={max}
      step={1}
      onValueChange={settings.adjust}
      onReset={() => settings.adjust(0)}
      style={styles.slider}
    />
  );
});

/** A slider, and below it the choice of the value that it changes. */
export const ManualAdjustPanel = observer(({ settings }: ManualAdjustPanelProps) => {
  // Read here and not inside `isSelected`, because MobX tracks only what this component reads
  // during its own render; a callback run by OptionTiles would not subscribe it. The comparison is
  // by identity, which holds since the store keeps a reference to the very item from
  // ADJUSTMENT_ITEMS.
  const selected = settings.selectedAdjustment;
  return (
    <>
      <AdjustmentSlider settings={settings} />
      <OptionTiles
        options={ADJUSTMENT_ITEMS}
        labelOf={({ name }) => name}
        isSelected={(item) => item === selected}
        onSelect={settings.selectAdjustment}
        variant="round"
        size={44}
        gap={spacing.$16}
        renderPicture={({ icon }, { color }) => (
          <Image source={icon} tintColor={color} style={styles.icon} />
        )}
        style={styles.strip}
      />
    </>
  );
});

/**
 * May stand below the components, as they read it only when they render, after the module has
 * loaded.
 */
const styles = StyleSheet.create({
  slider: { paddingHorizontal: spacing.$16 },
  strip: { height: 80, alignItems: 'center', paddingHorizontal: spacing.$16 },
  icon: { width: 24, height: 24 },
});
