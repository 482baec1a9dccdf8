import { beforeEach, expect, test, vi } from 'vitest';
import { getStorage, setStorage, storage } from '@/services/storage';
import type { DownloadRecord, DownloadStatus } from '../model/DownloadRecord';
import type { DownloadTaskOptions } from '../model/DownloadTaskOptions';
import { readRecords } from '../model/storedRecords';
import { DownloadSettingsStore } from '../settings/DownloadSettingsStore';
import type { DownloadTaskStore } from '../task/DownloadTaskStore';
import { DownloadStore } from './DownloadStore';

const kit = vi.hoisted(() => ({
  isAllowed: true,
  asked: 0,
  showToast: vi.fn(),
  openModal: vi.fn(),
}));
vi.mock('@/services/overlays', () => kit);
vi.mock('@/components', () => kit);
vi.mock('@/services/permissions', () => ({
  async checkAndRequestPhotoLibraryPermissionForSave() {
    kit.asked++;
    return kit.isAllowed;
  },
}));
/** Downloads that only continue when the test tells them to. */
vi.mock('../task/TaskRun', () => ({
  TaskRun: class {
    isFetching = true;
    constructor(readonly task: DownloadTaskStore) {}
    async start() {
      this.task.setStatus('downloading');
    }
    pause() {}
    async end() {}
  },
}));

const settings = DownloadSettingsStore.shared();
const video = (title: string, more: Partial<DownloadTaskOptions> = {}): DownloadTaskOptions => ({
  title,
  type: 'video',
  uri: `https://a.example/${title}.mp4`,
  duration: 3,
  ...more,
});
const running = (store: DownloadStore) =>
  store.taskList.filter(({ status }) => status === 'downloading').map(({ title }) => title);

beforeEach(() => {
  storage.delete('download-records');
  storage.delete('download-records-ended');
  settings.setThreads(1);
  settings.setMaxCompletedFailedRecordCount(50);
  Object.assign(kit, { isAllowed: true, asked: 0 });
  vi.clearAllMocks();
});

test('starts the oldest waiting task when another has finished; a conversion counts as running', async () => {
  settings.setThreads(3);
  const store = new DownloadStore();
  const [a, b] = (await store.createTasks(['a', 'b', 'c', 'd', 'e'].map((name) => video(name))))!;
  expect(running(store)).toEqual(['c', 'b', 'a']);
  a!.setStatus('converting');
  expect(running(store)).toEqual(['c', 'b']);
  a!.complete('/a.mp4', '');
  expect(running(store)).toEqual(['d', 'c', 'b']);
  store.cancelPendingTask(store.taskList[0]!.uid);
  b!.pause();
  expect([running(store), store.downloadingAndPendingCount]).toEqual([['d', 'c'], 2]);
  settings.setThreads(0);
  await store.createTasks(['f', 'g'].map((name) => video(name)));
  expect(running(store)).toEqual(['g', 'f', 'd', 'c']);
});

test('requires the album permission, except for sounds saved elsewhere, and shows the hint once', async () => {
  storage.delete('has-shown-first-download-modal');
  const store = new DownloadStore();
  expect(await store.createTasks([])).toBeUndefined();
  expect(kit.asked).toBe(0);
  kit.isAllowed = false;
  expect(await store.createTask(video('a'))).toBeUndefined();
  expect(kit.showToast).toHaveBeenCalledOnce();
  expect(kit.openModal).not.toHaveBeenCalled();
  const sound = video('b', { type: 'audio', saveTo: 'document' });
  expect(await store.createTasks([sound, video('c')])).toHaveLength(2);
  kit.isAllowed = true;
  await store.createTask(video('d'));
  expect(kit.openModal).toHaveBeenCalledOnce();
  expect(store.taskList.map(({ title }) => title)).toEqual(['d', 'c', 'b']);
});

test('saves nothing twice at once, but again when it is finished', async () => {
  vi.useFakeTimers();
  const store = new DownloadStore();
  const save = () => store.createTasks([video('a'), video('b')]);
  const [first, second] = await Promise.all([save(), save()]);
  await vi.advanceTimersByTimeAsync(300);
  expect([second, await save(), store.taskList.length]).toEqual([first, first, 2]);
  await vi.advanceTimersByTimeAsync(2000);
  expect(await store.createTasks([video('a'), video('b')], '已添加')).toEqual(first);
  await store.createTasks([video('b'), video('c'), video('a', { saveType: 'audio' })], '已添加');
  expect(store.taskList.map(({ title }) => title)).toEqual(['a', 'c', 'b', 'a']);
  expect(kit.showToast.mock.calls.map(([text]) => text)).toEqual([
    '正在保存，进度可以在【下载管理】中查看',
    '已添加',
  ]);
  await vi.advanceTimersByTimeAsync(2000);
  for (const task of first!) task.complete(`/${task.title}.mp4`, '');
  await save();
  expect(store.taskList).toHaveLength(6);
  vi.useRealTimers();
});

