/*
 * Lists the mix-cut tasks and lets the user open, download, delete or report them. A TaskRecords
 * store made once per mounted list supplies the rows through the history request, and RecordsPage
 * renders each as a card. The card derives its texts, tags and actions from the state of the task
 * and from whether it has a result URL.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { navigate } from '@/services/navigation';
import {
  AudioToolRecordsController,
  buildVideoMergeHistoryFailFeedbackContent,
  countProcessing,
  formatRecordTime,
  RecordActions,
  RecordCard,
  type RecordProps,
  RecordsPage,
  RecordTag,
  RecordThumbnail,
  recordStateOf,
  StatusTag,
  TaskRecords,
  useSaveResult,
  type VideoMergeTask,
  videoMergeTaskDelete,
  videoMergeTaskHistory,
} from '@/tasks';
import { spacing } from '@/theme';
import { getMixCutSettingTags } from './recordTexts';

const stateTexts = { pending: '混剪中', failed: '混剪失败', done: '已完成' };

const createRecords = () =>
  new TaskRecords<VideoMergeTask>({
    // The first page has no cursor, and then no argument object is passed either.
    history: (cursor) => videoMergeTaskHistory(cursor && { cursor }),
    remove: videoMergeTaskDelete,
    // The badge is computed from the rows handed over here, without another request.
    recount: (rows) =>
      AudioToolRecordsController.shared().setParsingCount('video-mix-cut', countProcessing(rows)),
  });

export function MixCutRecords() {
  // The function itself is passed, not its result, so React calls it for the first render and
  // later renders keep the same store.
  const [records] = useState(createRecords);
  return <RecordsPage records={records} Record={MixCutRecord} />;
}

function MixCutRecord({ task, onDelete }: RecordProps<VideoMergeTask>) {
  // A missing URL becomes an empty string, for which the thumbnail falls back to the first source
  // video and the download action is left out.
  const { result_url: url = '' } = task;
  const state = recordStateOf(task.status);
  const { isSaving, handleSave } = useSaveResult({ url, type: 'video', prefix: 'video_mix_cut_' });
  // The labels also serve as keys, which works because no two settings share a label.
  const settings = state === 'done' ? getMixCutSettingTags(task) : [];
  return (
    <RecordCard
      thumbnail={<RecordThumbnail medium="video" uri={url || task.video_list?.[0]} isWide />}
      notes={[formatRecordTime(task.create_time)]}
      details={
        <>
          <StatusTag state={state} text={stateTexts[state]} />
          <View style={styles.settings}>
            {settings.map((text) => (
              <RecordTag key={text} text={text} />
            ))}
          </View>
        </>
      }
      strip={state === 'failed' ? { state } : undefined}
    >
      <RecordActions
        state={state}
        onDelete={onDelete}
        feedback={() => buildVideoMergeHistoryFailFeedbackContent(task)}
        more={url ? [{ text: '下载', disabled: isSaving, onPress: handleSave }] : []}
        onOpen={() => navigate('VideoMixCutResult', { taskId: task.task_id })}
      />
    </RecordCard>
  );
}

const styles = StyleSheet.create({
  settings: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.$4 },
});
