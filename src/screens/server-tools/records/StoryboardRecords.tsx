import { useMemo, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import { formatDuration } from '@/services/formatters';
import { navigate } from '@/services/navigation';
import {
  buildVideoAiStoryboardHistoryFailFeedbackContent,
  FilterChips,
  RecordActions,
  RecordCard,
  type RecordProps,
  RecordsPage,
  RecordThumbnail,
  recordStateOf,
  SPLIT_TYPE_LABELS,
  StatusTag,
  syncAudioToolParsingBadge,
  TaskRecords,
  VIDEO_SPLIT_TYPE_TRANSITION,
  VIDEO_SPLIT_TYPES,
  type VideoSplitTask,
  videoSplitTaskDelete,
  videoSplitTaskHistory,
} from '@/tasks';
import { colors, spacing } from '@/theme';
import { IMG_COMMON_EMPTY } from '@/theme/pictures';
import {
  formatStoryboardTime,
  getSplitResultCount,
  getVideoDisplayNameFromUrl,
} from './recordTexts';

const splitTypes = VIDEO_SPLIT_TYPES.map((value) => ({ value, label: SPLIT_TYPE_LABELS[value]! }));

const recordsOf = (split_type: number) =>
  new TaskRecords<VideoSplitTask>({
    async history(cursor) {
      const page = await videoSplitTaskHistory({
        split_type,
        cursor: cursor && { page_index: cursor.page_index },
      });
      return { task_list: page?.list, cursor: page?.cursor };
    },
    remove: videoSplitTaskDelete,
    // The badge counts all three types, not only the rows that show.
    recount: () => syncAudioToolParsingBadge('ai-video-storyboard'),
  });

export function StoryboardRecords() {
  const [splitType, setSplitType] = useState(VIDEO_SPLIT_TYPE_TRANSITION);
  return (
    <RecordsPage
      records={useMemo(() => recordsOf(splitType), [splitType])}
      Record={StoryboardRecord}
      filters={<FilterChips options={splitTypes} selected={splitType} onSelect={setSplitType} />}
      endText="没有更多数据了"
      empty={
        <View style={styles.empty}>
          <Image source={IMG_COMMON_EMPTY} resizeMode="contain" style={styles.picture} />
          <Text text="暂无分镜记录" size="15" weight="500" />
          <Text text="快去使用 AI 智能分镜吧" size="13" style={styles.hint} />
        </View>
      }
    />
  );
}

function StoryboardRecord({ task, onDelete }: RecordProps<VideoSplitTask>) {
  const state = recordStateOf(task.status);
  const done = `共 ${getSplitResultCount(task.split_result)} 个分镜`;
  const badge = formatDuration(Math.max(0, task.duration ?? 0));
  return (
    <RecordCard
      thumbnail={<RecordThumbnail medium="video" uri={task.video_url} isWide badge={badge} />}
      title={getVideoDisplayNameFromUrl(task.video_url)}
      notes={[formatStoryboardTime(task.create_time)]}
      details={
        <StatusTag
          state={state}
          text={{ pending: 'AI 分镜中', failed: 'AI 分镜失败', done }[state]}
        />
      }
      strip={state === 'failed' ? { state } : undefined}
    >
      <RecordActions
        state={state}
        onDelete={onDelete}
        feedback={() => buildVideoAiStoryboardHistoryFailFeedbackContent(task)}
        onOpen={() => navigate('VideoAiStoryboardResult', { taskId: task.task_id })}
      />
    </RecordCard>
  );
}

const styles = StyleSheet.create({
  empty: { alignItems: 'center', gap: spacing.$6, marginTop: 96 },
  picture: { width: 120, height: 120 },
  hint: { color: colors.textHint },
});
