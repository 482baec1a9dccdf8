/*
 * Draws one subtitle with a text field, a button for each of its two times and one to delete it.
 * The row keeps no copy of the text: each change goes to `cues` under the id of the cue, and the
 * observer redraws with the new value. Deleting goes through `onFirstTap`, because the next row
 * may move up under the finger and a double tap would delete that one too.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, TextInput, View } from 'react-native';
import { Button } from '@/components';
import { onFirstTap } from '@/services/doubleTap';
import { colors, radius, spacing } from '@/theme';
import { formatPosition } from '@/tools/common/format';
import type { Cues } from './Cues';
import type { Cue } from './subtitleJob';

/**
 * The keys are both the fields read from the cue and the edge passed to `moveEdge`. `as const`
 * keeps them as literal types, without which `cue[edge]` wouldn't type-check.
 */
const EDGES = [
  ['start', '开始'],
  ['end', '结束'],
] as const;

interface Props {
  /**
   * Its times are in seconds and are multiplied by 1000 for the labels.
   */
  cue: Cue;
  cues: Cues;
}

/** Row of a subtitle. A tap on one of its times sets it to the playhead. */
export const CueRow = observer(({ cue, cues }: Props) => (
  <View style={styles.cue}>
    <TextInput
      // Also scrolls a new row into view.
      autoFocus
      value={cue.text}
      placeholder="请输入字幕"
      placeholderTextColor={colors.palette.neutral500}
      onChangeText={(text) => cues.write(cue.id, text)}
      style={styles.input}
    />
    <View style={styles.buttons}>
      {EDGES.map(([edge, label]) => (
        <Button
          key={edge}
          text={`${label} ${formatPosition(cue[edge] * 1000, 1)}`}
          textProps={{ size: '12' }}
          radius={radius.$6}
          style={styles.time}
          onPress={() => cues.moveEdge(cue.id, edge)}
        />
      ))}
      <Button
        type="text"
        text="删除"
        textProps={{ size: '12', style: styles.remove }}
        hitSlop={8}
        style={styles.last}
        onPress={(event) => onFirstTap(event, () => cues.remove(cue.id))}
      />
    </View>
  </View>
));

/**
 * The automatic margin of `last` takes up the free space and so pushes the delete button to the
 * right edge, away from the two times.
 */
const styles = StyleSheet.create({
  cue: {
    padding: spacing.$10,
    paddingTop: 0,
    borderRadius: radius.$10,
    backgroundColor: colors.fill,
  },
  input: { height: 40, padding: 0, fontSize: 14, color: colors.text },
  buttons: { flexDirection: 'row', alignItems: 'center', gap: spacing.$8 },
  time: { height: 28, paddingHorizontal: spacing.$10 },
  last: { marginLeft: 'auto' },
  remove: { color: colors.error },
});
