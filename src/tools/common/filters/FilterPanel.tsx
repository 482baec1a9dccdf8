/*
 * Lays out the controls for a video or picture filter, with the tab bar below them.
 * `settings.mode` decides which controls exist: switching tabs unmounts one set and mounts the
 * other, while the chosen values stay in the shared `settings`. The controls change that object
 * directly, and whatever observes it follows.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { hapticSelection } from '@/services/haptics';
import { colors, spacing } from '@/theme';
import { SliderRow } from '../controls/SliderRow';
import { UnderlineTabs } from '../controls/UnderlineTabs';
import { FilterPresetSelector, type FilterPresetSelectorProps } from './FilterPresetSelector';
import type { FilterMode, FilterSettings } from './FilterSettings';
import { ManualAdjustPanel } from './ManualAdjustPanel';

const TABS: { id: FilterMode; title: string }[] = [
  { id: 'preset', title: '预设滤镜' },
  { id: 'manual', title: '手动调色' },
];

/**
 * Reads the intensity in an observer of its own, so that dragging the slider doesn't render the
 * whole panel and its preset list again. A reset returns to 100, the full strength.
 */
const IntensitySlider = observer(({ settings }: { settings: FilterSettings }) => (
  <SliderRow
    label="强度"
    value={settings.intensity}
    min={0}
    max={100}
    step={1}
    onValueChange={settings.setIntensity}
    onReset={() => settings.setIntensity(100)}
    style={styles.slider}
  />
));

/** Two tabs: presets with their intensity, and manual adjustments. */
export const FilterPanel = observer((props: FilterPresetSelectorProps) => {
  const { settings } = props;
  // The tab bar holds no selection itself: it shows `settings.mode`, which changes here.
  function switchTo(mode: FilterMode) {
    hapticSelection();
    settings.setMode(mode);
  }
  return (
    <View style={styles.panel}>
      {settings.mode === 'preset' ? (
        <>
          <IntensitySlider settings={settings} />
          <FilterPresetSelector {...props} />
        </>
      ) : (
        <ManualAdjustPanel settings={settings} />
      )}
      <UnderlineTabs tabs={TABS} selected={settings.mode} onSelect={switchTo} style={styles.tabs} />
    </View>
  );
});

const styles = StyleSheet.create({
  panel: { paddingTop: spacing.$8, backgroundColor: colors.white },
  slider: { paddingHorizontal: spacing.$16 },
  tabs: {
    marginTop: spacing.$4,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.border,
  },
});
