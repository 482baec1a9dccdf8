/*
 * Loads the recent image tasks of a type and counts the running ones. The history list and the
 * badge count both go through `fetchRecentTasks`, so they work on the same cleaned rows, and both
 * use `isPending` to decide what is running.
 */
import { single } from '@/services/single';
import {
  AiImageStatus,
  type AiImageTask,
  fetchAiImageTaskHistory,
  ParsingCountsByKind,
} from '@/tasks';
import { KINDS, type Kind } from './kinds';

export const isPending = ({ status }: AiImageTask): boolean =>
  status === AiImageStatus.QUEUED || status === AiImageStatus.GENERATING;

/** Returns the latest 100 tasks; the app never loads more. */
export async function fetchRecentTasks(task_type: string): Promise<AiImageTask[]> {
  const history = await fetchAiImageTaskHistory({
    task_type,
    cursor: { page_index: 1, page_count: 100 },
  });
  // A missing response or list counts as an empty history. Empty entries go before `task_id` is
  // read.
  return (history?.task_list ?? [])
    .filter(Boolean)
    .map((task) => ({ ...task, task_id: String(task.task_id) }));
}

/** Number of running tasks by type, for the badges of the history buttons. */
export class AiImageTaskRecordsController extends ParsingCountsByKind<Kind> {
  static readonly shared = single(
    () => new AiImageTaskRecordsController(Object.keys(KINDS) as Kind[]),
  );

  static syncParsingCountFromServer(kind: Kind): Promise<void> {
    const count = async () => (await fetchRecentTasks(kind)).filter(isPending).length;
    return AiImageTaskRecordsController.shared().pending[kind].recount(count);
  }
}
