// @vitest-environment node
import '@/media/testing/phone';

import { expect, test } from 'vitest';
import { beepTime, frameNumbers, makeNumberedClip } from '@/tools/common/testing/numberedClip';
import { runJob } from '@/tools/common/testing/runJob';
import { reverseJob } from './reverseJob';

test('a clip of several pieces has every frame once, backwards, and its beep as far from the end', async () => {
  const { file } = await runJob(
    reverseJob,
    await makeNumberedClip('a.mp4', { seconds: 22, fps: 2 }),
  );
  expect(await frameNumbers(file)).toEqual([...Array(44).keys()].reverse());
  expect(await beepTime(file)).toBeCloseTo(20.9, 1);
});
