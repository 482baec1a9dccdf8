import type { DownloadTaskStore } from '../task/DownloadTaskStore';

const newestFirst = (one: DownloadTaskStore, other: DownloadTaskStore): number =>
  other.createTime - one.createTime || other.uid.localeCompare(one.uid);

/**
 * Removes the oldest completed records beyond the limit. All others are files that the user still
 * wants.
 */
export function keepRecords(tasks: DownloadTaskStore[], limit: number): DownloadTaskStore[] {
  const completed = tasks.filter(({ status }) => status === 'completed');
  const dropped = new Set(completed.sort(newestFirst).slice(limit));
  return tasks.filter((task) => !dropped.has(task));
}
