// @vitest-environment node
import '../testing/app';
// Simulates a phone without download engines, on which the file system downloads.

import { readFileSync } from 'node:fs';
import { expect, test, vi } from 'vitest';
import { serveWithFaults } from '../../../../phone/testing/files';
import { album, workFolder } from '../testing/app';
import { largeClip } from '../testing/media';

vi.setConfig({ testTimeout: 60_000 });

delete globalThis.__phone!.modules.RNOkDownload;
delete globalThis.__phone!.modules.RNAria;
const { DownloadTaskStore } = await import('../task/DownloadTaskStore');
const clip = await largeClip();

async function begin(headers?: Record<string, string>) {
  const server = await serveWithFaults(clip, { speed: 3000, cutAfter: 2_000_000, cuts: 1 });
  const before = album();
  const task = new DownloadTaskStore({
    title: '小狗',
    type: 'video',
    uri: server.url,
    duration: 2,
    headers,
    plugins: ['save'],
  });
  const ended = task.start();
  await expect.poll(() => server.sent).toBeGreaterThan(1_000_000);
  const added = () => album().filter((file) => !before.includes(file));
  return { server, task, ended, added };
}

test.each([
  ['which can be held', undefined],
  ['which cannot be held when the server demands headers', { Referer: 'https://a.example/' }],
])('downloads, pauses and resumes a file, %s', async (_, headers) => {
  const { server, task, ended, added } = await begin(headers);
  task.pause();
  const { sent } = server;
  await new Promise((resolve) => setTimeout(resolve, 300));
  if (headers) await expect.poll(() => server.sent).toBeGreaterThan(sent + 300_000);
  else expect(server.sent).toBeLessThan(sent + 300_000);
  task.resume();
  await ended;
  expect([task.status, task.errorMessage]).toEqual(['completed', '']);
  expect(added().map((file) => readFileSync(file).equals(clip))).toEqual([true]);
  expect(server.sent / clip.length).toBeLessThan(1.2);
  server.close();
});

test.each([undefined, { Referer: 'https://a.example/' }])(
  'a removed download is stopped and leaves nothing (headers: %o)',
  async (headers) => {
    const { server, task, added } = await begin(headers);
    await task.remove();
    const { sent } = server;
    await new Promise((resolve) => setTimeout(resolve, 300));
    expect(server.sent).toBeLessThan(sent + 300_000);
    expect(workFolder().filter((file) => file.includes(task.uid))).toEqual([]);
    expect(added()).toEqual([]);
    server.close();
  },
);
