/*
 * Holds the paged list of task records, which the screen refreshes and empties through the shared
 * controller.
 */
import { cursorPage, PagedList } from '@/services/PagedList';
import { single } from '@/services/single';
import { fetchTaskRecordList } from '../model/api';
import type { TaskRecordEntry } from '../model/types';

export class TaskRecordController {
  static readonly shared = single(() => new TaskRecordController());

  readonly list = new PagedList<TaskRecordEntry>({
    async fetchPage(cursor) {
      const page = await fetchTaskRecordList({ cursor: cursor ?? null, task_type: 'all' });
      return cursorPage(page?.record_list, page?.cursor);
    },
  });

  /**
   * Arrow fields keep their `this`, so the screen can destructure refresh and unload and pass them
   * on as plain callbacks.
   */
  refresh = (): void => {
    this.list.reset();
    void this.list.refresh();
  };

  unload = (): void => this.list.reset();
}
