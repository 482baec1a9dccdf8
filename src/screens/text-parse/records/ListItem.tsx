/*
 * Draws one transcription task as a card in the records list. The task's status decides nearly
 * everything below the title: Status picks the strip or the text excerpt, actionsOf picks the
 * buttons, and ListItem decides whether there are buttons at all and whether the result can be
 * opened. Copying, sharing and feedback are left to recordActions, and deletion to the onDelete
 * callback of the list.
 */
import { StyleSheet, View } from 'react-native';
import { Button, Icon, Poster, Text } from '@/components';
import { formatDuration } from '@/services/formatters';
import { navigate } from '@/services/navigation';
import {
  formatRecordTime,
  type RecordAction,
  RecordButtons,
  RecordCard,
  type RecordProps,
  TaskStatusStrip,
  TextParseStatus,
  type TextParseTask,
} from '@/tasks';
import { colors, radius, spacing } from '@/theme';
import { type IconKey, IMG_TEXT_PARSE_SOURCE_POSTER_DEFAULT } from '@/theme/pictures';
import { copyRecord, giveFeedback, shareRecord } from './recordActions';

const { RUNNING, DONE, FAILED } = TextParseStatus;

/**
 * The key type includes undefined, so a task without a type can be looked up directly. Types not
 * listed here get the play icon.
 */
const typeIcons = new Map<string | undefined, IconKey>([
  ['audio', 'audio_fill'],
  ['link', 'link_4'],
]);

/**
 * The duration is tested with !! because a plain 0 would be rendered as a bare number outside a
 * Text, which React Native rejects.
 */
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

/**
 * A running task shows a pending strip, a failed one a strip with a link to the reason, and a
 * finished one at most two lines of its text.
 */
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
  // A status other than the three known ones shows nothing here, rather than an empty excerpt.
  if (task_status !== DONE) return null;
  return (
    <View style={styles.excerpt}>
      <Text text={task.result_ori_text} size="13" numberOfLines={2} style={styles.excerptText} />
    </View>
  );
}

/**
 * Deletion comes first in each case. A finished task adds copy and share, a failed one adds
 * feedback and help.
 */
function actionsOf({ task, onDelete }: RecordProps<TextParseTask>): RecordAction[] {
  const remove = { text: '删除', onPress: onDelete };
  if (task.task_status === DONE) {
    return [
      remove,
      { text: '复制', onPress: () => copyRecord(task) },
      { text: '分享', onPress: () => shareRecord(task) },
    ];
  }
  // ListItem shows no buttons for a running task, so in practice this covers statuses that aren't
  // known here.
  if (task.task_status !== FAILED) return [remove];
  return [
    remove,
    { text: '反馈问题', onPress: () => giveFeedback(task) },
    { text: '帮助中心', onPress: () => navigate('HelpCenter') },
  ];
}

export function ListItem(props: RecordProps<TextParseTask>) {
  const { task } = props;
  // Passed on only for a finished task; for the others onOpen is undefined.
  const open = () => navigate('TextParseResult', { taskId: task.task_id });
  return (
    <RecordCard
      thumbnail={<ListItemPoster task={task} />}
      title={task.task_title}
      notes={[formatRecordTime(task.create_time)]}
    >
      <Status task={task} />
      {task.task_status !== RUNNING && (
        <RecordButtons
          actions={actionsOf(props)}
          onOpen={task.task_status === DONE ? open : undefined}
        />
      )}
    </RecordCard>
  );
}

const styles = StyleSheet.create({
  poster: { width: 106, height: 60, borderRadius: radius.$8 },
  type: { position: 'absolute', top: 4, left: 4 },
  duration: {
    position: 'absolute',
    left: 4,
    bottom: 4,
    paddingHorizontal: spacing.$4,
    borderRadius: radius.$4,
    // A shadow alone would be invisible on the pale default cover.
    backgroundColor: colors.scrim,
    color: colors.white,
  },
  error: { color: colors.error },
  excerpt: { padding: spacing.$10, borderRadius: radius.$8, backgroundColor: colors.fill },
  excerptText: { lineHeight: 20, color: colors.textSecondary },
});
