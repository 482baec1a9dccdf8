// @vitest-environment node
import '../testing/app';

import { readFileSync } from 'node:fs';
import { beforeAll, expect, test, vi } from 'vitest';
import { type ServerFaults, serveWithFaults } from '../../../../phone/testing/files';
import type { DownloadTaskOptions } from '../model/DownloadTaskOptions';
import { album, workFolder } from '../testing/app';
import { largeClip } from '../testing/media';
import { DownloadTaskStore } from './DownloadTaskStore';

// Some tests limit the speed of the server or wait for repeated requests.
vi.setConfig({ testTimeout: 60_000 });

let clip: Buffer;
beforeAll(async () => {
  clip = await largeClip();
});

/**
 * The given duration keeps the constructor from reading it from the server, which would add
 * requests. `more` comes last, so it can replace any of these options.
 */
const video = (uri: string, more: Partial<DownloadTaskOptions> = {}) =>
  new DownloadTaskStore({
    title: '小狗',
    type: 'video',
    uri,
    duration: 2,
    plugins: ['rename', 'save'],
    ...more,
  });

/**
 * An unchanged ETag tells a client that the parts before and after an interruption belong to the
 * same file.
 */
const etag = { etag: '"one"' };
type Answer = NonNullable<ServerFaults['before']>[number];
const answer =
  (status: number, headers = {}, body = '<html>Sorry</html>'): Answer =>
  (_, response) =>
    response.writeHead(status, headers).end(body);

test.each<[string, ServerFaults]>([
  ['cuts the connection again and again', { cutAfter: 600_000, headers: etag }],
  ['gives the file only as a whole', { cutAfter: 1_500_000, cuts: 1, ranges: 'ignored' }],
  ['gives no length', { hidesLength: true }],
  ['is busy at first', { before: [answer(503), answer(503)] }],
  ['turns the first engine away', { before: [answer(404)] }],
])('saves the complete file from a server that %s', async (_, faults) => {
  const server = await serveWithFaults(clip, faults);
  const before = album();
  const task = video(server.url);
  await task.start();
  expect([task.status, task.errorMessage]).toEqual(['completed', '']);
  const added = album().filter((file) => !before.includes(file));
  // Checks number and content together: exactly one new file, equal to the clip byte by byte.
  expect(added.map((file) => readFileSync(file).equals(clip))).toEqual([true]);
  server.close();
});

// 403 and 404 get an explanation around the plain message, while 416 is shown as it is. The last
// row claims 1e15 bytes but sends an empty body, so the stated size alone has to cause the
// failure.
test.each<[string, string, Answer]>([
  ['is gone', '链接已失效，请重新提取（HTTP 404）', answer(404)],
  ['has expired', '链接已失效，请重新提取（HTTP 403）', answer(403)],
  ['is refused as a range', 'HTTP 416', answer(416)],
  ['is an error page', '服务器返回的不是媒体文件', answer(200, { 'content-type': 'text/html' })],
  ['is larger than the storage', '存储空间不足', answer(200, { 'content-length': 1e15 }, '')],
])('saves nothing for a file that %s, and can be retried', async (_, message, early) => {
  // Repeats the answer, so that further requests of the same attempt meet it too. The restart
  // below can complete once the server delivers the clip.
  const server = await serveWithFaults(clip, { before: Array(3).fill(early) });
  const before = album();
  const task = video(server.url);
  await task.start();
  expect([task.status, task.errorMessage]).toEqual(['failed', message]);
  expect(album()).toEqual(before);
  expect(workFolder().filter((file) => file.includes(task.uid))).toEqual([]);
  await task.restart();
  expect([task.status, task.errorMessage]).toEqual(['completed', '']);
  server.close();
});

const until = (isSo: () => boolean) => expect.poll(isSo, { interval: 5 }).toBe(true);

/** A download with 3 MB/s, and promises for the moments at which a user may intervene. */
async function slowDownload(more?: Partial<DownloadTaskOptions>) {
  const server = await serveWithFaults(clip, { speed: 3000, headers: etag });
  const task = video(server.url, more);
  // Taken before `start()` is called below, so that `added` and `left` list just what this
  // download creates.
  const [before, worked] = [album(), workFolder()];
  const moments = {
    'at once': async () => {},
    'in the middle': () => until(() => server.sent > 1_000_000),
    'at its end': () => until(() => task.progress === 1),
  };
  const added = () => album().filter((file) => !before.includes(file));
  const left = () => workFolder().filter((file) => !worked.includes(file));
  // Not awaited here, so that a test can intervene while the download runs and wait for its end
  // later.
  return { server, task, moments, added, left, ended: task.start() };
}
const moments = ['at once', 'in the middle', 'at its end'] as const;

test.each(moments)('a download paused %s resumes from there', async (moment) => {
  const { server, task, moments, added, ended } = await slowDownload();
  await moments[moment]();
  task.pause();
  // With progress at 1, the fetching may be over. `pause()` then does nothing, or the run undoes
  // the pause, so the status is not certain.
  if (moment !== 'at its end') {
    const { sent } = server;
    await new Promise((resolve) => setTimeout(resolve, 300));
    expect(task.status).toBe('paused');
    // At 3 MB/s, a download that ignored the pause would get about 900,000 bytes in these 300 ms.
    // The limit leaves room for data already on its way.
    expect(server.sent - sent).toBeLessThan(300_000);
  }
  task.resume();
  await ended;
  expect([task.status, task.errorMessage]).toEqual(['completed', '']);
  expect(added().map((file) => readFileSync(file).equals(clip))).toEqual([true]);
  // Allows a fifth of the clip to be sent twice, but not a second complete download, which would
  // give about 2.
  expect(server.sent / clip.length).toBeLessThan(1.2);
  server.close();
});

test('finds the missing duration of a download that was paused when the app ended', async () => {
  const server = await serveWithFaults(clip);
  const stored = { type: 'video', uri: server.url, status: 'paused' } as const;
  // The constructor looks up a missing duration for pending tasks, not for paused ones. As this
  // task has no run yet, `resume()` leads to `restart()`, which does the lookup.
  const task = new DownloadTaskStore(stored);
  task.resume();
  // Polls because `resume()` returns no promise, and because the duration is read independently of
  // the download.
  await expect.poll(() => [task.status, task.duration]).toEqual(['completed', expect.any(Number)]);
  server.close();
});

test.each(moments)('a download removed %s leaves no file', async (moment) => {
  const { server, task, moments, added, left, ended } = await slowDownload({
    plugins: ['modifyMD5', 'save'],
  });
  await moments[moment]();
  await task.remove();
  await ended;
  // Neither call may revive a removed task: `start()` returns early once `isRemoved` is set. The
  // 200 ms below would show new traffic, as the number of sent bytes must not change at all.
  task.resume();
  await task.restart();
  const { sent } = server;
  await new Promise((resolve) => setTimeout(resolve, 200));
  expect(server.sent).toBe(sent);
  expect(added()).toEqual([]);
  expect(left()).toEqual([]);
  server.close();
});

test.each(moments)('a download restarted %s is saved once', async (moment) => {
  const { server, task, moments, added, ended } = await slowDownload({
    plugins: ['modifyMD5', 'save'],
  });
  await moments[moment]();
  // `restart()` ends the first run, and the second waits for it before it touches the files. Both
  // promises must resolve, also that of the cancelled run.
  await Promise.all([task.restart(), ended]);
  expect([task.status, task.errorMessage]).toEqual(['completed', '']);
  // At the end of the download, the first run may already be saving its file, and still the album
  // may gain just one.
  expect(added()).toHaveLength(1);
  server.close();
});
