/*
 * Summarizes a task by feeding its record into VoiceSummary, and adds a line for the background
 * music and the time.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components';
import { formatRecordTime } from '@/tasks';
import { colors } from '@/theme';
import { ScaledText, scaled } from '../components/pageScale';
import { VoiceSummary } from '../components/VoiceSummary';
import type { DubbingTask } from '../model/types';

/** Voice, settings, music and time of a task. The children are shown at the right end. */
export function TaskSummary({ task, children }: { task: DubbingTask; children?: ReactNode }) {
  // A record without a configuration still renders: the rates are undefined and the music line is
  // left out, while the time remains.
  const { voice, background } = task.peiyin_config ?? {};
  return (
    <VoiceSummary
      voice={task.voice_info}
      emotionId={task.emotion_id}
      rates={voice}
      accessory={children}
    >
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
    </VoiceSummary>
  );
}

/**
 * A long music name may shrink beside the icon, so with its limit of one line it is cut off
 * instead of running out of the row.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: scaled(4) },

  note: { flexShrink: 1, color: colors.textDim },
});
