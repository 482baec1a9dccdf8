// @vitest-environment node
import '@/media/testing/phone';
import { readFileSync } from 'node:fs';
import { createServer, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { expect, onTestFinished, test, vi } from 'vitest';
import { ffmpeg } from '@/media';
import { probed } from '@/media/testing/clips';
import { recordToasts, runJob, watchFolders } from '@/tools/common/testing/runJob';
import { makeColorClip, makeUnlikeClips, watchJoined } from '@/tools/common/testing/unlikeClips';
import { MixCutExport } from './MixCutExport';
import { mixCutJob } from './mixCutJob';

const [red, lime, blue] = await makeUnlikeClips();
/**
 * Two frames at 25 fps, so ten of these clips add only 0.8 seconds.
 */
const glimpse = await makeColorClip('black', { size: '64x36', fps: 25, seconds: 0.08 });
/**
 * Accepts a lag of less than 0.05 either way.
 */
const inSync = expect.closeTo(0, 1);

test.each([
  ['keep', '1920x1080', [lime, red, blue], ['lime', 'red', 'blue', 'white'], inSync],
  // More clips than a single run opens.
  ['keep', '1920x1080', [...Array(10).fill(glimpse), blue], ['blue', 'white'], inSync],
  ['mute', '1080x1920', [lime, blue], ['lime', 'blue', 'white'], undefined],
] as const)('unlike clips become one video (%s, %s)', async (audio, size, clips, colors, lag) => {
  const { file } = await runJob(mixCutJob({ quality: 'fast', audio }), [...clips]);
  // Sound is expected for 'mute' as well: the file keeps an audio track, but no lag can be
  // measured in it.
  expect(await probed(file)).toMatchObject({ size, sound: true });
  expect(await watchJoined(file)).toEqual({ colors, lag });
});

test('downloads a clip from its unmodified URL, and can be cancelled meanwhile', async () => {
  // Keeps the responses open, so that the test decides when a download ends.
  const requests = new Map<string | undefined, ServerResponse>();
  const server = createServer((request, response) => requests.set(request.url, response)).listen(0);
  onTestFinished(() => void server.close());
  // Decoding would turn %23 into # and %2B into +, and the request would then arrive under another
  // key than the one looked up below.
  const url = `http://localhost:${(server.address() as AddressInfo).port}/a%23b.mp4?sign=%2B`;
  const [toasts, inCache, runs] = [recordToasts(), watchFolders('cache'), vi.spyOn(ffmpeg, 'run')];

  const mix = new MixCutExport();
  const result = mix.run([url, red], { order: 'manual', quality: 'fast', audio: 'mute' });
  // Waits until the download is really under way, since an earlier cancel would test something
  // else.
  await expect.poll(() => requests.size).toBeGreaterThan(0);
  mix.cancel();
  // Completes the download after the cancel, and with a valid clip, so that only the cancel can
  // explain why ffmpeg isn't run.
  requests.get('/a%23b.mp4?sign=%2B')!.end(readFileSync(blue));
  expect([await result, toasts, runs.mock.calls]).toEqual([undefined, [], []]);
  // Polled, because the files may be removed slightly later than the result arrives.
  await expect.poll(inCache).toEqual([]);
});