test('restores all tasks after a restart, unfinished ones as paused', async () => {
  vi.useFakeTimers();
  const store = new DownloadStore();
  const headers = { Referer: 'https://b.example/', Cookie: 'id=1' };
  const [a, b] = (await store.createTasks([
    video('a', { headers, uri: 'https://a.example/list', saveFormat: 'm3u8' }),
    video('b', {
      plugins: ['modifyMD5'],
      uri: 'https://me:secret@a.example/b.mp4',
      needMergedAudioUri: 'https://secret@b.example/b.mp3',
    }),
    video('c'),
  ]))!;
  expect(readRecords()).toHaveLength(3);
  a!.becomeMp4();
  a!.complete('/a.mp4', '');
  b!.setTaskId('7');
  b!.setMD5Unchanged(true);
  b!.fail('HTTP 404');
  vi.runAllTimers();
  vi.useRealTimers();

  const restarted = new DownloadStore();
  const [c2, b2, a2] = restarted.taskList as [
    DownloadTaskStore,
    DownloadTaskStore,
    DownloadTaskStore,
  ];
  expect(c2).toMatchObject({ title: 'c', status: 'paused', taskId: '', progress: 0 });
  expect(b2).toMatchObject({ status: 'failed', taskId: '7', errorMessage: 'HTTP 404' });
  expect(b2.openFileDirDescription).toBe('下载成功 去相册查看');
  expect(a2).toMatchObject({ status: 'completed', taskId: '', progress: 1, filePath: '/a.mp4' });
  expect([a2.saveFormat, a2.isM3u8Download()]).toEqual(['mp4', true]);
  expect(a2.headers).toEqual({ Referer: 'https://b.example/' });

  expect(JSON.stringify(readRecords())).not.toContain('secret');
  const [again, changed] = (await restarted.createTasks([
    video('c', { headers }),
    video('c', { plugins: ['modifyMD5'] }),
  ]))!;
  expect([again, c2.headers, c2.status]).toEqual([c2, headers, 'downloading']);
  expect(restarted.taskList).toEqual([changed, c2, b2, a2]);

  c2.setHasRecording(true);
  c2.setStatus('paused');
  expect(await restarted.createTask(video('c', { headers }))).not.toBe(c2);
});

test.each([
  ['token', 'token:'],
  ['me:a%40b', 'me:a@b'],
])('sends the login "%s" of a URL in a header', async (login, sent) => {
  const [uri, needMergedAudioUri] = [`https://${login}@a.cn/1`, `http://${login}@b.cn/2`];
  const task = await new DownloadStore().createTask(video('a', { uri, needMergedAudioUri }));
  const Authorization = `Basic ${btoa(sent)}`;
  expect(task).toMatchObject({
    uri: 'https://a.cn/1',
    headers: { Authorization },
    needMergedAudioUri: 'http://b.cn/2',
    audioHeaders: { Authorization },
  });
});

test('stores the progress of a fast batch while it runs', async () => {
  vi.useFakeTimers();
  const store = new DownloadStore();
  const tasks = await store.createTasks([...'abcdefgh'].map((title) => video(title)));
  for (const task of tasks!.slice(0, 6)) {
    await vi.advanceTimersByTimeAsync(100);
    task.complete(`/${task.title}.mp4`, '');
  }
  expect(
    readRecords()
      .map(({ status }) => status)
      .reverse(),
  ).toEqual([...Array(6).fill('completed'), expect.any(String), 'pending']);
  vi.useRealTimers();
});

test('over the limit, deletes the oldest completed records, but no failed or paused ones', () => {
  const now = Math.floor(Date.now() / 1000);
  const day = 24 * 60 * 60;
  const records = (count: number, status: DownloadStatus, age: number) =>
    Array.from(
      { length: count },
      (_, index) =>
        ({
          ...video(`${status} ${index}`),
          uid: `${status}${age}-${index}`,
          status,
          createTime: now - age - index,
        }) as DownloadRecord,
    );
  setStorage('download-records', [
    ...records(5, 'paused', day),
    ...records(3, 'paused', 0),
    ...records(30, 'failed', 9),
    ...records(30, 'completed', 0),
  ]);
  const store = new DownloadStore();
  expect(store.taskList).toHaveLength(68);
  settings.setMaxCompletedFailedRecordCount(20);
  expect(store.statusCounts).toMatchObject({ active: 8, failed: 30, completed: 20 });
  expect(store.completedTaskList.at(-1)!.title).toBe('completed 19');
  setStorage('download-records', 'broken [' as never);
  expect(new DownloadStore().taskList).toEqual([]);
  expect(getStorage('download-records')).toEqual([]);
});

test('over the limit, deletes what was saved first, whenever it was begun', async () => {
  vi.useFakeTimers();
  settings.setMaxCompletedFailedRecordCount(20);
  const store = new DownloadStore();
  const slow = (await store.createTask(video('slow')))!;
  await vi.advanceTimersByTimeAsync(5000);
  const others = (await store.createTasks(Array.from({ length: 20 }, (_, at) => video(`${at}`))))!;
  for (const task of [...others, slow]) {
    task.complete(`/${task.title}.mp4`, '');
    await vi.advanceTimersByTimeAsync(1);
  }
  await vi.advanceTimersByTimeAsync(1000);
  expect(store.taskList).toEqual([...others.slice(1).reverse(), slow]);
  vi.useRealTimers();
});
