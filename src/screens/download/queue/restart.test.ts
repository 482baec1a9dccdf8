// @vitest-environment node
import { randomBytes } from 'node:crypto';
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, expect, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import { serveBadly } from '../../../../phone/testing/files';
import { startPhone } from '../../../../phone/testing/phone';

vi.setConfig({ testTimeout: 60_000 });
vi.mock('@/services/overlays', () => ({ showToast() {} }));
vi.mock('@/components', () => ({ openModal() {} }));
vi.mock('@/services/permissions', () => ({
  checkAndRequestPhotoLibraryPermissionForSave: async () => true,
}));

const folder = mkdtempSync(join(tmpdir(), 'phone-'));
afterAll(() => rmSync(folder, { recursive: true }));

/** Starts the phone and, on it, the app. */
async function start() {
  const phone = await startPhone(folder);
  const origin = phone.address;
  class PageSocket extends WebSocket {
    constructor(url: string) {
      super(url, { origin });
      // The killed app still tries to connect to its phone.
      this.on('error', () => {});
    }
  }
  vi.resetModules();
  Object.assign(globalThis, {
    __phone: phone.boot,
    location: new URL(origin),
    WebSocket: PageSocket,
    addEventListener() {},
  });
  const { DownloadStore } = await import('./DownloadStore');
  return { kill: phone.kill, store: DownloadStore.shared() };
}

test('resumes a download where it was when the phone and the app were killed', async () => {
  const content = Buffer.concat([Buffer.alloc(8), randomBytes(5_000_000)]);
  const server = await serveBadly(content, { speed: 3000, headers: { etag: '"one"' } });
  const first = await start();
  await first.store.createTask({
    title: '小狗',
    type: 'video',
    uri: server.url,
    duration: 2,
    plugins: ['rename'],
  });
  await expect.poll(() => server.sent).toBeGreaterThan(3_000_000);
  await first.kill();

  const { store, kill } = await start();
  const [task] = store.taskList;
  expect(task).toMatchObject({ title: '小狗', status: 'paused', taskId: '' });
  task!.resume();
  await expect.poll(() => task!.status).toBe('completed');
  expect(readFileSync(task!.filePath!).equals(content)).toBe(true);
  expect(server.requests.at(-1)!.headers.range).toMatch(/^bytes=\d{7}-/);
  await kill();
  server.close();
});
