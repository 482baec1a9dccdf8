/*
 * Draws the tracks of a mix to scale below a ruler, followed by a legend with their names. Marks
 * and bars both get their position from `share`, a percentage of the mix length, so they line up
 * at any width without measuring. Tapping a bar or a legend entry selects the track through
 * `MixTool`, which also pauses the player.
 */
import { observer } from 'mobx-react-lite';
import { Pressable, StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import { formatDuration } from '@/services/formatters';
import { colors, radius, spacing } from '@/theme';
import { controlStyles } from '@/tools/common/controls/look';
import { ToolCard } from '@/tools/common/controls/ToolCard';
import type { MixTool } from './MixTool';
import { trackColor } from './tracks';

/** Step of the ruler for mixes up to the given duration, in seconds. */
const STEPS = [
  { upTo: 10, step: 2 },
  { upTo: 30, step: 5 },
  { upTo: 60, step: 10 },
  { upTo: 180, step: 30 },
];
/** More labels would overlap. */
const MAX_MARKS = 7;

/**
 * Takes the step from the table, or whole minutes above 180 s. A mix of 25 s has a step of 5 and
 * marks from 0 to 25. For 500 s, 500 / 60 / 7 is about 1.19 and rounds up to 2 minutes, so the
 * marks are 0, 120, 240, 360 and 480.
 */
function marksOf(seconds: number): number[] {
  const step =
    STEPS.find(({ upTo }) => seconds <= upTo)?.step ?? 60 * Math.ceil(seconds / 60 / MAX_MARKS);
  // The added one is the mark at 0. The end gets a mark only if it is a multiple of the step: 9 s
  // with a step of 2 stops at 8.
  return Array.from({ length: Math.floor(seconds / step) + 1 }, (_, index) => index * step);
}

/** Shows the tracks as bars below a ruler. */
export const MixTimeline = observer(({ tool }: { tool: MixTool }) => {
  const { length } = tool;
  const { items, selectedIndex } = tool.clips;
  // Without tracks the length is 0, and `share` would divide by it.
  if (length <= 0) return null;
  // In a mix of 4000 ms, an offset of 1000 gives 25% and a duration of 3000 gives 75%. `as const`
  // keeps the type a percentage, since a plain string isn't accepted as a position or width.
  const share = (time: number) => `${(time / length) * 100}%` as const;
  const total = `总时长: ${formatDuration(length / 1000)}`;
  // Marks are in seconds and are turned back into milliseconds for `share`. The light overlay in a
  // bar shows the volume but stops at the full height: 50% fills half of the bar, and 150% looks
  // the same as 100%.
  return (
    <ToolCard
      title="混音时间轴"
      accessory={<Text text={total} size="12" style={controlStyles.dim} />}
    >
      <View style={styles.drawing}>
        <View style={styles.ruler}>
          {marksOf(length / 1000).map((time) => (
            <View key={time} style={[styles.mark, { left: share(time * 1000) }]}>
              <View style={styles.tick} />
              <Text text={formatDuration(time)} size="9" style={controlStyles.dim} />
            </View>
          ))}
        </View>
        {items.map(({ id, name, offset, duration, volume }, index) => (
          <Pressable
            key={id}
            onPress={() => tool.select(index)}
            style={[
              styles.bar,
              { left: share(offset), width: share(duration), backgroundColor: trackColor(index) },
              index === selectedIndex && styles.selectedBar,
            ]}
          >
            <View style={[styles.level, { height: `${Math.min(volume, 100)}%` }]} />
            <Text text={`${index + 1}. ${name}`} size="10" numberOfLines={1} style={styles.label} />
          </Pressable>
        ))}
      </View>
      <View style={styles.legend}>
        {items.map(({ id, name }, index) => (
          <Pressable
            key={id}
            accessibilityRole="button"
            onPress={() => tool.select(index)}
            style={[controlStyles.row, styles.chip, index === selectedIndex && styles.selectedChip]}
          >
            <View style={[styles.dot, { backgroundColor: trackColor(index) }]} />
            <Text text={name} size="12" numberOfLines={1} style={styles.name} />
          </Pressable>
        ))}
      </View>
    </ToolCard>
  );
});

/**
 * A mark is 40 wide and moved left by half of that, which centres its tick and label on the time.
 * `minWidth` keeps a very short track visible and easy to tap, although its bar is then wider than
 * its share.
 */
const styles = StyleSheet.create({
  drawing: { gap: spacing.$4 },
  ruler: {
    height: 24,
    marginBottom: spacing.$4,
    borderBottomWidth: 1,
    borderBottomColor: colors.border,
  },
  mark: { position: 'absolute', width: 40, marginLeft: -20, alignItems: 'center', gap: spacing.$2 },
  tick: { width: 1, height: 6, backgroundColor: colors.palette.neutral500 },
  bar: {
    minWidth: 20,
    height: 28,
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: radius.$6,
    opacity: 0.7,
  },
  selectedBar: {
    opacity: 1,
    borderWidth: 2,
    borderColor: colors.white,
    boxShadow: '0px 1px 4px 0px rgba(0, 0, 0, 0.25)',
  },
  level: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    backgroundColor: 'rgba(255, 255, 255, 0.15)',
  },
  label: { marginLeft: spacing.$6, color: colors.white },
  legend: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.$8 },
  chip: {
    gap: spacing.$4,
    paddingHorizontal: spacing.$8,
    paddingVertical: spacing.$4,
    borderWidth: 1,
    borderRadius: radius.$12,
    borderColor: colors.transparent,
    backgroundColor: colors.fill,
  },
  selectedChip: { borderColor: colors.tint, backgroundColor: colors.tintFill },
  dot: { width: 8, height: 8, borderRadius: 4 },
  name: { maxWidth: 80, color: colors.textSecondary },
});
