/*
 * Draws one row of the script list with its voice, text, length, time and actions. What it shows
 * comes from the workspace's version of the script, while the actions for deleting, editing and
 * dubbing receive the list's own item. Deleting and dubbing go through the list controller, and
 * the other two are handled here.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, Card, Divider, type RowProps, Text } from '@/components';
import { copy } from '@/services/clipboard';
import { navigate } from '@/services/navigation';
import { formatRecordTime } from '@/tasks';
import { colors, radius, spacing } from '@/theme';
import { VoiceSummary } from '../components/VoiceSummary';
import type { DubbingScript } from '../model/types';
import { scriptLength } from '../script/limit';
import { DubbingContentController } from '../workspace/DubbingContentController';
import { DubbingScriptController } from './DubbingScriptController';

export const ScriptCard = memo(({ item: script }: RowProps<DubbingScript>) => {
  const controller = DubbingScriptController.shared();
  // Read while rendering. The card is memoized and isn't an observer, so a new item makes it read
  // this again.
  const latest = DubbingContentController.shared().scripts.latestOf(script);
  // A script without text counts as empty, because trimEnd and scriptLength below need a string.
  const { text = '', voice_info, update_time } = latest;
  // Spread first into each button, so the last one can replace the type with its own. The const
  // assertion keeps 'info' a literal instead of widening it to string.
  const action = { type: 'info', textProps: { size: '13' }, style: styles.action } as const;
  // Trailing white space is cut only for display. The length and the copy use the whole text,
  // although the card shows no more than two lines.
  return (
    <Card style={styles.card}>
      {voice_info && (
        <VoiceSummary voice={voice_info} emotionId={latest.emotion_id} rates={latest} />
      )}
      <View style={styles.ground}>
        <Text text={text.trimEnd()} size="14" numberOfLines={2} style={styles.text} />
      </View>
      <View style={[styles.row, styles.facts]}>
        <Text text={`${scriptLength(text)}字`} size="12" style={styles.fact} />
        <Text text={formatRecordTime(update_time)} size="12" style={styles.fact} />
      </View>
      <Divider margin={0} />
      <View style={[styles.row, styles.actions]}>
        <Button {...action} text="删除" onPress={() => controller.didDeleteButtonClicked(script)} />
        <Button {...action} text="复制" onPress={() => copy(text)} />
        <Button {...action} text="编辑" onPress={() => navigate('DubbingScriptEdit', { script })} />
        <Button
          {...action}
          type="primary-linear-gradient"
          text="去配音"
          onPress={() => controller.didDubbingButtonClicked(script)}
        />
      </View>
    </Card>
  );
});

/**
 * In the lower row, actions comes after row in the style array, so its gap of spacing.$8 replaces
 * spacing.$4.
 */
const styles = StyleSheet.create({
  card: { marginTop: spacing.$10, marginHorizontal: spacing.page },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.$4 },

  ground: { padding: spacing.$10, borderRadius: radius.$10, backgroundColor: colors.fill },
  text: { lineHeight: 22, color: colors.textSecondary },
  facts: { justifyContent: 'space-between' },
  fact: { color: colors.textHint },
  actions: { justifyContent: 'flex-end', gap: spacing.$8 },
  action: { height: 32, paddingHorizontal: spacing.$14, borderRadius: radius.$10 },
});
