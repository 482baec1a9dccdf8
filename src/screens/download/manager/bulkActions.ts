import { showToast } from '@/services/overlays';
import { quietly } from '@/services/quietly';
import type { DownloadStatus } from '../model/DownloadRecord';
import { DownloadStore } from '../queue/DownloadStore';
import type { DownloadTaskStore } from '../task/DownloadTaskStore';

interface BulkAction {
  statuses: DownloadStatus[];
  nothingToDo: string;
  begun: string;
  run(task: DownloadTaskStore): void;
}

const CHUNK = 20;

/** Goes through many things a few at a time, so that the screen answers meanwhile. */
function inSteps<T>(list: T[], run: (item: T) => void): void {
  const step = (from: number) => {
    list.slice(from, from + CHUNK).forEach(run);
    if (from + CHUNK < list.length) setTimeout(step, 0, from + CHUNK);
  };
  setTimeout(step, 0, 0);
}

/** Does the same to all tasks that are in a status now. */
const forAll =
  ({ statuses, nothingToDo, begun, run }: BulkAction) =>
  (): void => {
    const store = DownloadStore.shared();
    const chosen = store.taskList
      .filter(({ status }) => statuses.includes(status))
      .map((task) => ({ task, status: task.status }));
    showToast(chosen.length ? begun : nothingToDo);
    inSteps(chosen, ({ task, status }) => {
      // Until its turn comes, a task may have gone on by itself or have been removed.
      if (task.status === status && store.taskList.includes(task)) run(task);
    });
  };

export const onPauseAllWithToast = forAll({
  statuses: ['downloading', 'transcoding'],
  nothingToDo: '当前没有正在下载中的任务',
  begun: '正在暂停全部任务',
  run: (task) => task.pause(),
});

export const onStartAllWithToast = forAll({
  statuses: ['paused'],
  nothingToDo: '当前没有已暂停的任务',
  begun: '正在开始全部任务',
  run: (task) => task.resume(),
});

export const onRetryAllFailedWithToast = forAll({
  statuses: ['failed'],
  nothingToDo: '当前没有失败的下载任务',
  begun: '正在重试全部任务',
  run: (task) => quietly(task.restart()),
});
