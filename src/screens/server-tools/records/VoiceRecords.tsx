/*
 * Lists the tasks of one voice tool, such as noise reduction. The mode selects the requests, the
 * title and the feedback text from a shared config, and is added to every loaded row because the
 * card receives nothing but its row. Opening a record passes the mode, the original sound and the
 * record itself to the tool's screen.
 */
import { Image, StyleSheet } from 'react-native';
import { navigate } from '@/services/navigation';
import { useInstance } from '@/services/useInstance';
import {
  AudioToolRecordsController,
  countProcessing,
  formatRecordTime,
  RecordActions,
  RecordCard,
  type RecordProps,
  RecordsPage,
  recordStateOf,
  StatusTag,
  TaskRecords,
  type VoiceTask,
} from '@/tasks';
import { radius } from '@/theme';
import { IMG_POSTER_DEFAULT_AUDIO_POSTER } from '@/theme/pictures';
import { VOICE_TOOL_MODE_CONFIG, type VoiceToolMode } from '../voice/modes';

/** The server's record lacks the mode. */
type Row = VoiceTask & { mode: VoiceToolMode };

function recordsOf(mode: VoiceToolMode) {
  const { history, remove } = VOICE_TOOL_MODE_CONFIG[mode];
  return new TaskRecords<Row>({
    // Adds the mode to each task and lets empty entries through unchanged. If there is no page,
    // spreading it adds nothing and the list is undefined, so this doesn't throw.
    async history(cursor) {
      const page = await history(cursor && { cursor });
      return { ...page, task_list: page?.task_list?.map((task) => task && { ...task, mode }) };
    },
    remove,
    // The mode doubles as the key of the badge, so each voice tool has its own count.
    recount: (rows) =>
      AudioToolRecordsController.shared().setParsingCount(mode, countProcessing(rows)),
  });
}

/**
 * Another mode needs another store, as the requests are fixed when it is created.
 */
export const VoiceRecords = ({ mode }: { mode: VoiceToolMode }) => (
  <RecordsPage records={useInstance(() => recordsOf(mode), [mode])} Record={VoiceRecord} />
);

/**
 * Takes the mode off again, so that the feedback and the opened screen get the record as the
 * server sent it.
 */
function VoiceRecord({ task: { mode, ...task }, onDelete }: RecordProps<Row>) {
  const { title, historyFeedback } = VOICE_TOOL_MODE_CONFIG[mode];
  const state = recordStateOf(task.status);
  const params = { mode, audioPath: task.ori_url, historyRecord: task };
  return (
    <RecordCard
      thumbnail={<Image source={IMG_POSTER_DEFAULT_AUDIO_POSTER} style={styles.poster} />}
      title={title}
      tag={<StatusTag state={state} />}
      notes={[formatRecordTime(task.create_time), '音频']}
      strip={{ state }}
    >
      <RecordActions
        state={state}
        onDelete={onDelete}
        feedback={() => historyFeedback(task)}
        onOpen={() => navigate('VoiceSeparationDenoise', params)}
      />
    </RecordCard>
  );
}

const styles = StyleSheet.create({ poster: { width: 80, height: 80, borderRadius: radius.$8 } });
