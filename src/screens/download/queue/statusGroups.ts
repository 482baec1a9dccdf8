import { computed, type IComputedValue } from 'mobx';
import type { DownloadStatus } from '../model/DownloadRecord';
import type { DownloadTaskStore } from '../task/DownloadTaskStore';

type StatusCounts = Map<DownloadStatus, number>;

const SIZE = 32;

function countStatuses(tasks: DownloadTaskStore[]): StatusCounts {
  const counts: StatusCounts = new Map();
  for (const { status } of tasks) counts.set(status, (counts.get(status) ?? 0) + 1);
  return counts;
}

/**
 * Counts the tasks of each status in groups, so that a status change only recounts its own group
 * instead of the whole list.
 */
export const statusGroupsOf = (tasks: DownloadTaskStore[]): IComputedValue<StatusCounts>[] =>
  Array.from({ length: Math.ceil(tasks.length / SIZE) }, (_, index) => {
    const members = tasks.slice(index * SIZE, (index + 1) * SIZE);
    return computed(() => countStatuses(members));
  });
