/*
 * Shows which split result is open, as its number out of the total, with a button on either side
 * for the previous and the next one. It holds no state: `runs` and `runIndex` come from the
 * parent's store, and a press only reports the wanted index through `onShowRun`. Both are read
 * while the observer renders, so the bar follows when the store changes them.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { Button, Text } from '@/components';
import { colors, spacing } from '@/theme';
import { controlStyles } from '../controls/look';
import { ToolCard } from '../controls/ToolCard';
import { splitColors } from './look';
import type { Segment } from './SplitPoints';
import type { SplitRuns } from './SplitRuns';

interface RunBarProps {
  runs: Pick<SplitRuns<Segment>, 'runs' | 'runIndex'>;
  onShowRun(index: number): void;
}

/** Switches between the results of several splits; hidden if there is only one. */
export const RunBar = observer(({ runs: { runs, runIndex }, onShowRun }: RunBarProps) => {
  if (runs.length < 2) return null;
  const button = (text: string, step: 1 | -1) => {
    // A missing neighbour disables the button. With three results, index 0 looks up `runs[-1]` and
    // index 2 looks up `runs[3]`, both undefined. An enabled button therefore passes on an index
    // that exists.
    const disabled = !runs[runIndex + step];
    const color = disabled ? splitColors.disabled : colors.tint;
    // One icon serves both directions; the button for the next result turns it by 180 degrees.
    const arrow = { icon: 'back_small', size: 14, color } as const;
    return (
      <Button
        {...(step < 0
          ? { iconProps: arrow }
          : { rightIconProps: { ...arrow, style: styles.turned } })}
        type="text"
        text={text}
        disabled={disabled}
        hitSlop={12}
        textProps={{ size: '14', style: { color } }}
        onPress={() => onShowRun(runIndex + step)}
        style={styles.button}
      />
    );
  };
  return (
    <ToolCard style={[controlStyles.row, styles.bar]}>
      {button('上一个', -1)}
      <View style={controlStyles.row}>
        <Text text="第" size="14" style={controlStyles.label} />
        <Text text={runIndex + 1} size="16" weight="700" style={styles.number} />
        <Text text={`/${runs.length}次切割`} size="14" style={controlStyles.label} />
      </View>
      {button('下一个', 1)}
    </ToolCard>
  );
});

const styles = StyleSheet.create({
  bar: { justifyContent: 'space-between', paddingVertical: spacing.$12 },
  button: { opacity: 1 },
  number: { marginHorizontal: spacing.$2, color: colors.tint },
  turned: { transform: [{ rotate: '180deg' }] },
});
