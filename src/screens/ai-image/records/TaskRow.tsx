/*
 * Draws one task of the history as a card with its picture, title, tags, status and buttons.
 * `rowOf` prepares the texts and form values for the kind, so what is left here depends mainly on
 * the status. Pending tasks can be deleted, finished ones also opened and repeated, and failed
 * ones repeated or reported.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import { navigate } from '@/services/navigation';
import {
  AiImageStatus,
  type AiImageTask,
  formatRecordTime,
  helpActions,
  RecordButtons,
  RecordCard,
  type RecordProps,
  type RecordState,
  RecordTag,
  RecordThumbnail,
  StatusTag,
  TaskStatusStrip,
} from '@/tasks';
import { colors, spacing } from '@/theme';
import { isPending } from '../model/AiImageTaskRecordsController';
import { buildAiImageHistoryFailFeedbackContent } from '../model/failFeedback';
import { KINDS, kindOf } from '../model/kinds';
import { rowOf } from './rowOf';

const badges: Record<string, { state: RecordState; text?: string }> = {
  [AiImageStatus.QUEUED]: { state: 'pending' },
  [AiImageStatus.GENERATING]: { state: 'pending' },
  [AiImageStatus.DONE]: { state: 'done' },
  [AiImageStatus.FAILED]: { state: 'failed' },
  [AiImageStatus.DELETED]: { state: 'pending', text: '已删除' },
};

/**
 * The `!!` turns an empty text into false, because React Native does not accept a bare string
 * outside a text component.
 */
const Note = ({ text }: { text?: string }) =>
  !!text && <Text text={text} size="12" numberOfLines={2} style={styles.note} />;

export function TaskRow({
  task,
  taskType,
  onDelete,
}: RecordProps<AiImageTask> & { taskType: string }) {
  const { task_id, status } = task;
  const kind = kindOf(taskType);
  const row = rowOf(task, kind);
  // Empty tags must go before the indexes are compared below, because the last visible tag is the
  // one without `keepsWidth`. Of '3:4', 'x' and '', that is 'x'.
  const tags = row.tags.filter(Boolean);
  // The template turns a missing status into the key 'undefined', so it gets the same fallback as
  // an unknown one.
  const badge = badges[`${status}`] ?? { state: 'pending', text: '未知' };
  const [isDone, isFailed] = [status === AiImageStatus.DONE, status === AiImageStatus.FAILED];
  // The route follows the resolved kind, so a task of an unknown type is repeated in the form for
  // 'duibiaotuwen'.
  const regenerate = () =>
    navigate(KINDS[kind].route, { prefill: row.prefill, prefillFromTaskId: task_id });
  const actions = [
    { text: '删除', onPress: onDelete },
    ...(isFailed ? helpActions(() => buildAiImageHistoryFailFeedbackContent(task, taskType)) : []),
    ...(isDone || isFailed ? [{ text: '重新生成', onPress: regenerate }] : []),
  ];
  // Passes the type as it came, because the detail screen resolves it itself and prefers the type
  // in the loaded task.
  const open = () => navigate('AiImageTaskDetail', { task_id, task_type: taskType });

  const details = (
    <>
      <View style={styles.line}>
        <Text
          text={row.title}
          size="15"
          weight="600"
          numberOfLines={row.hasLongTitle ? 2 : 1}
          style={styles.shrinking}
        />
        <StatusTag {...badge} />
      </View>
      {tags.length > 0 && (
        <View style={[styles.line, kind !== 'yijuhuagaitu' && styles.wrapping]}>
          {[...tags.entries()].map(([index, tag]) => (
            <RecordTag key={index} text={tag} keepsWidth={index < tags.length - 1} />
          ))}
        </View>
      )}
      <Note text={row.note} />
      <Note text={formatRecordTime(task.create_time)} />
      <Note text={row.footnote} />
    </>
  );
  // A deleted task or one with an unknown status gets neither a strip nor buttons.
  return (
    <RecordCard
      thumbnail={
        <RecordThumbnail medium={kind === 'duibiaotuwen' ? 'link' : 'image'} uri={row.thumbnail} />
      }
      notes={[]}
      details={details}
    >
      {isPending(task) && <TaskStatusStrip status="pending" text="生成处理中…" />}
      {isFailed && <TaskStatusStrip status="failed" />}
      {(isPending(task) || isDone || isFailed) && (
        <RecordButtons actions={actions} onOpen={isDone ? open : undefined} />
      )}
    </RecordCard>
  );
}

const styles = StyleSheet.create({
  line: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: spacing.$6 },
  wrapping: { flexWrap: 'wrap' },
  shrinking: { flexShrink: 1 },
  note: { maxWidth: '100%', color: colors.textHint },
});
