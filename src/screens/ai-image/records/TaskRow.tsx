import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { Icon, Text } from '@/components';
import { navigate } from '@/services/navigation';
import {
  AiImageStatus,
  type AiImageTask,
  formatRecordTime,
  helpActions,
  RecordButtons,
  RecordCard,
  type RecordProps,
  TaskStatusStrip,
} from '@/tasks';
import { colors, radius, spacing } from '@/theme';
import { isPending } from '../model/AiImageTaskRecordsController';
import { buildAiImageHistoryFailFeedbackContent } from '../model/failFeedback';
import { KINDS, type Kind, kindOf } from '../model/kinds';
import { rowOf } from './rowOf';

const amber = { backgroundColor: '#FFF3CD', color: '#F29900' };
const badges: Record<string, typeof amber & { text: string }> = {
  [AiImageStatus.QUEUED]: { text: '处理中', ...amber },
  [AiImageStatus.GENERATING]: { text: '处理中', ...amber },
  [AiImageStatus.DONE]: { text: '已完成', backgroundColor: '#E6F4EA', color: '#1E8E3E' },
  [AiImageStatus.FAILED]: {
    text: '失败',
    backgroundColor: colors.errorBackground,
    color: '#D93025',
  },
  [AiImageStatus.DELETED]: { text: '已删除', ...amber },
};

function Thumbnail({ uri, kind }: { uri: string; kind: Kind }) {
  const [isBroken, setBroken] = useState(false);
  return (
    <View style={styles.thumbnail}>
      {uri && !isBroken ? (
        <Image
          source={{ uri }}
          resizeMethod="resize"
          style={StyleSheet.absoluteFill}
          onError={() => setBroken(true)}
        />
      ) : kind === 'duibiaotuwen' ? (
        <Icon icon="link_6" size={28} color={colors.textDim} />
      ) : (
        <Icon icon="image_3" size={32} color={colors.textDim} />
      )}
    </View>
  );
}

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
  const tags = row.tags.filter(Boolean);
  const { text: statusText, ...statusLook } = badges[`${status}`] ?? { text: '未知', ...amber };
  const [isDone, isFailed] = [status === AiImageStatus.DONE, status === AiImageStatus.FAILED];
  const regenerate = () =>
    navigate(KINDS[kind].route, { prefill: row.prefill, prefillFromTaskId: task_id });
  const actions = [
    { text: '删除', onPress: onDelete },
    ...(isFailed ? helpActions(() => buildAiImageHistoryFailFeedbackContent(task, taskType)) : []),
    ...(isDone || isFailed ? [{ text: '重新生成', onPress: regenerate }] : []),
  ];
  const open = () => navigate('AiImageTaskDetail', { task_id, task_type: taskType });

  const details = (
    <>
      <View style={styles.line}>
        <Text
          text={row.title}
          size="14"
          weight="600"
          numberOfLines={row.hasLongTitle ? 2 : 1}
          style={styles.shrinking}
        />
        <Text text={statusText} size="10" weight="700" style={[styles.tag, statusLook]} />
      </View>
      {tags.length > 0 && (
        <View style={[styles.line, kind !== 'yijuhuagaitu' && styles.wrapping]}>
          {[...tags.entries()].map(([index, tag]) => (
            <Text
              key={index}
              text={tag}
              size="11"
              numberOfLines={1}
              style={[styles.tag, styles.grey, index === tags.length - 1 && styles.shrinking]}
            />
          ))}
        </View>
      )}
      <Note text={row.note} />
      <Note text={formatRecordTime(task.create_time)} />
      <Note text={row.footnote} />
    </>
  );
  return (
    <RecordCard
      thumbnail={<Thumbnail key={row.thumbnail} uri={row.thumbnail} kind={kind} />}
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
  thumbnail: {
    width: 72,
    height: 72,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.$8,
    backgroundColor: colors.fill,
    overflow: 'hidden',
  },
  line: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: spacing.$6 },
  wrapping: { flexWrap: 'wrap' },
  tag: {
    flexShrink: 0,
    paddingVertical: spacing.$2,
    paddingHorizontal: spacing.$6,
    borderRadius: radius.$4,
  },
  grey: { color: colors.textSecondary, backgroundColor: colors.fill },
  shrinking: { flexShrink: 1, minWidth: 0 },
  note: { maxWidth: '100%', color: colors.textHint },
});
