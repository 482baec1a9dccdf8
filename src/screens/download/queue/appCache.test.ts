// @vitest-environment node
import '../testing/app';

import { existsSync, mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test, vi } from 'vitest';
import { cacheDir, tempDir } from '@/media/testing/phone';
import { keepFiles } from '@/services/keptFiles';
import { serveWithFaults } from '../../../../phone/testing/files';
import { album, workFolder } from '../testing/app';
import { largeClip } from '../testing/media';
import { clearAppCache, getAppCacheSize } from './appCache';
import { DownloadStore } from './DownloadStore';

vi.setConfig({ testTimeout: 60_000 });
// Vitest hoists `vi.mock` above the imports, so DownloadStore already loads with a silent toast
// and a dialog that never opens.
vi.mock('@/services/overlays', () => ({ showToast() {} }));
vi.mock('@/components', () => ({ openModal() {} }));
vi.mock('@/services/permissions', () => ({
  checkAndRequestPhotoLibraryPermissionForSave: async () => true,
}));

test('clearing the cache keeps recordings and running downloads, and later downloads still work', async () => {
  const clip = await largeClip();
  mkdirSync(join(cacheDir, 'deep/er'), { recursive: true });
  writeFileSync(join(cacheDir, 'deep/er/file'), 'x'.repeat(1000));
  writeFileSync(join(tempDir, 'file'), 'x'.repeat(1000));
  const recording = join(cacheDir, 'deep/recording.m4a');
  writeFileSync(recording, 'x'.repeat(1000));
  // The recording lies beside `deep/er` in the same parent folder, so clearing cannot delete
  // `deep` as a whole. It has to descend into it, remove `er` and leave the recording.
  keepFiles(() => [recording]);
  const server = await serveWithFaults(clip);
  const store = DownloadStore.shared();
  const download = async (title: string) => {
    const options = {
      title,
      type: 'video',
      uri: server.url,
      duration: 2,
      plugins: ['save'],
    } as const;
    // All three downloads have the same address. Each still gets a task of its own, because
    // `admit` does not reuse completed ones.
    const task = (await store.createTask({ ...options, plugins: [...options.plugins] }))!;
    return { task, ended: () => expect.poll(() => task.status).toBe('completed') };
  };
  const first = await download('first');
  await first.ended();
  server.faults.speed = 3000;
  server.sent = 0;
  const second = await download('second');
  await expect.poll(() => server.sent).toBeGreaterThan(1_000_000);
  // The two throwaway files make up exactly 2000 bytes and the kept recording is subtracted, so a
  // larger size means that something else counts too.
  expect(await getAppCacheSize()).toBeGreaterThan(2000);
  // The second time, nothing is left that clearing may delete.
  expect([await clearAppCache(), await clearAppCache()]).toEqual([true, true]);
  expect(existsSync(recording)).toBe(true);
  expect(workFolder().filter((file) => file.includes(first.task.uid))).toEqual([]);
  await second.ended();
  // A ratio of 1 means that the clip was sent once. The limit leaves a fifth of its length for
  // repeated bytes, so the second download must have gone on with its files rather than started
  // over.
  expect(server.sent / clip.length).toBeLessThan(1.2);

  await clearAppCache();
  // The recording is still there, but `getAppCacheSize` leaves kept files out.
  expect(await getAppCacheSize()).toBe(0);
  server.sent = 0;
  const third = await download('third');
  await expect.poll(() => server.sent).toBeGreaterThan(1_000_000);
  third.task.pause();
  // Once paused, the task no longer protects its partial file, which now counts as cache. The
  // limit is below the 1,000,000 bytes sent, as some may not be on disk yet.
  await expect.poll(getAppCacheSize).toBeGreaterThan(900_000);
  await clearAppCache();
  expect(await getAppCacheSize()).toBe(0);
  third.task.resume();
  await third.ended();
  expect(album()).toHaveLength(3);
  server.close();
});
