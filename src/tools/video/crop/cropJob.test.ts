// @vitest-environment node
import '@/media/testing/phone';
import { expect, test } from 'vitest';
import { probed } from '@/media/testing/clips';
import { leftAndRight, makeFadingClip } from '@/tools/common/testing/fadingClip';
import { runJob } from '@/tools/common/testing/runJob';
import { cropJob } from './cropJob';

test('crops a video with non-square pixels as it is displayed', async () => {
  // With `setsar=2`, players show each pixel twice as wide as it is high, so the stored and the
  // displayed picture differ in shape.
  const output = ['-vf', 'setsar=2', '-c:v', 'h264_mediacodec', '-b:v', '1M'];
  const job = cropJob(
    { startTime: 1000, length: 1500 },
    { x: 0.5, y: 0.5, width: 0.5, height: 0.5 },
  );
  const { file } = await runJob(job, await makeFadingClip('stretched.mp4', { output }));
  expect(await probed(file)).toMatchObject({ size: '160x60', duration: expect.closeTo(1.5, 1) });
  // The crop keeps only the right half, so both sides show the part that fades from 10 to 0 in 3
  // seconds. At 1 second, where the trimmed range starts, it has reached about 6.7.
  expect(await leftAndRight(file)).toEqual([7, 7]);
});
