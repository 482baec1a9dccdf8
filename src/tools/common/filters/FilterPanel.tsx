import { observer } from 'mobx-react-lite';
import { Pressable, StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import { hapticSelection } from '@/services/haptics';
import { colors, spacing } from '@/theme';
import { controlStyles } from '../controls/look';
import { SliderRow } from '../controls/SliderRow';
import { AdjustmentPanel } from './AdjustmentPanel';
import type { FilterMode, FilterSettings } from './FilterSettings';
import { PresetStrip, type PresetStripProps } from './PresetStrip';

const TABS: { mode: FilterMode; title: string }[] = [
  { mode: 'preset', title: '预设滤镜' },
  { mode: 'manual', title: '手动调色' },
];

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

/** Presets with their intensity on one tab, the manual values on the other. */
export const FilterPanel = observer((props: PresetStripProps) => {
  const { settings } = props;
  function switchTo(mode: FilterMode) {
    hapticSelection();
    settings.setMode(mode);
  }
  return (
    <View style={styles.panel}>
      {settings.mode === 'preset' ? (
        <>
          <IntensitySlider settings={settings} />
          <PresetStrip {...props} />
        </>
      ) : (
        <AdjustmentPanel settings={settings} />
      )}
      <View style={styles.tabs}>
        {TABS.map(({ mode, title }) => {
          const selected = mode === settings.mode;
          return (
            <Pressable
              key={mode}
              accessibilityRole="tab"
              accessibilityState={{ selected }}
              onPress={() => switchTo(mode)}
              style={styles.tab}
            >
              <Text
                text={title}
                size="15"
                weight={selected ? '600' : '400'}
                style={!selected && controlStyles.dim}
              />
              <View style={[styles.bar, selected && styles.selectedBar]} />
            </Pressable>
          );
        })}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  panel: { paddingTop: spacing.$8, backgroundColor: colors.white },
  slider: { paddingHorizontal: spacing.$16 },
  tabs: {
    flexDirection: 'row',
    marginTop: spacing.$4,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.border,
  },
  tab: {
    flex: 1,
    alignItems: 'center',
    gap: spacing.$4,
    paddingTop: spacing.$12,
    paddingBottom: spacing.$6,
  },
  bar: { width: 20, height: 3, borderRadius: 2 },
  selectedBar: { backgroundColor: colors.tint },
});
