/*
 * Keeps the paged list of the user's transcription tasks, its stored copy and the count of running
 * tasks. PagedList drives the flow: it calls fetchPage, identifies rows by task id, and hands
 * tasks to onPage, which updates the count inherited from ParsingCountStore. A change of account
 * resets the list. Deletion goes to the server first and then to the list.
 */
import { confirmRemoval } from '@/components';
import { onLifecycle } from '@/services/lifecycle';
import { showToast } from '@/services/overlays';
import { cursorPage, type PageCursor, PagedList } from '@/services/PagedList';
import { errorMessage, reportFailure } from '@/services/request';
import { single } from '@/services/single';
import { getStorage, setStorage } from '@/services/storage';
import { UserStore } from '@/services/user';
import {
  deleteTextParseTask,
  fetchTextParseTaskList,
  ParsingCountStore,
  TextParseStatus,
  type TextParseTask,
} from '@/tasks';

declare module '@/services/storage/keys' {
  // Adds the key to the shared storage types, so that getStorage and setStorage check the value's
  // shape.
  interface StoredValues {
    'text-parse-records-cache': { all?: { list?: TextParseTask[]; cursor?: PageCursor } };
  }
}

const CACHE_KEY = 'text-parse-records-cache';

/**
 * A missing list counts as 0.
 */
const countRunning = (tasks: readonly TextParseTask[] = []): number =>
  tasks.filter((task) => task.task_status === TextParseStatus.RUNNING).length;

/** The user's transcription tasks, and the number of running ones. */
export class TextParseRecordsController extends ParsingCountStore {
  static readonly shared = single(() => new TextParseRecordsController());

  readonly list: PagedList<TextParseTask> = new PagedList<TextParseTask>({
    fetchPage: async (cursor) => {
      const { isLogin } = UserStore.shared();
      // Keeps the visible rows instead of showing an empty page.
      if (!isLogin && this.list.items.length) throw new Error('登录失效，请重新登录');
      // A guest with an empty list gets an empty page without a request.
      const page = isLogin ? await fetchTextParseTaskList(cursor) : undefined;
      return cursorPage(page?.list, page?.cursor);
    },
    keyOf: (task) => String(task.task_id),
    cache: {
      read: () => getStorage(CACHE_KEY)?.all?.list,
      // The spread keeps other top-level fields, but `all` is replaced as a whole, so a cursor
      // stored there is dropped.
      write: (list) => setStorage(CACHE_KEY, { ...getStorage(CACHE_KEY), all: { list } }),
    },
    onPage: (tasks) => this.setParsingCount(countRunning(tasks)),
    // An empty list shows the error itself.
    onError: (error) => {
      if (this.list.items.length) reportFailure(error, errorMessage(error, '刷新失败，请稍后重试'));
    },
  });

  constructor() {
    super();
    // The method is passed without its object, so it has to work unbound.
    onLifecycle('accountChanged', this.list.reset);
  }

  confirmDeletion(task: TextParseTask): void {
    confirmRemoval('确定要删除该记录吗？', '删除', () => this.deleteTask(task));
  }

  /** Rejects on a failure, which keeps the confirmation dialog open. */
  private async deleteTask({ task_id }: TextParseTask): Promise<void> {
    // The error is thrown again after the report, so the row stays and no success message appears.
    await deleteTextParseTask(task_id).catch((error) => {
      reportFailure(error, '删除失败');
      throw error;
    });
    this.list.remove((task) => task.task_id === task_id);
    showToast('删除成功', { type: 'success' });
  }
}

/** Updates the badge from the first page of the records; never rejects. */
export const syncTextParseParsingBadge = (): Promise<void> =>
  TextParseRecordsController.shared().pending.recount(async () =>
    UserStore.shared().isLogin ? countRunning((await fetchTextParseTaskList())?.list) : 0,
  );
