import { computed, type IComputedValue } from 'mobx';
import type { DownloadStatus } from '../model/DownloadRecord';
import type { DownloadTaskStore } from '../task/DownloadTaskStore';

/** Adjacent tasks of the list. A new object is created when the status of one of them changes. */
export interface StatusGroup {
  tasks: DownloadTaskStore[];
  counts: Map<DownloadStatus, number>;
}

const SIZE = 32;

function groupOf(tasks: DownloadTaskStore[]): StatusGroup {
  const counts = new Map<DownloadStatus, number>();
  for (const { status } of tasks) counts.set(status, (counts.get(status) ?? 0) + 1);
  return { tasks, counts };
}

/**
 * Groups the tasks, so that a status change only recounts its own group instead of the whole list.
 */
export const statusGroupsOf = (tasks: DownloadTaskStore[]): IComputedValue<StatusGroup>[] =>
  Array.from({ length: Math.ceil(tasks.length / SIZE) }, (_, index) => {
    const members = tasks.slice(index * SIZE, (index + 1) * SIZE);
    return computed(() => groupOf(members));
  });
