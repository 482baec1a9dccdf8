import { beforeEach, expect, test, vi } from 'vitest';
import { awaitDownloadWithDownloader } from './awaitDownloadWithDownloader';
import { errorOf } from './DownloadEngine';
import { Downloader } from './Downloader';
import { DownloadGroup } from './DownloadGroup';

type Listener = (report: object) => void;

/** Native modules whose events are controlled by the test. */
const phone = vi.hoisted(() => {
  const listeners: Record<string, Listener> = {};
  const started: { name: string; uid: string }[] = [];
  const removed: string[] = [];
  let answers: Record<string, () => Promise<unknown>> = {};
  const engine = (name: string) => ({
    register: async () => {},
    on: (event: string, listener: Listener) => {
      listeners[event] = listener;
    },
    async start({ uid }: { uid: string }) {
      started.push({ name, uid });
      return (answers[name] ?? (async () => ({ taskId: `${name}-${started.length}` })))();
    },
    pause: async () => {},
    resume: async () => {},
    remove: async (id: string) => void removed.push(id),
  });
  const files = {
    constants: { externalCacheDir: '/cache' },
    on(event: string, listener: Listener) {
      listeners[event] = listener;
      return { remove() {} };
    },
    async download() {
      started.push({ name: 'files', uid: '' });
      return (answers.files ?? (() => Promise.reject(new Error('没有网络'))))();
    },
    stat: async () => ({ size: 900 }),
    stopDownload: async () => {},
    resumeDownload: async () => {},
  };
  const modules: Record<string, unknown> = {
    RNOkDownload: engine('RNOkDownload'),
    RNAria: engine('RNAria'),
    FileSystem: files,
  };
  return {
    modules,
    started,
    removed,
    answer(given: typeof answers) {
      answers = given;
      started.length = 0;
      removed.length = 0;
    },
    ok: (report: object) => listeners.okdownload_event!({ uid: 'a', ...report }),
    file: (event: string, report: object) => listeners[`file_download_${event}`]!(report),
    aria: (report: object) => listeners.aria_event!({ uid: 'a', ...report }),
  };
});
vi.mock('@/platform/module', () => ({ module: (name: string) => phone.modules[name] }));
beforeEach(() => phone.answer({}));

const settled = () => new Promise((done) => setTimeout(done));
const names = () => phone.started.map(({ name }) => name);

function begin() {
  const heard: unknown[] = [];
  const hear = (name: string) => (info: object) => void heard.push([name, info]);
  const downloader = new Downloader();
  const started = downloader.start({
    uid: 'a',
    url: 'https://a.example/a.mp4',
    fileName: 'a.mp4',
    begin: hear('begin'),
    progress: hear('progress'),
    complete: hear('complete'),
    error: hear('error'),
  });
  return { downloader, started, heard };
}
const failed = { type: 'taskEnd', causeName: 'ERROR' };

test('keeps events that an engine sends before its start call has returned', async () => {
  let answer = (_: { taskId: string }) => {};
  phone.answer({
    RNOkDownload: () =>
      new Promise((resolve) => {
        answer = resolve;
      }),
  });
  const { started, heard } = begin();
  await settled();
  phone.ok({ type: 'progress', progress: 50, speed: 7 });
  phone.ok({ type: 'taskEnd', causeName: 'COMPLETED' });
  answer({ taskId: '5' });
  expect(await started).toBe('5');
  expect(heard).toEqual([
    ['progress', { taskId: '5', progress: 0.5, speed: 7 }],
    ['complete', { taskId: '5' }],
  ]);
});

test('tries each engine once, and reports the error of the last one', async () => {
  const { heard } = begin();
  await settled();
  for (const report of [failed, failed, { type: 'taskEnd', causeName: 'CANCELED' }]) {
    phone.ok(report);
  }
  await settled();
  expect(names()).toEqual(['RNOkDownload', 'RNAria']);
  phone.ok({ type: 'progress', progress: 1 });
  phone.aria({ type: 'onTaskFail' });
  await settled();
  expect(names()).toEqual(['RNOkDownload', 'RNAria', 'files']);
  expect(heard).toEqual([['error', expect.objectContaining({ errorMessage: '没有网络' })]]);
});

