import { isFinished } from '../model/DownloadRecord';
import type { DownloadTaskStore } from '../task/DownloadTaskStore';

/** Paused tasks are never removed before this time. */
const PAUSED_EXPIRE_MS = 24 * 60 * 60 * 1000;

/** Records with the lowest number are kept first. */
const REMOVABLE_KEEP_PRIORITY: Record<string, number> = { completed: 0, failed: 1, paused: 2 };

function isRemovable(task: DownloadTaskStore): boolean {
  if (task.hasRecording) return false;
  if (task.status !== 'paused') return isFinished(task);
  return Date.now() - task.createTime * 1000 >= PAUSED_EXPIRE_MS;
}

const priorityOf = ({ status }: DownloadTaskStore): number => REMOVABLE_KEEP_PRIORITY[status] ?? 2;

const keptFirst = (one: DownloadTaskStore, other: DownloadTaskStore): number =>
  priorityOf(other) - priorityOf(one) ||
  other.createTime - one.createTime ||
  other.uid.localeCompare(one.uid);

/** Removes old records beyond the limit. Returns the same array if there are none. */
export function keepRecords(tasks: DownloadTaskStore[], limit: number): DownloadTaskStore[] {
  const removable = tasks.filter(isRemovable);
  if (removable.length <= limit) return tasks;
  const dropped = new Set(removable.sort(keptFirst).slice(limit));
  return tasks.filter((task) => !dropped.has(task));
}
