// @vitest-environment node
import '@/media/testing/phone';
import { expect, test } from 'vitest';
import { probed } from '@/media/testing/clips';
import { leftAndRight, makeFadingClip } from '@/tools/common/testing/fadingClip';
import { runJob, SAVED } from '@/tools/common/testing/runJob';
import { mirrorJob } from './mirrorJob';

test('mirrors a video with odd dimensions', async () => {
  // Both dimensions are odd, which 4:2:0 video can't be encoded with, so the result must lose a
  // pixel each way: 161x121 becomes 160x120.
  const clip = await makeFadingClip('odd.webm', { size: '161x121', output: ['-c:v', 'libvpx'] });
  const { file, toast } = await runJob(mirrorJob, clip);
  expect(toast).toBe(SAVED);
  expect(await probed(file)).toMatchObject({ size: '160x120', sound: true });
  // Compares the two sides, because the size alone wouldn't reveal a missing flip.
  expect(await leftAndRight(file)).toEqual([10, 0]);
});
