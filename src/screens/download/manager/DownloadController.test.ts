/*
 * Tests DownloadController and the bulk actions against the real DownloadStore, with overlays,
 * permissions, the tools request, task runs and MD5 changes replaced by fakes. The store and the
 * controller are shared instances, so `beforeEach` resets them and creates three fresh image tasks
 * for each test. A fake run merely changes the status of its task, which leaves the tests to
 * finish, fail or pause it by hand. Several actions go on in timers or promises, so their results
 * are polled.
 */
import { autorun } from 'mobx';
import { beforeEach, expect, test, vi } from 'vitest';
import { DownloadStore } from '../queue/DownloadStore';
import { changeMD5 } from '../task/changeMD5';
import type { DownloadTaskStore } from '../task/DownloadTaskStore';
import { fetchSourceParseRecommendTools } from './api';
import { onPauseAllWithToast, onRetryAllFailedWithToast, onStartAllWithToast } from './bulkActions';
import { DownloadController } from './DownloadController';

/**
 * Hoisted because `vi.mock` factories are moved above ordinary declarations and would otherwise
 * use `kit` before it exists.
 */
const kit = vi.hoisted(() => ({
  showToast: vi.fn(),
  showLoading: vi.fn(),
  hideLoading: vi.fn(),
  openModal: vi.fn(),
  // Confirms at once, so an action that asks through this function goes straight on without a
  // dialog.
  showConfirmModal: ({ onConfirm }: { onConfirm: () => void }) => onConfirm(),
}));
vi.mock('@/services/overlays', () => kit);
vi.mock('@/services/permissions', () => ({
  checkAndRequestPhotoLibraryPermissionForSave: async () => true,
}));
vi.mock('./ClearAllDownloadsConfirm', () => ({ confirmClearAll() {} }));
vi.mock('./api');
/**
 * Collects uids in the order in which the fake runs start. `vi.clearAllMocks` does not empty a
 * plain array, so a test that reads it must reset it first.
 */
const starts = vi.hoisted(() => [] as string[]);
vi.mock('../task/TaskRun', () => ({
  TaskRun: class {
    constructor(readonly task: DownloadTaskStore) {}
    get isFetching() {
      return this.task.status !== 'failed';
    }
    /**
     * Sets the status synchronously and transfers nothing, so the task stays in 'downloading'
     * until a test changes it.
     */
    start() {
      starts.push(this.task.uid);
      this.task.setStatus('downloading');
    }
    pause() {}
    resume() {}
    end() {}
  },
}));
// The file path selects the outcome: 'gone' throws, 'changed' yields the MD5 'new', and any other
// path keeps 'old'.
vi.mock('../task/changeMD5', () => ({
  changeMD5: vi.fn(async ({ filePath }: { filePath: string }) => {
    if (filePath === 'gone') throw new Error('file not exist');
    return filePath === 'changed' ? { path: 'new', md5: 'new' } : { path: filePath, md5: 'old' };
  }),
}));
// Keeps the rest of the module real. The MD5 before a change is 'old' for any path, so 'unchanged'
// ends with equal values and 'gone' fails only in `changeMD5`.
vi.mock('@/media', async (original) => ({
  ...(await original<object>()),
  getMD5: async () => 'old',
}));

const store = DownloadStore.shared();
const controller = DownloadController.shared();
let tasks: DownloadTaskStore[];

// The three tasks of a test share one address and differ in their titles, two of them only by
// case. The test id gives each test its own address.
beforeEach(async ({ task: { id } }) => {
  vi.clearAllMocks();
  controller.unload();
  await store.removeTasks(store.taskList.map(({ uid }) => uid));
  tasks = (await store.createTasks(
    ['小狗', 'Dog', 'dog'].map((title) => ({
      title,
      type: 'image',
      uri: `https://a.example/${id}.png`,
    })),
  ))!;
});

const titles = () => controller.filteredTaskList.map(({ title }) => title);

test('updates the list for a search or filter, but not for the progress of a task', () => {
  // Collects distinct array references, so a size of 1 means that the same list was kept. The
  // autorun also observes the computed value, which MobX would otherwise recompute on every read.
  const lists = new Set<unknown>();
  const stop = autorun(() => void lists.add(controller.filteredTaskList));
  tasks[0]!.setProgress(0.5);
  tasks[0]!.setStatus('merging');
  expect(lists.size).toBe(1);
  controller.setStatusFilter('downloading');
  // The completed task leaves the 'downloading' filter. The other two are expected newest first,
  // the reverse of their creation.
  tasks[1]!.complete('/dog.png', '');
  expect(titles()).toEqual(['dog', '小狗']);
  controller.setSearchText('dog');
  expect(titles()).toEqual(['dog']);
  stop();
});

