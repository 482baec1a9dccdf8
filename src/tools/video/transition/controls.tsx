/*
 * Lets the user choose a transition and its length. Both controls read the tool's
 * `selectedTransition` and write through `changeTransition`, each passing just the property it
 * edits. Durations are milliseconds throughout and become seconds only as text.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { spacing } from '@/theme';
import { LimitsSlider } from '@/tools/common/controls/LimitsSlider';
import { OptionChips } from '@/tools/common/controls/OptionChips';
import { OptionTiles } from '@/tools/common/controls/OptionTiles';
import { TipLine } from '@/tools/common/controls/TipLine';
import { TRANSITION_CATEGORIES, TRANSITION_PRESETS, type TransitionCategory } from './presets';
import type { TransitionTool } from './TransitionTool';

/**
 * Lower end of the slider in milliseconds, unless the clips allow even less.
 */
const SHORTEST = 300;

/**
 * Rounds to tenths of a second: 300 becomes "0.3s" and 417 becomes "0.4s".
 */
const formatTransitionDuration = (milliseconds: number) => `${(milliseconds / 1000).toFixed(1)}s`;

export const TransitionSelector = observer(({ tool }: { tool: TransitionTool }) => {
  // Browsing state only: showing another category leaves the selected transition unchanged until a
  // tile is pressed.
  const [shown, setShown] = useState<TransitionCategory['key']>('basic');
  // Undefined without a selected transition, and then no tile is highlighted.
  const selectedType = tool.selectedTransition?.type;
  return (
    <>
      <OptionChips
        options={TRANSITION_CATEGORIES}
        labelOf={({ name }) => name}
        isSelected={({ key }) => key === shown}
        onSelect={({ key }) => setShown(key)}
        chipStyle={styles.chip}
        style={styles.inset}
      />
      <OptionTiles
        // Scrolls back to the start for another category.
        key={shown}
        options={TRANSITION_PRESETS.filter(({ category }) => category === shown)}
        gap={spacing.$12}
        labelOf={({ name }) => name}
        isSelected={({ type }) => type === selectedType}
        onSelect={({ type }) => tool.changeTransition({ type })}
        renderPicture={({ iconSource }) => (
          <Image source={iconSource} resizeMode="contain" style={styles.picture} />
        )}
        style={styles.inset}
      />
    </>
  );
});

export const TransitionDurationSlider = observer(({ tool }: { tool: TransitionTool }) => {
  const { maxDuration } = tool;
  // Shows the actual duration, which is limited by short clips.
  const duration = Math.min(tool.selectedTransition?.duration ?? 0, maxDuration);
  // With a maximum of 208 both limits become 208 and the slider is disabled, so `min` never
  // exceeds `max`. Values are stored in steps of 100: a maximum of 450 is stored as 500, but still
  // shown as 450 because of the limit above.
  return (
    <View style={styles.inset}>
      <LimitsSlider
        label="转场时长"
        valueText={formatTransitionDuration(duration)}
        value={duration}
        min={Math.min(SHORTEST, maxDuration)}
        max={maxDuration}
        step={100}
        disabled={maxDuration <= SHORTEST}
        format={formatTransitionDuration}
        onValueChange={(value) =>
          tool.changeTransition({ duration: Math.round(value / 100) * 100 })
        }
      />
      <TipLine text="转场时长会从两段视频中各截取一半时间" />
    </View>
  );
});

const styles = StyleSheet.create({
  inset: { paddingHorizontal: spacing.$16 },
  chip: { paddingVertical: spacing.$4 },
  picture: { width: 44, height: 44 },
});
