import dayjs from 'dayjs';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, Divider, type RowProps, Text } from '@/components';
import { copy } from '@/services/clipboard';
import { navigate } from '@/services/navigation';
import { colors, radius, spacing } from '@/theme';
import { AnchorAvatar } from '../components/avatars';
import { SheetCard } from '../components/DubbingSheet';
import { EmotionTag } from '../components/EmotionTag';
import { RatesChip } from '../components/RatesChip';
import { defaultSettings } from '../model/settings';
import type { DubbingScript, VoiceInfo } from '../model/types';
import { findEmotion } from '../model/voices';
import { scriptLength } from '../script/limit';
import { DubbingScriptController } from './DubbingScriptController';

function VoiceRow({ voice, script }: { voice: VoiceInfo; script: DubbingScript }) {
  const emotion = findEmotion(voice, script.emotion_id);
  const { speed_rate, volume_rate, pitch_rate } = { ...defaultSettings, ...script };
  return (
    <View style={[styles.row, styles.voice]}>
      <AnchorAvatar data={voice} size={71} tagHeight={20} />
      <View style={styles.voiceTexts}>
        <View style={styles.row}>
          <Text text={voice.voice_name} weight="600" numberOfLines={1} style={styles.name} />
          {!!emotion?.emotion_title && (
            <EmotionTag icon={emotion.emotion_icon} title={emotion.emotion_title} />
          )}
        </View>
        <RatesChip speed={speed_rate} volume={volume_rate} pitch={pitch_rate} />
      </View>
    </View>
  );
}

export const ScriptCard = memo(({ item: script }: RowProps<DubbingScript>) => {
  const controller = DubbingScriptController.shared();
  const { text = '', voice_info, update_time } = script;
  const action = { type: 'info', textProps: { size: '13' }, style: styles.action } as const;
  return (
    <SheetCard style={styles.card}>
      {voice_info && <VoiceRow voice={voice_info} script={script} />}
      <View style={styles.ground}>
        <Text text={text.trimEnd()} size="14" numberOfLines={2} style={styles.text} />
      </View>
      <View style={[styles.row, styles.facts]}>
        <Text text={`${scriptLength(text)}字`} size="12" style={styles.fact} />
        {!!update_time && (
          <Text
            text={dayjs.unix(update_time).format('YYYY-MM-DD HH:mm')}
            size="12"
            style={styles.fact}
          />
        )}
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
    </SheetCard>
  );
});

const styles = StyleSheet.create({
  card: { marginTop: spacing.$10, marginHorizontal: spacing.page },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.$4 },
  voice: { gap: spacing.$12, marginBottom: spacing.$6 },
  voiceTexts: { flex: 1, gap: spacing.$8 },
  name: { flexShrink: 1 },
  ground: { padding: spacing.$10, borderRadius: radius.$10, backgroundColor: colors.fill },
  text: { lineHeight: 22, color: colors.textSecondary },
  facts: { justifyContent: 'space-between' },
  fact: { color: colors.textHint },
  actions: { justifyContent: 'flex-end', gap: spacing.$8 },
  action: { height: 32, paddingHorizontal: spacing.$14, borderRadius: radius.$10 },
});
