import dayjs from 'dayjs';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, Icon, Poster, type RowProps, Text } from '@/components';
import { formatDuration } from '@/services/formatters';
import { navigate } from '@/services/navigation';
import { TaskStatusStrip, TextParseStatus, type TextParseTask } from '@/tasks';
import { colors, radius, spacing } from '@/theme';
import { type IconKey, IMG_TEXT_PARSE_SOURCE_POSTER_DEFAULT } from '@/theme/pictures';
import { copyRecord, didItemDeleteButtonClicked, giveFeedback, shareRecord } from './recordActions';

const { RUNNING, DONE, FAILED } = TextParseStatus;

const typeIcons = new Map<string | undefined, IconKey>([
  ['audio', 'audio_fill'],
  ['link', 'link_4'],
]);

const ListItemPoster = ({ task }: { task: TextParseTask }) => (
  <View>
    <Poster
      remoteImageUri={task.cover_url}
      defaultImage={IMG_TEXT_PARSE_SOURCE_POSTER_DEFAULT}
      style={styles.poster}
    />
    <Icon
      icon={typeIcons.get(task.task_type) ?? 'play_fill'}
      size={18}
      containerStyle={styles.type}
    />
    {!!task.source_duration && (
      <Text text={formatDuration(task.source_duration)} size="11" style={styles.duration} />
    )}
  </View>
);

function Status({ task }: { task: TextParseTask }) {
  const { task_status, task_id: taskId } = task;
  if (task_status === RUNNING) return <TaskStatusStrip status="pending" text="文字提取中..." />;
  if (task_status === FAILED) {
    return (
      <TaskStatusStrip status="failed" text="转写失败">
        <Button
          type="text"
          text="查看失败原因"
          textProps={{ size: '12', style: styles.error }}
          rightIconProps={{ icon: 'arrow_blue', size: 10, color: colors.error }}
          hitSlop={8}
          onPress={() => navigate('TextParseFailDetail', { taskId, feedbackContext: task })}
        />
      </TaskStatusStrip>
    );
  }
  if (task_status !== DONE) return null;
  return (
    <View style={styles.excerpt}>
      <Text text={task.result_ori_text} size="13" numberOfLines={2} style={styles.excerptText} />
    </View>
  );
}

const Action = ({ text, leads, onPress }: { text: string; leads?: boolean; onPress(): void }) => (
  <Button
    type={leads ? 'secondary' : 'assistant'}
    text={text}
    textProps={{ size: '13' }}
    rightIconProps={leads ? { icon: 'arrow_blue', size: 10 } : undefined}
    radius={radius.$8}
    style={styles.action}
    onPress={onPress}
  />
);

const Actions = ({ task }: { task: TextParseTask }) => (
  <View style={styles.actions}>
    <Action text="删除" onPress={() => didItemDeleteButtonClicked(task)} />
    {task.task_status === DONE && (
      <>
        <Action text="复制" onPress={() => copyRecord(task)} />
        <Action text="分享" onPress={() => shareRecord(task)} />
        <Action
          text="详情"
          leads
          onPress={() => navigate('TextParseResult', { taskId: task.task_id })}
        />
      </>
    )}
    {task.task_status === FAILED && (
      <>
        <Action text="反馈问题" onPress={() => giveFeedback(task)} />
        <Action text="帮助中心" leads onPress={() => navigate('HelpCenter')} />
      </>
    )}
  </View>
);

export const ListItem = memo(({ item: task }: RowProps<TextParseTask>) => (
  <View style={styles.card}>
    <View style={styles.top}>
      <ListItemPoster task={task} />
      <View style={styles.titles}>
        <Text text={task.task_title} size="14" weight="500" numberOfLines={2} />
        {!!task.create_time && (
          <Text
            text={dayjs.unix(task.create_time).format('YYYY-MM-DD HH:mm')}
            size="12"
            style={styles.time}
          />
        )}
      </View>
    </View>
    <Status task={task} />
    {task.task_status !== RUNNING && <Actions task={task} />}
  </View>
));

const styles = StyleSheet.create({
  card: {
    gap: spacing.$10,
    marginBottom: spacing.$12,
    padding: spacing.$12,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: radius.$12,
  },
  top: { flexDirection: 'row', gap: spacing.$10 },
  poster: { width: 106, height: 60, borderRadius: radius.$8 },
  type: { position: 'absolute', top: 4, left: 4 },
  duration: {
    position: 'absolute',
    left: 4,
    bottom: 4,
    paddingHorizontal: spacing.$4,
    borderRadius: radius.$4,
    // A shadow alone is lost on the pale default cover.
    backgroundColor: colors.scrim,
    color: colors.white,
  },
  titles: { flex: 1, justifyContent: 'space-between' },
  time: { color: colors.textDim },
  error: { color: colors.error },
  excerpt: { padding: spacing.$10, borderRadius: radius.$8, backgroundColor: colors.fill },
  excerptText: { lineHeight: 20, color: colors.textSecondary },
  actions: { flexDirection: 'row', justifyContent: 'flex-end', gap: spacing.$8 },
  action: { height: 30, paddingHorizontal: spacing.$12 },
});
