// @vitest-environment node
import '../testing/app';

import { execFileSync } from 'node:child_process';
import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { describeInput } from '@/media';
import { DownloadTaskStore } from '../task/DownloadTaskStore';
import { album, workFolder } from '../testing/app';

vi.setConfig({ testTimeout: 60_000 });

const SECONDS = 12;
const streams: Record<string, Buffer> = {};
let isBroadcast = true;
/** Sends the stream in real time, after a burst of five seconds, and does not end it. */
const server = createServer(({ url }, response) => {
  if (!isBroadcast) return response.writeHead(404).end();
  const stream = streams[url!]!;
  const chunk = Math.ceil(stream.length / SECONDS / 10);
  let sent = chunk * 50;
  response.write(stream.subarray(0, sent));
  const timer = setInterval(() => {
    response.write(stream.subarray(sent, sent + chunk));
    sent += chunk;
    if (sent >= stream.length) clearInterval(timer);
  }, 100);
  response.on('close', () => clearInterval(timer));
});
beforeAll(async () => {
  const source = `-f lavfi -i testsrc2=s=64x48:r=10:d=${SECONDS} -f lavfi -i sine=d=${SECONDS}`;
  for (const [path, codecs] of [
    ['/live', '-c:v libx264 -c:a aac'],
    ['/old', '-c:v flv1 -c:a nellymoser -ar 8000'],
  ] as const) {
    const command = `-v error ${source} ${codecs} -g 10 -f flv pipe:1`;
    streams[path] = execFileSync(process.env.FFMPEG_PATH || 'ffmpeg', command.split(' '));
  }
  await once(server.listen(0, '127.0.0.1'), 'listening');
});
afterAll(() => server.close());

test.each<[string, string, (task: DownloadTaskStore) => unknown]>([
  ['/live', 'is paused', (task) => task.pause()],
  [
    '/old',
    'was interrupted, even if the broadcast is over',
    async (task) => {
      await task.release();
      isBroadcast = false;
      await task.restart();
    },
  ],
])('the recording of %s is saved when it %s', async (path, _, end) => {
  const uri = `http://127.0.0.1:${(server.address() as AddressInfo).port}${path}`;
  const task = new DownloadTaskStore({ type: 'video', uri, duration: 1, plugins: ['save'] });
  const [before, worked] = [album(), workFolder()];
  void task.start();
  await expect.poll(() => task.hasRecording, { timeout: 20_000 }).toBe(true);
  await expect
    .poll(() => task.size, { timeout: 20_000 })
    .toBeGreaterThan(streams[path]!.length / 2);
  await end(task);
  await expect.poll(() => task.isInProgress, { timeout: 20_000 }).toBe(false);
  expect([task.errorMessage, task.warningMessage]).toEqual(['', '']);
  const added = album().filter((path) => !before.includes(path));
  const { duration, ...saved } = await describeInput(added[0]!);
  expect(duration).toBeGreaterThan(SECONDS / 2);
  expect([saved.picture?.codec, saved.sounds[0]?.codec]).toEqual(['h264', 'aac']);
  expect(workFolder().filter((path) => !worked.includes(path))).toEqual([task.filePath]);
});
