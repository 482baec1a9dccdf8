// @vitest-environment node
import '@/media/testing/phone';
import { expect, test } from 'vitest';
import { makePicture, remake } from '@/media/testing/clips';
import { leftAndRight, makeFadingClip } from '@/tools/common/testing/fadingClip';
import { frameNumbers, makeNumberedClip } from '@/tools/common/testing/numberedClip';
import { runJob } from '@/tools/common/testing/runJob';
import { imageJob } from './imageJob';

/** Only FFmpeg 5 converts the levels of a JPEG by itself. */
const VIDEO_RANGE = 'scale=out_range=tv,format=yuv420p';

test('saves the last frame for a position at the very end', async () => {
  const { file } = await runJob(imageJob(3), await makeFadingClip('clip.mp4'));
  expect(file).toMatch(/exported_image_\d+\.jpg$/);
  expect(await leftAndRight(file)).toEqual([0, 0]);
});

test('saves the right frame after 10 s of a file without an index', async () => {
  const clip = await makeNumberedClip('a.mp4', { seconds: 13, fps: 3 });
  const broadcast = await remake(clip, 'a.ts', ['-c', 'copy']);
  const { file } = await runJob(imageJob(12.1), broadcast);
  expect(await frameNumbers(file, VIDEO_RANGE)).toEqual([36]);
});

test('saves a frame of the first video track, like the preview', async () => {
  const clip = await makeNumberedClip('b.mp4', { seconds: 1 });
  const motionPhoto = await remake(clip, 'motion.mp4', [
    ...['-i', await makePicture('still.png'), '-map', '0:v', '-map', '1:v'],
    ...['-c:v', 'h264_mediacodec', '-disposition:v', 'default'],
  ]);
  const { file } = await runJob(imageJob(0.5), motionPhoto);
  expect(await frameNumbers(file, VIDEO_RANGE)).toEqual([5]);
});
