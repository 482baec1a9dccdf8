/*
 * Shows the history of removal tasks, with chips to filter it by type unless the route already
 * fixes one. The chosen type decides which `TaskRecords` is used, and that object loads and
 * deletes the tasks for `RecordsPage`. Each task is drawn by `RemovalRecord`, which works out its
 * state and opens the result screen for its type.
 */
import { useState } from 'react';
import { navigate } from '@/services/navigation';
import type { ScreenProps } from '@/services/routes';
import { useInstance } from '@/services/useInstance';
import {
  buildVideoWatermarkRemoverHistoryFailFeedbackContent,
  countProcessing,
  deleteVideoWatermarkRemoverTask,
  FilterChips,
  fetchVideoWatermarkRemoverHistory,
  formatRecordTime,
  RecordActions,
  RecordCard,
  type RecordProps,
  RecordsPage,
  RecordThumbnail,
  type RemoverMedium,
  type RemoverTask,
  recordStateOf,
  removalResultOf,
  removerCursor,
  removerMediumOf,
  StatusTag,
  TaskRecords,
  VideoWatermarkRemoverRecordsController,
} from '@/tasks';

const filters: { value: RemoverMedium | undefined; label: string }[] = [
  { value: undefined, label: '全部' },
  { value: 'video', label: '视频' },
  { value: 'image', label: '图片' },
];

const recordsOf = (medium: RemoverMedium | undefined) =>
  new TaskRecords<RemoverTask>({
    async history() {
      const page = await fetchVideoWatermarkRemoverHistory({ cursor: removerCursor(medium) });
      return { task_list: page?.task_list };
    },
    remove: deleteVideoWatermarkRemoverTask,
    // Passes the number of tasks still being processed to the shared controller, so that it
    // follows the rows loaded here.
    recount: (rows) =>
      VideoWatermarkRemoverRecordsController.shared().setParsingCount(countProcessing(rows)),
  });

/** Lists the removals for videos and pictures, or only for the type in the route's parameters. */
export function VideoWatermarkRemoverRecordsScreen({
  route,
}: ScreenProps<'VideoWatermarkRemoverRecords'>) {
  const named = route.params?.listMediaType;
  const [chosen, choose] = useState<RemoverMedium>();
  // The route's type wins over the chosen chip. If neither is set, `medium` is undefined, which
  // stands for the "全部" filter.
  const medium = named ?? chosen;
  return (
    <RecordsPage
      records={useInstance(() => recordsOf(medium), [medium])}
      Record={RemovalRecord}
      filters={!named && <FilterChips options={filters} selected={chosen} onSelect={choose} />}
    />
  );
}

function RemovalRecord({ task, onDelete }: RecordProps<RemoverTask>) {
  const { task_id, video_url } = task;
  const medium = removerMediumOf(task);
  const resultUrl = removalResultOf(task);
  const told = recordStateOf(task.status);
  // A finished task without a result has nothing to open, so it counts as failed. The tag, the
  // strip and the actions all use this state and therefore agree.
  const state = told === 'done' && !resultUrl ? 'failed' : told;
  // `video_url` is the source for both types, so for a picture it is passed on as the original
  // image.
  const open = () =>
    medium === 'video'
      ? navigate('VideoWatermarkRemoverResult', { resultUrl })
      : navigate('ImageAiEraseResult', { resultUrl, original_image_url: video_url, task_id });
  return (
    <RecordCard
      thumbnail={<RecordThumbnail medium={medium} uri={video_url} />}
      title={medium === 'video' ? 'AI 视频消除' : 'AI 擦除文字'}
      tag={<StatusTag state={state} />}
      notes={[formatRecordTime(task.create_time)]}
      strip={{ state }}
    >
      <RecordActions
        state={state}
        onDelete={onDelete}
        feedback={() => buildVideoWatermarkRemoverHistoryFailFeedbackContent(task)}
        onOpen={open}
      />
    </RecordCard>
  );
}
