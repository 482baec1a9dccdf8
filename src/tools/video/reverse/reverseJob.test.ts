// @vitest-environment node
import '@/media/testing/phone';

import { expect, test } from 'vitest';
import { beepTime, frameNumbers, makeNumberedClip } from '@/tools/common/testing/numberedClip';
import { runJob } from '@/tools/common/testing/runJob';
import { reverseJob } from './reverseJob';

test('reverses every frame and the sound of a video that needs several pieces', async () => {
  const { file } = await runJob(
    reverseJob,
    await makeNumberedClip('a.mp4', { seconds: 22, fps: 2 }),
  );
  expect(await frameNumbers(file)).toEqual([...Array(44).keys()].reverse());
  expect(await beepTime(file)).toBeCloseTo(20.9, 1);
});
