/*
 * Shows one dubbing task as a card whose content depends on its status. A running task gets a
 * pending strip, a failed one its reason, and a finished one a sample button and the start of its
 * script. Finished and failed tasks also get the actions for saving, feedback, deletion and
 * opening; deletion goes through the shared records controller, which asks for confirmation first.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Card, Text } from '@/components';
import { navigate } from '@/services/navigation';
import { RecordActions, TaskStatusStrip } from '@/tasks';
import { colors, radius, spacing } from '@/theme';
import { SampleButton } from '../components/SampleButton';
import { type DubbingTask, TaskStatus } from '../model/types';
import { DubbingRecordsController } from './DubbingRecordsController';
import { buildDubbingFailFeedbackContent, formatPeiyinSettingsFromTask } from './failFeedback';
import { readableSoundOf } from './readableSound';
import { saveAudio, saveAudioToAlbum } from './resultFiles';
import { TaskSummary } from './TaskSummary';

/**
 * Called when feedback is requested, not while rendering. The voice may be absent from the record,
 * in which case its name and id are passed on as undefined.
 */
const feedbackOf = (task: DubbingTask) =>
  buildDubbingFailFeedbackContent({
    scene: '配音记录',
    taskId: task.task_id,
    anchorName: task.voice_info?.voice_name,
    voiceId: task.voice_info?.voice_id,
    failReason: task.fail_reason,
    settingsSummary: formatPeiyinSettingsFromTask(task),
  });

function Failure({ reason }: { reason?: string }) {
  // The card trims the reason before passing it, so one made of spaces counts as absent and gets
  // the general text.
  const text = reason ? `原因：${reason}` : '未返回具体原因，可联系客服或反馈问题协助排查';
  return <TaskStatusStrip status="failed" text={`配音生成失败\n${text}`} />;
}

/**
 * With memo the card renders again only when it receives another task object. Changing a field of
 * the same object would leave the old status on screen.
 */
export const DubbingRecordCard = memo(({ item: task }: { item: DubbingTask }) => {
  const isDone = task.task_status === TaskStatus.done;
  // A task that is neither done, failed nor generating shows just its summary, without actions.
  const hasFailed = task.task_status === TaskStatus.failed;
  return (
    <Card testID="dubbing-record">
      <TaskSummary task={task}>
        {isDone && <SampleButton uri={() => readableSoundOf(task)} />}
      </TaskSummary>
      {task.task_status === TaskStatus.generating && (
        <TaskStatusStrip status="pending" text="配音生成中..." />
      )}
      {hasFailed && <Failure reason={task.fail_reason?.trim()} />}
      {isDone && (
        <View style={styles.script}>
          <Text text={task.text?.trimEnd()} size="13" numberOfLines={2} style={styles.words} />
        </View>
      )}
      {(isDone || hasFailed) && (
        <RecordActions
          state={isDone ? 'done' : 'failed'}
          more={[
            { text: '保存音频', onPress: () => saveAudio(task) },
            { text: '保存到相册', onPress: () => saveAudioToAlbum(task) },
          ]}
          feedback={() => feedbackOf(task)}
          onDelete={() => DubbingRecordsController.shared().didDeleteButtonClicked(task)}
          onOpen={() => navigate('DubbingPreview', { task })}
        />
      )}
    </Card>
  );
});

const styles = StyleSheet.create({
  script: { padding: spacing.$10, borderRadius: radius.$8, backgroundColor: colors.fill },
  words: { lineHeight: 19, color: colors.textSecondary },
});