test('"select all" selects the visible tasks, and removing a task deselects it', () => {
  controller.setEditing(true);
  // Matches 'Dog' and 'dog' but not '小狗', so two of the three tasks are visible.
  controller.setSearchText('og');
  controller.didSelectAllButtonClicked();
  expect([controller.selected.size, controller.isSelectedAll]).toEqual([2, true]);
  controller.didItemRemoveButtonClicked(tasks[1]!.uid);
  expect([...controller.selected]).toEqual([tasks[2]!.uid]);
  // One task is still visible and it is selected, so this click counts as "deselect all" and
  // leaves 0.
  controller.didSelectAllButtonClicked();
  expect(controller.selected.size).toBe(0);
});

test.each(['changed', 'unchanged', 'gone'])(
  'a file whose MD5 is %s: the dialog says so',
  async (file) => {
    tasks[0]!.complete(file, '');
    await controller.didItemModifyMD5ButtonClicked(tasks[0]!);
    expect(kit.hideLoading).toHaveBeenCalledOnce();
    // Polls because the dialog opens in a timer that is set after the loading indicator has been
    // hidden.
    await expect
      .poll(() => [controller.isMD5SuccessModalVisible, controller.isMD5FailedModalVisible])
      .toEqual([file === 'changed', file !== 'changed']);
    // `unload` does not reset these flags, so a dialog left open here would distort the next case.
    controller.setMD5SuccessModalVisible(false);
    controller.setMD5FailedModalVisible(false);
  },
);

// All three tasks are selected each time, but only those completed with a file are processed. In
// the last row 'gone' throws and 'unchanged' keeps its MD5, which makes 2 failures. With no
// finished file the result is an error too.
test.each([
  [[], 'MD5修改失败', 'error'],
  [['changed', 'changed'], 'MD5修改成功', 'success'],
  [['gone', 'unchanged', 'changed'], 'MD5修改失败（2个文件）', 'error'],
])('changing the MD5 of the finished files %j shows: %s', async (files, text, type) => {
  for (const [index, file] of files.entries()) tasks[index]!.complete(file, '');
  for (const { uid } of tasks) controller.selectedChange(uid);
  controller.didModifyMD5ButtonClicked();
  await expect.poll(() => kit.showToast).toHaveBeenCalledWith(text, { type });
  expect(changeMD5).toHaveBeenCalledTimes(files.length);
  expect(kit.hideLoading).toHaveBeenCalledOnce();
});

test('ignores a late response with the tools of another task', async () => {
  // Holds the resolvers in the order of the requests, so the test decides which answer comes
  // first.
  const answers: ((tools: object[]) => void)[] = [];
  vi.mocked(fetchSourceParseRecommendTools).mockImplementation(
    () =>
      new Promise((resolve) => {
        answers.push((recommend_tools) => resolve({ recommend_tools } as never));
      }),
  );
  const opened = tasks.slice(0, 2).map((task) => controller.didItemMoreButtonClicked(task));
  // Answers the second request before the first; the late answer must not replace the tools
  // already shown.
  answers[1]!([{ title: 'later' }]);
  answers[0]!([{ title: 'earlier' }]);
  await Promise.all(opened);
  expect(controller.recommendTools).toEqual([{ title: 'later' }]);
});

test('starting all tasks skips those that were finished or removed meanwhile', async () => {
  for (const { uid } of tasks) store.cancelPendingTask(uid);
  tasks[0]!.pause();
  // Drops the starts recorded while `beforeEach` created the tasks.
  starts.length = 0;
  onStartAllWithToast();
  // The action has already chosen its tasks but runs them in a timer, so this completion and the
  // removal below fall in between.
  tasks[0]!.setStatus('completed');
  await store.removeTasks([tasks[1]!.uid]);
  await expect.poll(() => starts).toEqual([tasks[2]!.uid]);
});

test('actions on all tasks include the waiting ones, keep their order and respect the limit', async () => {
  const statuses = () => tasks.map(({ status }) => status);
  // All of them have begun, because the next one starts when one is paused.
  for (const task of tasks) task.pause();
  onStartAllWithToast();
  // One task runs at a time here, and the oldest gets the slot although the list shows the newest
  // first.
  await expect.poll(statuses).toEqual(['downloading', 'pending', 'pending']);
  onPauseAllWithToast();
  await expect.poll(statuses).toEqual(['paused', 'paused', 'paused']);
  onStartAllWithToast();
  await expect.poll(statuses).toEqual(['downloading', 'pending', 'pending']);
  tasks[0]!.complete('/a.png', '');
  // Read without polling: completing a task starts the next one synchronously.
  expect(statuses()).toEqual(['completed', 'downloading', 'pending']);
  // This failure frees the slot for the third task, which then fails as well, so both are there to
  // be retried.
  tasks[1]!.fail('HTTP 503');
  tasks[2]!.fail('HTTP 503');
  onRetryAllFailedWithToast();
  await expect.poll(statuses).toEqual(['completed', 'downloading', 'pending']);
  // A retry also clears the old error, even for a task that is still waiting.
  expect(tasks[2]!.errorMessage).toBe('');
});
