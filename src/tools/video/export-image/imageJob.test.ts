// @vitest-environment node
import '@/media/testing/phone';
import { expect, test } from 'vitest';
import { leftAndRight, makeFadingClip } from '@/tools/common/testing/fadingClip';
import { runJob } from '@/tools/common/testing/runJob';
import { imageJob } from './imageJob';

test('saves the last frame for a position at the very end', async () => {
  const { file } = await runJob(imageJob(3), await makeFadingClip('clip.mp4'));
  expect(file).toMatch(/exported_image_\d+\.jpg$/);
  expect(await leftAndRight(file)).toEqual([0, 0]);
});
