// @vitest-environment node
import '@/media/testing/phone';

import { expect, test } from 'vitest';
import { makeClip, probed, remake } from '@/media/testing/clips';
import { recordingsOf } from '@/media/testing/recordings';
import { frameNumbers, makeNumberedClip } from '@/tools/common/testing/numberedClip';
import { runJob } from '@/tools/common/testing/runJob';
import { deduplicateJob } from './deduplicateJob';

test('removes duplicate frames without changing the duration', async () => {
  // Raising the rate from 10 to 20 frames per second repeats each frame once, so 3 seconds hold 60
  // frames with 30 different numbers.
  const doubled = await remake(await makeNumberedClip('a.mp4'), 'b.mp4', [
    '-r',
    '20',
    '-c:v',
    'h264_mediacodec',
  ]);
  const { file } = await runJob(deduplicateJob, doubled);
  const frames = await frameNumbers(file);
  // The job keeps every tenth frame even if it is a duplicate, so a few more than 30 may remain.
  // Fewer than 40 of 60 still shows that duplicates were dropped.
  expect([new Set(frames).size, frames.length < 40]).toEqual([30, true]);
  expect((await probed(file)).duration).toBeCloseTo(3, 0);
});

test('a single frame keeps its duration', async () => {
  // 0.2 seconds at 5 frames per second make exactly one frame. The sound is removed below, so only
  // that frame can carry the duration.
  const clip = await makeNumberedClip('single.mp4', { seconds: 0.2, fps: 5 });
  const { file } = await runJob(deduplicateJob, await remake(clip, 'mute.mp4', ['-an']));
  expect((await probed(file)).duration).toBeCloseTo(0.2, 2);
});

test('keeps frames that differ only by a tiny movement', async () => {
  // Draws a white dot of 2 × 2 pixels on black that moves right by one pixel per frame: frame 5
  // covers columns 5 and 6.
  const dot = "geq=lum='16+219*between(X-N,0,1)*between(Y,2,3)':cb=128:cr=128";
  const plain = await makeClip('c.mp4', { picture: 'color=r=10', size: '64x48', sound: false });
  const { file } = await runJob(deduplicateJob, await remake(plain, 'd.mp4', ['-vf', dot]));
  expect(await frameNumbers(file)).toHaveLength(20);
});

test('a picture that starts after its sound shows from its first frame on', async () => {
  const late = await recordingsOf(makeNumberedClip('e.mp4'))('late picture.mp4');
  const { file } = await runJob(deduplicateJob, late);
  // Consecutive numbers show that no frame was lost at the start.
  expect((await frameNumbers(file)).slice(0, 3)).toEqual([4, 5, 6]);
});
