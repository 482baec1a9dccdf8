// @vitest-environment node
import { execFileSync } from 'node:child_process';
import { randomBytes } from 'node:crypto';
import { existsSync, mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, expect, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import { serveWithFaults } from '../../../../phone/testing/files';
import { startPhone } from '../../../../phone/testing/phone';

vi.setConfig({ testTimeout: 60_000 });
// `vi.resetModules` in `start` clears loaded modules but not these mocks, so they hold for each
// start of the app.
vi.mock('@/services/overlays', () => ({ showToast() {} }));
vi.mock('@/components', () => ({ openModal() {} }));
vi.mock('@/services/permissions', () => ({
  checkAndRequestPhotoLibraryPermissionForSave: async () => true,
}));

/**
 * Both tests and all starts of the phone use this folder. That is how a second start finds the
 * records and files that a killed one left behind.
 */
const folder = mkdtempSync(join(tmpdir(), 'phone-'));
afterAll(() => rmSync(folder, { recursive: true }));

/** Starts the phone and, on it, the app. */
async function start() {
  const phone = await startPhone(folder);
  const origin = phone.address;
  // The app opens sockets with a URL only, as in a browser. A browser adds the page's origin by
  // itself, but `ws` has to be given it.
  class PageSocket extends WebSocket {
    constructor(url: string) {
      super(url, { origin });
      // The killed app still tries to connect to its phone.
      this.on('error', () => {});
    }
  }
  // Without the reset, the import below would return the module of the killed app, with its old
  // store and tasks. The globals are set before the import, so that modules can already read them
  // while they load.
  vi.resetModules();
  Object.assign(globalThis, {
    __phone: phone.boot,
    location: new URL(origin),
    WebSocket: PageSocket,
    addEventListener() {},
  });
  const { DownloadStore } = await import('./DownloadStore');
  return { kill: phone.kill, folder: phone.folder, store: DownloadStore.shared() };
}

test('resumes a download where it was when the phone and the app were killed', async () => {
  // Random bytes make the comparison at the end strict: a piece that is missing, repeated or in
  // the wrong place after resuming changes the content.
  const content = Buffer.concat([Buffer.alloc(8), randomBytes(5_000_000)]);
  const server = await serveWithFaults(content, { speed: 3000, headers: { etag: '"one"' } });
  const first = await start();
  await first.store.createTask({
    title: '小狗',
    type: 'video',
    uri: server.url,
    duration: 2,
    plugins: ['rename'],
  });
  // About 3 of 5 million bytes have been sent at this point, so the kill comes in the middle of
  // the download.
  await expect.poll(() => server.sent).toBeGreaterThan(3_000_000);
  await first.kill();

  const { store, kill } = await start();
  const [task] = store.taskList;
  // A restored task does not go on by itself. It comes back paused and without a `taskId`, and
  // waits for `resume`.
  expect(task).toMatchObject({ title: '小狗', status: 'paused', taskId: '' });
  // Imported only after the second start, so that it belongs to the modules of the running app.
  const { markOf, workFile } = await import('../model/workFolder');
  // The mark made from the uid is what ties this leftover to the task. It must be gone once the
  // task has completed.
  const interrupted = workFile(`小狗_${Date.now()}${markOf(task!.uid)}.mp4`);
  writeFileSync(interrupted, 'an earlier attempt was killed after renaming its file');
  task!.resume();
  await expect.poll(() => task!.status).toBe('completed');
  expect(readFileSync(task!.filePath!).equals(content)).toBe(true);
  expect(existsSync(interrupted)).toBe(false);
  // Seven digits mean an offset of at least a million, such as `bytes=3000000-`. A download from
  // the beginning would ask for `bytes=0-` and fail here.
  expect(server.requests.at(-1)!.headers.range).toMatch(/^bytes=\d{7}-/);
  await kill();
  server.close();
});

test('files that were saved when the app was killed are not saved again', async () => {
  const clip = join(folder, 'clip.mp4');
  // The clip has a sound track as well, as one of the tasks below turns it into audio. The command
  // is split at each space, so no argument may contain one, not even the path.
  const command = `-v error -f lavfi -i testsrc2=d=2 -f lavfi -i sine=d=2 ${clip}`;
  execFileSync(process.env.FFMPEG_PATH || 'ffmpeg', command.split(' '));
  const server = await serveWithFaults(readFileSync(clip));
  const first = await start();
  // This is the storage of the first app only. The next `start` loads the module again, with a
  // `set` that writes everything.
  const { storage } = await import('@/services/storage');
  const { set } = storage;
  // The app is killed before it can store that they are saved.
  storage.set = (key, value) => {
    // Dropping these writes leaves each record in the last state before its completion, although
    // the file itself has been saved.
    if (!`${value}`.includes('"completed"')) set(key, value);
  };
  storage.delete = () => {};
  const video = { type: 'video', uri: server.url, duration: 2 } as const;
  // One clip goes to three places: as a video to the album, as a video to the documents, and as
  // audio.
  const tasks = await first.store.createTasks([
    { ...video, plugins: ['rename', 'save'] },
    { ...video, plugins: ['save'], saveTo: 'document' },
    { ...video, plugins: ['videoToMP3', 'rename', 'save'], saveType: 'audio' },
  ]);
  const statuses = (list = tasks) => list!.map(({ status }) => status);
  await expect.poll(() => statuses(), { timeout: 20_000 }).toEqual(Array(3).fill('completed'));
  await first.kill();

  // Lists file names, not just counts, so a copy saved under another name would show up as a
  // difference.
  const saved = () =>
    ['DCIM/Camera', 'Documents', 'Download/Tamble/音频'].map((place) =>
      readdirSync(join(first.folder, place)),
    );
  const before = saved();
  expect(before.map(({ length }) => length)).toEqual([1, 1, 1]);
  const { store, kill } = await start();
  const revived = store.taskList.filter(({ status }) => status === 'paused');
  for (const task of revived) task.resume();
  // Also checks that exactly three tasks came back as paused.
  await expect.poll(() => statuses(revived)).toEqual(Array(3).fill('completed'));
  expect(saved()).toEqual(before);
  expect(revived.every(({ filePath }) => existsSync(filePath!))).toBe(true);
  await kill();
  server.close();
});
