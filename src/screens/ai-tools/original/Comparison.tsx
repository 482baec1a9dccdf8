/*
 * Shows a rewritten text with its differences from the original marked. Comparison holds the state
 * of the switch, and DiffText turns the runs from computeDiff into nested spans. The type of a run
 * picks its background from the same marks that color the legend, so the two stay alike.
 */
import { memo, useState } from 'react';
import { Text as Span, StyleSheet, View } from 'react-native';
import { Switch, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { computeDiff } from './computeDiff';

interface Texts {
  originalText: string;
  newText: string;
}

/**
 * The diff is costly for long texts, so memo skips it while both texts and the switch stay the
 * same. With the switch off, nothing is compared and deleted letters disappear, as they are not
 * part of newText.
 */
const DiffText = memo(({ originalText, newText, showDiff }: Texts & { showDiff: boolean }) => (
  <Span style={styles.text}>
    {showDiff
      ? computeDiff(originalText, newText).map(({ type, text }, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a run is known by its place in the text
          <Span key={index} style={marks[type]}>
            {text}
          </Span>
        ))
      : newText}
  </Span>
));

/** Rewritten text with its originality rate, a legend, and a switch that hides the marks. */
export function Comparison({ rate, ...texts }: Texts & { rate?: number | string }) {
  const [showDiff, setShowDiff] = useState(true);
  // A rate of 0 is shown as 0%, since just null and undefined turn into '--'.
  return (
    <>
      <Text text={`改写已完成，原创度：${rate ?? '--'}%`} size="15" weight="600" />
      <View style={styles.legend}>
        <Text text="表示删除" size="12" style={[styles.chip, marks.delete]} />
        <Text text="表示新增" size="12" style={[styles.chip, marks.insert]} />
        <Text text="改写显示" size="13" style={styles.label} />
        <Switch
          accessibilityLabel="改写显示"
          size="small"
          value={showDiff}
          onValueChange={setShowDiff}
        />
      </View>
      <DiffText {...texts} showDiff={showDiff} />
    </>
  );
}

/**
 * The keys must match the run types of computeDiff. For 'abc' and 'abd', 'ab' stays plain, 'c'
 * gets the delete color and 'd' the insert color.
 */
const marks = StyleSheet.create({
  equal: {},
  delete: { backgroundColor: '#FFCBCB' },
  insert: { backgroundColor: '#E1E8FF' },
});

const styles = StyleSheet.create({
  text: { fontSize: 14, lineHeight: 22, color: colors.textStrong },
  legend: { flexDirection: 'row', alignItems: 'center', gap: spacing.$8 },
  chip: { paddingHorizontal: spacing.$8, paddingVertical: 3, borderRadius: radius.$4 },
  label: { flex: 1, textAlign: 'right', color: colors.textSecondary },
});
