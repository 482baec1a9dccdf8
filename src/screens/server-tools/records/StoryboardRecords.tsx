/*
 * Lists the storyboard tasks of one split type at a time, with chips to switch between the types.
 * The selected type goes into the store, whose history request filters by it, and each row becomes
 * a card that opens the result by task id. The badge is synced by a separate call, as the rows
 * cover a single type.
 */
import { useState } from 'react';
import { formatDuration } from '@/services/formatters';
import { navigate } from '@/services/navigation';
import { useInstance } from '@/services/useInstance';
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
import {
  formatStoryboardTime,
  getSplitResultCount,
  getVideoDisplayNameFromUrl,
} from './recordTexts';

const splitTypes = VIDEO_SPLIT_TYPES.map((value) => ({ value, label: SPLIT_TYPE_LABELS[value]! }));

/**
 * A store is bound to its split type for good, so switching the filter needs a new one.
 */
const recordsOf = (split_type: number) =>
  new TaskRecords<VideoSplitTask>({
    // Translates between two shapes: the endpoint takes only the page index of the cursor and
    // answers with `list`, while TaskRecords expects `task_list`. An absent page gives undefined
    // for both fields.
    async history(cursor) {
      const page = await videoSplitTaskHistory({
        split_type,
        cursor: cursor && { page_index: cursor.page_index },
      });
      return { task_list: page?.list, cursor: page?.cursor };
    },
    remove: videoSplitTaskDelete,
    // The badge counts all three types, not only the visible rows.
    recount: () => syncAudioToolParsingBadge('ai-video-storyboard'),
  });

/**
 * The store depends on the split type, so rows and cursor of one type don't mix with those of
 * another.
 */
export function StoryboardRecords() {
  const [splitType, setSplitType] = useState(VIDEO_SPLIT_TYPE_TRANSITION);
  return (
    <RecordsPage
      records={useInstance(() => recordsOf(splitType), [splitType])}
      Record={StoryboardRecord}
      filters={<FilterChips options={splitTypes} selected={splitType} onSelect={setSplitType} />}
      endText="没有更多数据了"
      emptyText={'暂无分镜记录\n快去使用 AI 智能分镜吧'}
    />
  );
}

function StoryboardRecord({ task, onDelete }: RecordProps<VideoSplitTask>) {
  const state = recordStateOf(task.status);
  // Built for every state, but shown only for a finished task. A result that is missing or not a
  // list counts as 0 clips.
  const done = `共 ${getSplitResultCount(task.split_result)} 个分镜`;
  // A missing or negative duration is shown as zero.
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
