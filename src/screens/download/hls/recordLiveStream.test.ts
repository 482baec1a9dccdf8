// @vitest-environment node
import '../testing/app';

import { execFileSync } from 'node:child_process';
import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { describeInput } from '@/media';
import { wait } from '@/services/waiting';
import { DownloadTaskStore } from '../task/DownloadTaskStore';
import { album, workFolder } from '../testing/app';
import { isLiveStream } from './recordLiveStream';

// Streams play in real time and one test may poll three times for up to 20 seconds, far beyond the
// default limit.
vi.setConfig({ testTimeout: 60_000 });

const SECONDS = 20;
const streams: Record<string, Buffer> = {};
/** Epoch milliseconds at which a broadcast has begun. */
const begun: Record<string, number> = {};
/**
 * While false, new requests get a 404, but open responses go on.
 */
let isBroadcast = true;

/**
 * Sends the latest five seconds of an FLV at once, then each new one, and does not end. Of the
 * file "/stored", the rest arrives slower than it plays.
 */
const server = createServer(async ({ url = '' }, response) => {
  if (!isBroadcast) return response.writeHead(404).end();
  if (url === '/late') await wait(2000);
  const [stream, asked] = [streams[url]!, Date.now()];
  // Set by the first request only, so a later one joins the broadcast where it is by then: after 3
  // seconds, it starts at 3000 instead of 0.
  begun[url] ??= asked - 5000;
  // The stored file has a clock for each request, so each begins with the same bytes. Two seconds
  // in, it has reached 6000, not 7000.
  const now = () =>
    url === '/stored' ? 5000 + (Date.now() - asked) / 2 : Date.now() - begun[url]!;
  const from = now() - 5000;
  // An FLV has a 9-byte header and a 4-byte size before its first tag.
  let at = 13;
  response.write(stream.subarray(0, at));
  const send = () => {
    while (at < stream.length) {
      // A tag has 11 bytes before its data and 4 after it, so 100 bytes of data make 115.
      const [end, time] = [at + 15 + stream.readUIntBE(at + 1, 3), stream.readUIntBE(at + 4, 3)];
      // Leaves `at` on the tag that is not yet due, where the next run goes on.
      if (time > now()) return;
      // What describes the codecs has the time 0.
      if (!time || time >= from) response.write(stream.subarray(at, end));
      at = end;
    }
  };
  send();
  const timer = setInterval(send, 100);
  response.on('close', () => clearInterval(timer));
});
beforeAll(async () => {
  const source = `-f lavfi -i testsrc2=s=64x48:r=10:d=${SECONDS} -f lavfi -i sine=d=${SECONDS}`;
  for (const [path, codecs] of [
    ['/live', '-c:v libx264 -c:a aac'],
    ['/late', '-c:v libx264 -c:a aac'],
    ['/stored', '-c:v libx264 -c:a aac'],
    ['/old', '-c:v flv1 -c:a nellymoser -ar 8000'],
  ] as const) {
    // Ten frames a second with `-g 10` give a keyframe each second. No argument may contain a
    // space, because the command is split there.
    const command = `-v error ${source} ${codecs} -g 10 -f flv pipe:1`;
    streams[path] = execFileSync(process.env.FFMPEG_PATH || 'ffmpeg', command.split(' '));
  }
  await once(server.listen(0, '127.0.0.1'), 'listening');
});
afterAll(() => server.close());

const taskOf = (path: string) =>
  new DownloadTaskStore({
    type: 'video',
    uri: `http://127.0.0.1:${(server.address() as AddressInfo).port}${path}`,
    duration: 1,
    plugins: ['save'],
  });

test('recognizes a live stream whose server takes seconds to respond', async () => {
  const { uri } = taskOf('/late');
  expect(await isLiveStream(uri, {}, new AbortController().signal)).toBe(true);
});

test('a stored file that arrives slower than it plays is not saved in part by a pause', async () => {
  const task = taskOf('/stored');
  void task.start();
  await wait(6000);
  task.pause();
  await wait(1000);
  expect([task.status, task.hasRecording]).toEqual(['paused', false]);
  await task.remove();
});

test.each<[string, string, (task: DownloadTaskStore) => unknown]>([
  ['/live', 'is paused', (task) => task.pause()],
  [
    '/old',
    'was interrupted, even if the broadcast is over',
    async (task) => {
      await task.release();
      // Must precede the restart, so that the video can only come from the earlier recording. It
      // stays false, so this case has to run last.
      isBroadcast = false;
      await task.restart();
    },
  ],
])('the recording of %s is saved when it %s', async (path, _, end) => {
  const task = taskOf(path);
  const [before, worked] = [album(), workFolder()];
  void task.start();
  await expect.poll(() => task.hasRecording, { timeout: 20_000 }).toBe(true);
  await expect
    .poll(() => task.size, { timeout: 20_000 })
    .toBeGreaterThan(streams[path]!.length / 2);
  await end(task);
  await expect.poll(() => task.isInProgress, { timeout: 20_000 }).toBe(false);
  // A failed task is no longer in progress either, so the messages tell success from failure.
  expect([task.errorMessage, task.warningMessage]).toEqual(['', '']);
  const added = album().filter((path) => !before.includes(path));
  const { duration, ...saved } = await describeInput(added[0]!);
  expect(duration).toBeGreaterThan(SECONDS / 2);
  // "/old" is sent with other codecs, so this also proves their conversion.
  expect([saved.picture?.codec, saved.sounds[0]?.codec]).toEqual(['h264', 'aac']);
  expect(workFolder().filter((path) => !worked.includes(path))).toEqual([task.filePath]);
});