test('a paused or removed download does not switch to another engine', async () => {
  const { downloader, heard } = begin();
  await settled();
  downloader.pause();
  phone.ok(failed);
  downloader.resume();
  phone.ok({ type: 'progress', progress: 0.5 });
  expect(heard).toHaveLength(1);
  downloader.remove();
  phone.ok(failed);
  phone.ok({ type: 'taskEnd', causeName: 'COMPLETED' });
  await settled();
  expect(heard).toHaveLength(1);
  expect(names()).toEqual(['RNOkDownload']);
  expect(phone.removed).toEqual(['RNOkDownload-1']);
});

test.each([
  ['complete', 900, ['complete', { taskId: '3' }]],
  ['cut off', 1000, ['error', { taskId: '3', errorMessage: 'HTTP 206', status: 206 }]],
])('a resumed job that ends after a part of the file is %s', async (_, contentLength, expected) => {
  phone.answer({ files: async () => 3 });
  const { downloader, heard } = begin();
  await settled();
  phone.ok(failed);
  await settled();
  phone.aria({ type: 'onTaskFail' });
  await settled();
  phone.file('begin', { job: 3, contentLength });
  downloader.pause();
  await settled();
  phone.file('end', { job: 3, error: 'stopped' });
  downloader.resume();
  await settled();
  phone.file('end', { job: 3, status: 206 });
  await settled();
  expect(heard.at(-1)).toEqual(expected);
});

test('restarts a download without progress, but not one that was cancelled', async () => {
  vi.useFakeTimers();
  const log: unknown[] = [];
  const aborter = new AbortController();
  const download = awaitDownloadWithDownloader({
    uid: 'a',
    url: 'https://a.example/a.mp3',
    fileName: 'a.mp3',
    signal: aborter.signal,
    onRetry: (attempt, message) => log.push(`${attempt} ${message}`),
  });
  const ended = expect(download).rejects.toThrow('已取消');
  await vi.advanceTimersByTimeAsync(17_000);
  expect(phone.started.map(({ uid }) => uid)).toEqual(['a', 'a_retry_1']);
  aborter.abort();
  await ended;
  await vi.advanceTimersByTimeAsync(60_000);
  expect(phone.removed).toEqual(['RNOkDownload-1', 'RNOkDownload-2']);
  expect(log).toEqual(['1 下载超时（15 秒无进度）']);
  vi.useRealTimers();
});

// The phone itself waits as the server asks.
test.each([
  [3000, 2],
  [100_000, 1],
])('a file whose server stays busy for %i ms is requested %i times', async (delay, times) => {
  vi.useFakeTimers();
  phone.answer({ files: async () => 3 });
  const order = { uid: 'a', url: 'https://a.example/a.mp3', fileName: 'a.mp3', idleTimeoutMs: 0 };
  const ended = expect(awaitDownloadWithDownloader(order)).rejects.toThrow('HTTP 503');
  for (const uid of ['a', 'a_retry_1'].slice(0, times)) {
    await vi.advanceTimersByTimeAsync(delay);
    phone.ok({ ...failed, uid });
    await vi.advanceTimersByTimeAsync(1);
    phone.aria({ type: 'onTaskFail', uid });
    await vi.advanceTimersByTimeAsync(1);
    phone.file('end', { job: 3, status: 503 });
    await vi.advanceTimersByTimeAsync(10_000);
  }
  await ended;
  expect(names().filter((name) => name === 'files')).toHaveLength(times);
  vi.useRealTimers();
});

test('the time of a pause does not count as waiting for a busy server', async () => {
  vi.useFakeTimers();
  const downloads = new DownloadGroup('a', new AbortController().signal);
  const answers = ['busy', 'complete'];
  const ended = downloads.retry(async () => {
    const answer = answers.shift();
    if (answer !== 'busy') return answer;
    downloads.pause();
    vi.setSystemTime(Date.now() + 60_000);
    downloads.resume();
    throw errorOf({ status: 503 });
  });
  await vi.advanceTimersByTimeAsync(10_000);
  expect(await ended).toBe('complete');
  vi.useRealTimers();
});
