import { showToast } from '@/services/overlays';
import type { DownloadStatus } from '../model/DownloadRecord';
import { DownloadStore } from '../queue/DownloadStore';
import type { DownloadTaskStore } from '../task/DownloadTaskStore';

interface BulkAction {
  statuses: DownloadStatus[];
  nothingToDo: string;
  begun: string;
  isOldestFirst?: boolean;
  run(task: DownloadTaskStore): void;
}

const CHUNK = 20;

/** Processes a long list in chunks, to keep the app responsive. */
function inSteps<T>(list: T[], run: (item: T) => void): void {
  const step = (from: number) => {
    list.slice(from, from + CHUNK).forEach(run);
    if (from + CHUNK < list.length) setTimeout(step, 0, from + CHUNK);
  };
  setTimeout(step, 0, 0);
}

/** Creates an action for all tasks that have one of these statuses. */
const forAll =
  ({ statuses, nothingToDo, begun, isOldestFirst, run }: BulkAction) =>
  (): void => {
    const store = DownloadStore.shared();
    const isMeant = ({ status }: DownloadTaskStore) => statuses.includes(status);
    const chosen = store.taskList.filter(isMeant);
    showToast(chosen.length ? begun : nothingToDo);
    inSteps(isOldestFirst ? chosen.reverse() : chosen, (task) => {
      // Checks again, because the task may have changed or been removed meanwhile.
      if (isMeant(task) && store.taskList.includes(task)) run(task);
    });
  };

/** Includes the waiting tasks, which would otherwise start in place of the paused ones. */
export const onPauseAllWithToast = forAll({
  statuses: ['pending', 'downloading', 'transcoding'],
  nothingToDo: '当前没有正在下载中的任务',
  begun: '正在暂停全部任务',
  run: (task) =>
    task.status === 'pending' ? DownloadStore.shared().cancelPendingTask(task.uid) : task.pause(),
});

export const onStartAllWithToast = forAll({
  statuses: ['paused'],
  nothingToDo: '当前没有已暂停的任务',
  begun: '正在开始全部任务',
  isOldestFirst: true,
  run: (task) => DownloadStore.shared().requeueTask(task),
});

export const onRetryAllFailedWithToast = forAll({
  statuses: ['failed'],
  nothingToDo: '当前没有失败的下载任务',
  begun: '正在重试全部任务',
  isOldestFirst: true,
  // Not at once: without a network, hundreds may have failed.
  run: (task) => DownloadStore.shared().requeueTask(task),
});
