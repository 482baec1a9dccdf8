/*
 * Connects one tool's history and delete requests to a `PagedList` that a screen can show. Pages
 * flow from `source.history` into `list`; a confirmed deletion goes to the server first, then to
 * the list, and finally to the badge through `recount`.
 */
import { confirmRemoval } from '@/components';
import { showToast } from '@/services/overlays';
import { cursorPage, type PageCursor, PagedList } from '@/services/PagedList';
import { errorMessage, reportFailure } from '@/services/request';
import type { ToolTaskHistory, ToolTaskRecord } from '../api/toolTasks';

interface TaskRecordsSource<Task> {
  history(cursor: PageCursor | undefined): Promise<ToolTaskHistory<Task> | undefined>;
  remove(params: { task_id: string }): Promise<unknown>;
  /** Updates the badge after the first page has loaded and after a deletion. */
  recount(rows: readonly Task[]): void;
  deletedText?: string;
}

/** The task history of one media tool, for its records screen. */
export class TaskRecords<Task extends ToolTaskRecord> {
  readonly list: PagedList<Task>;

  constructor(private readonly source: TaskRecordsSource<Task>) {
    // The callbacks use the parameter `source`, because `this` inside the method `fetchPage` would
    // not be this `TaskRecords`.
    this.list = new PagedList<Task>({
      async fetchPage(cursor) {
        const page = await source.history(cursor);
        return cursorPage(page?.task_list, page?.cursor);
      },
      keyOf: (task) => task.task_id,
      onPage: (rows, isFirstPage) => isFirstPage && source.recount(rows),
      onError: (error) => reportFailure(error, '加载失败'),
    });
  }

  confirmDeletion(task: Task): void {
    confirmRemoval('确定要删除该记录吗？', '删除', () => this.delete(task));
  }

  private async delete({ task_id }: Task): Promise<void> {
    try {
      await this.source.remove({ task_id });
    } catch (error) {
      // Leaves before the list is touched, so a record that the server didn't delete stays
      // visible.
      return reportFailure(error, errorMessage(error, '删除失败'));
    }
    this.list.remove((task) => task.task_id === task_id);
    // Must follow the removal, or the deleted task would still be counted.
    this.source.recount(this.list.items);
    showToast(this.source.deletedText ?? '删除成功', { type: 'success' });
  }
}
