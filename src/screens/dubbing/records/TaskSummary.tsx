import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components';
import { formatRecordTime } from '@/tasks';
import { colors } from '@/theme';
import { AnchorAvatar } from '../components/avatars';
import { EmotionTag } from '../components/EmotionTag';
import { ScaledText, scaled } from '../components/pageScale';
import { RatesChip } from '../components/RatesChip';
import type { DubbingTask } from '../model/types';
import { findEmotion } from '../model/voices';

/** Who spoke, how, to which music and when; the child stands at the right end. */
export function TaskSummary({ task, children }: { task: DubbingTask; children?: ReactNode }) {
  const { voice, background } = task.peiyin_config ?? {};
  const emotion = findEmotion(task.voice_info, task.emotion_id);
  return (
    <View style={styles.summary}>
      <AnchorAvatar
        data={task.voice_info}
        size={scaled(71)}
        tagHeight={scaled(20)}
        tagBottom={scaled(-8)}
      />
      <View style={styles.lines}>
        <View style={styles.line}>
          <ScaledText
            text={task.voice_info?.voice_name}
            size={16}
            weight="500"
            numberOfLines={1}
            style={styles.name}
          />
          {!!emotion?.emotion_title && (
            <EmotionTag icon={emotion.emotion_icon} title={emotion.emotion_title} />
          )}
        </View>
        {voice?.speed_rate !== undefined && voice.volume_rate !== undefined && (
          <RatesChip speed={voice.speed_rate} volume={voice.volume_rate} pitch={voice.pitch_rate} />
        )}
        {!!background?.bg_name && (
          <View style={styles.line}>
            <Icon icon="audio_6" size={scaled(12)} color={colors.textDim} />
            <ScaledText
              text={`背景音乐：${background.bg_name}`}
              size={11}
              numberOfLines={1}
              style={styles.note}
            />
          </View>
        )}
        <ScaledText text={formatRecordTime(task.create_time)} size={11} style={styles.note} />
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  summary: { flexDirection: 'row', alignItems: 'center', gap: scaled(8) },
  lines: { flex: 1, gap: scaled(4) },
  line: { flexDirection: 'row', alignItems: 'center', gap: scaled(4) },
  name: { flexShrink: 1 },
  note: { flexShrink: 1, color: colors.textDim },
});
