/*
 * Shows the recent tasks of one type as a list of rows. `recordsOf` gives the shared records page
 * the callbacks to load, remove and recount.
 */
import { useCallback } from 'react';
import type { ScreenProps } from '@/services/routes';
import { useInstance } from '@/services/useInstance';
import {
  type AiImageTask,
  hideAiImageTask,
  type RecordProps,
  RecordsPage,
  TaskRecords,
} from '@/tasks';
import {
  AiImageTaskRecordsController,
  fetchRecentTasks,
  isPending,
} from '../model/AiImageTaskRecordsController';
import { KINDS, kindOf } from '../model/kinds';
import { TaskRow } from './TaskRow';

const recordsOf = (taskType: string) =>
  new TaskRecords<AiImageTask>({
    history: async () => ({ task_list: await fetchRecentTasks(taskType) }),
    remove: hideAiImageTask,
    // Derives the badge count from the rows at hand, so it needs no request of its own.
    recount: (rows) =>
      AiImageTaskRecordsController.shared().setParsingCount(
        taskType,
        rows.filter(isPending).length,
      ),
    deletedText: '已删除',
  });

export function AiImageTaskRecordsScreen({ route }: ScreenProps<'AiImageTaskRecords'>) {
  const taskType = route.params?.task_type ?? '';
  const records = useInstance(() => recordsOf(taskType), [taskType]);
  // Memoized because React treats a new function as another component type and would remount the
  // rows instead of updating them.
  const Row = useCallback(
    (props: RecordProps<AiImageTask>) => <TaskRow {...props} taskType={taskType} />,
    [taskType],
  );
  return (
    <RecordsPage
      records={records}
      Record={Row}
      emptyText={`暂无${KINDS[kindOf(taskType)].name}记录`}
      failedText="加载失败，请刷新重试"
    />
  );
}
